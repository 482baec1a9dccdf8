/*
 * Connects a download task to the save button and renders again as the task changes.
 */
import { observer } from 'mobx-react-lite';
import type { DownloadTaskStore } from '@/screens/download';
import { DownloadButton, type DownloadButtonProps } from './DownloadButton';
import { downloadButtonStatus } from './downloadStatus';

interface Props extends Omit<DownloadButtonProps, 'status' | 'progress'> {
  task?: DownloadTaskStore;
}

/** Save button for a download task, with its progress. */
export const TaskDownloadButton = observer(({ task, ...props }: Props) => {
  // A removed task is treated like a missing one: both values are undefined, and the button offers
  // saving again.
  const { status, progress } = task?.isRemoved ? {} : (task ?? {});
  return <DownloadButton {...props} status={downloadButtonStatus(status)} progress={progress} />;
});
