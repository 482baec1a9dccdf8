/*
 * Browses the phone's files from a given folder and opens a pressed file in a new browser window
 * or tab.
 */
import { mediaUrl } from '../media.web';
import { FileBrowser } from './FileBrowser.web';
import type { Shown } from './shownDialog.web';

export const FileManager = ({ data, answer }: Shown<'files'>) => (
  <FileBrowser
    title="文件管理"
    start={data.folder}
    close={() => answer('closed')}
    onPress={({ path }) => window.open(mediaUrl(`file://${path}`), '_blank')}
  />
);
