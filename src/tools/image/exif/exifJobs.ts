import { describeInput, exists, FFmpegError, NoOutputError, OWN_PALETTE } from '@/media';
import { utcStamp } from '@/services/formatters';
import { showToast } from '@/services/overlays';
import { toPublicFolder } from '@/tools/common/export/deliveries';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { produceStill, rejectIncompletePicture } from '../common/still';
import { phone } from './tags';
import { getTagInfo } from './tagTable';

function clearFailure(error: unknown): string {
  if (error instanceof NoOutputError) return '清除失败：输出文件不存在';
  if (error instanceof FFmpegError) return '清除失败，请重试';
  return `清除失败: ${error instanceof Error ? error.message : error}`;
}

/**
 * Doesn't pass its file as an input of the export, because FFmpeg cannot read an animated WebP,
 * which can be cleared all the same.
 */
export function clearJob(path: string, sourceExtension: string): ExportJob {
  // Not every FFmpeg can write HEIC and AVIF.
  const extension = /^\.(hei[cf]|avif)$/.test(sourceExtension) ? '.jpg' : sourceExtension;
  return {
    name: 'no_exif',
    extension,
    deliver: toPublicFolder('image', {
      fileName: `图片无EXIF_${utcStamp()}${extension}`,
      success: '已清除EXIF并保存到 Tamble/图片',
      failure: '清除失败，请重试',
    }),
    onFailure: (error) => showToast(clearFailure(error), { type: 'error' }),
    async make(files) {
      await phone?.clearImageExif?.(path, files.outputPath).catch(() => {});
      if (await exists(files.outputPath)) return;
      const input = await describeInput(path);
      if (!input.picture || input.isIncomplete) throw new ExportNotice(IMAGE.texts.unreadable);
      const isAnimation = extension === '.gif';
      // Re-encodes, because a copied stream contains the whole file with all its tags.
      const encoding = ['-map_metadata', '-1', '-q:v', extension === '.webp' ? '95' : '2'];
      const filters = isAnimation ? [OWN_PALETTE] : [];
      await produceStill({ ...files, input }, { encoding, filters, keepsFrames: isAnimation });
    },
  };
}

const within = (low: number, high: number) => (text: string) =>
  Number(text) >= low && Number(text) <= high;
const matching = (pattern: RegExp) => (text: string) => pattern.test(text);

/** Checks for tags that don't accept any text. */
const checks: Record<string, (text: string) => boolean> = {
  Orientation: matching(/^[1-8]$/),
  Rating: matching(/^[0-5]$/),
  GPSLatitude: within(-90, 90),
  GPSLongitude: within(-180, 180),
  GPSAltitude: within(-100_000, 100_000),
  GPSLatitudeRef: matching(/^[NS]$/),
  GPSLongitudeRef: matching(/^[EW]$/),
  GPSAltitudeRef: matching(/^[01]$/),
};

/**
 * Returns why the values cannot be written, or undefined if they are valid. An empty value removes
 * its tag.
 */
export function validateEdits(
  edits: Record<string, string>,
  extension: string,
): string | undefined {
  if (extension !== '.jpg') return '该格式不支持修改EXIF';
  const [key] =
    Object.entries(edits).find(
      ([key, text]) => text.trim() && checks[key]?.(text.trim()) === false,
    ) ?? [];
  return key && `「${getTagInfo(key).label}」的值无效`;
}

export const editJob = (edits: Record<string, string>): ExportJob => ({
  name: 'edited_exif',
  deliver: toPublicFolder('image', {
    fileName: `图片改EXIF_${utcStamp()}.jpg`,
    success: '已保存到 Tamble/图片',
  }),
  async make({ input, inputPath, outputPath, signal }) {
    if (!phone?.writeImageExif) throw new ExportNotice('该格式不支持修改EXIF');
    await rejectIncompletePicture(input, signal);
    await phone.writeImageExif(inputPath, outputPath, edits).catch((error) => {
      throw error.code === 'TAGS_FULL' ? new ExportNotice('EXIF空间已满，请缩短修改的内容') : error;
    });
  },
});
