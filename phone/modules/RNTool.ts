/*
 * Collects tools for files: opening pages and folders, reading durations, copying to the
 * downloads, editing picture metadata and sharing. Methods first turn the app's address into a
 * real path with locate, and destinations are resolved against the phone folder. Metadata is
 * edited in memory and then written through writeAtomically.
 */
import { readFile, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { RNTool } from '../../src/platform/contracts/RNTool.ts';
import { locate } from '../host/addresses.ts';
import { ask } from '../host/dialogs.ts';
import { clearExif } from '../host/exif/clear.ts';
import { withProvenance } from '../host/exif/provenance.ts';
import { readExif } from '../host/exif/read.ts';
import { writeExif } from '../host/exif/write.ts';
import { fail } from '../host/fail.ts';
import { probe } from '../host/ffmpeg/probe.ts';
import { phoneDir, resolvePhoneFile, resolvePhonePath } from '../host/folder.ts';
import { copyUnderFreeName } from '../host/freeName.ts';
import { implement } from '../host/modules.ts';
import { writeAtomically } from '../host/writeAtomically.ts';

const downloads = join(phoneDir, 'Download');

async function showFiles(folder: string): Promise<void> {
  const place = await resolvePhonePath(join(phoneDir, folder));
  if (!(await stat(place)).isDirectory()) throw fail('ENOTDIR', `Not a folder: ${folder}`);
  // Not awaited, so the caller continues while the file view is open.
  void ask('files', { folder: place });
}

/** Resolves the paths of files; throws if one does not exist. */
const existing = (sources: string[]) =>
  Promise.all(
    sources.map(async (source) => {
      const path = await locate(source);
      // Called only for its error: a missing file rejects the whole list, so nothing is shared in
      // part.
      await stat(path);
      return path;
    }),
  );

export default implement<RNTool>({
  openBrowser: (url) => void ask('web', { url }),
  openWebView: (url, title) => void ask('web', { url, title }),
  openAlbum: () => showFiles('DCIM/Camera'),
  async getMediaDuration(source) {
    const information = await probe(source);
    if (!information) throw fail('NO_MEDIA', `No media: ${source}`);
    // A duration that is missing or not a number becomes 0, whereas a source without any media
    // throws.
    return Number(information.format.duration) || 0;
  },
  async saveFileToPublicDownloads(path, fileName, folder) {
    return copyUnderFreeName(
      await locate(path),
      await resolvePhonePath(join(downloads, folder)),
      fileName,
    );
  },
  // Nothing to do: the album always reads its folders again.
  scanFile: async (path) => void (await existing([path])),
  openDocumentDir: showFiles,
  getImageExif: async (source) => readExif(await readFile(await locate(source))),
  async clearImageExif(source, destination) {
    await clearExif(await locate(source), await resolvePhoneFile(destination));
  },
  async writeImageExif(source, destination, tags) {
    // The edit finishes before any writing starts, so tags or a picture that cannot be processed
    // leave the destination untouched.
    const edited = writeExif(await readFile(await locate(source)), tags);
    await writeAtomically(await resolvePhoneFile(destination), (beside) =>
      writeFile(beside, edited),
    );
  },
  // The record itself contains the producer and the id.
  async addAIGCImageMetadata(fileUri, _producer, _contentId, record) {
    // Source and destination are the same file here, so its content is read completely before it
    // is replaced.
    const path = await resolvePhoneFile(await locate(fileUri));
    const marked = withProvenance(await readFile(path), record);
    await writeAtomically(path, (beside) => writeFile(beside, marked));
  },
  async shareFile({ title, filePath }) {
    // Unlike the open methods, this waits until the share dialog has ended.
    await ask('share', { title, files: await existing([filePath]) });
  },
  async shareFiles({ title, filePaths }) {
    await ask('share', { title, files: await existing(filePaths) });
  },
  // There is no older build for the local phone.
  getLegacyRnLoginInfo: () => null,
});
