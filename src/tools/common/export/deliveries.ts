import {
  getFileName,
  type PublicFolderKind,
  saveLocalFileToAndroidPublicDownloads,
  saveToAlbum,
} from '@/media';
import { saveFailure } from '@/services/storageFull';
import { type Delivery, ExportNotice } from './exportJob';

interface Texts {
  success?: string;
  failure?: string;
}

export const toAlbum =
  ({
    type,
    success = '已保存到相册',
    failure = '导出成功，但保存到相册失败',
  }: Texts & { type?: 'photo' | 'video' } = {}): Delivery =>
  async (path) => {
    await saveToAlbum({ path, type }).catch((error) => {
      throw new ExportNotice(saveFailure(error, failure));
    });
    return success;
  };

interface PublicFolderOptions extends Texts {
  /** Replaces the job's name in the file name, before the time stamp; for example "音频裁剪". */
  prefix?: string;
  /** Complete file name with its extension. */
  fileName?: string;
}

/** Saves the result to a subfolder of "Download". */
export const toPublicFolder =
  (
    folder: PublicFolderKind,
    { prefix, fileName, success = '保存成功', failure = '保存失败' }: PublicFolderOptions = {},
  ): Delivery =>
  async (path) => {
    const ownName = getFileName(path);
    const name = fileName ?? (prefix ? prefix + ownName.slice(ownName.lastIndexOf('_')) : ownName);
    await saveLocalFileToAndroidPublicDownloads(path, name, folder).catch((error) => {
      throw new ExportNotice(saveFailure(error, failure));
    });
    return success;
  };

/** Returns the result to the screen that opened the tool, as a "file://" URL. */
export const returnResult =
  (receive: (uri: string) => void, success: string): Delivery =>
  async (path, { keep }) => {
    keep();
    receive(`file://${path}`);
    return success;
  };

/** Leaves the result with the tool, which shows it and may `save` it later. */
export const withoutDelivery =
  (success?: string): Delivery =>
  async () =>
    success;
