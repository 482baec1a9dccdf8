import type { Size } from '@/components';
import { downloadFile, fileUri, produce, WorkFiles } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { fromBase64 } from '@/services/codec/base64';
import { errorMessage, getRejectCode, request } from '@/services/request';
import { isWebUrl } from '@/services/validators';
import {
  compressImage,
  forJpeg,
  getImageDimensions,
  readBase64,
  resolveReadablePath,
} from '../common/pictureFiles';

async function localCopyOf(imageFile: string, files: WorkFiles): Promise<string> {
  if (!isWebUrl(imageFile)) return resolveReadablePath(imageFile, files);
  const path = files.path('temp', '.png');
  await downloadFile(imageFile, path);
  return path;
}

async function sizeOf(path: string): Promise<Size> {
  const size = await getImageDimensions(path);
  if (!size) throw new Error('无法获取图片尺寸');
  return size;
}

/** The server requires a mask of exactly the same size as the picture. Returns its path. */
async function compressMask(maskBase64: string, size: Size, files: WorkFiles): Promise<string> {
  const [drawn, fitted] = [files.path('temp_mask', '.png'), files.path('temp_mask_out', '.png')];
  await fileSystem.writeBytes(drawn, fromBase64(maskBase64));
  const scale = `scale=${size.width}:${size.height}`;
  await produce(fitted, (output) => ['-i', drawn, '-vf', scale, '-y', output]).catch((cause) => {
    throw new Error('蒙版压缩失败', { cause });
  });
  return fitted;
}

/**
 * Copies the erased areas into the picture as it was before it was shrunk for the server, so that
 * large photos and long screenshots keep their size. In RGB, a phone's photo of 50 megapixels would
 * take twice the memory, more than 1 GB.
 */
async function mergeIntoOriginal(
  paths: { source: string; erased: string; mask: string },
  { size, sentSize }: Record<'size' | 'sentSize', Size>,
  output: string,
): Promise<void> {
  const scale = ({ width, height }: Size) => `scale=${width}:${height}`;
  const graph = [
    `[0:v]${(await forJpeg(paths.source)).join(',')}[source]`,
    `[1:v]${scale(sentSize)},format=gbrp[erased]`,
    '[2:v]format=gray[mask]',
    `[erased][mask]alphamerge,${scale(size)}:out_range=pc:out_color_matrix=bt601[patch]`,
    '[source][patch]overlay=format=yuv420',
  ].join(';');
  const inputs = ['-i', paths.source, '-i', paths.erased, '-i', paths.mask];
  const options = ['-filter_complex', graph, '-frames:v', '1', '-q:v', '2', '-y'];
  await produce(output, (unfinished) => [...inputs, ...options, unfinished]);
}

async function callServerRemoveWatermark(tool_params: {
  image_base64: string;
  mask_base64: string;
}): Promise<string> {
  const answer = await request<unknown>({
    api: '/api/ai-tools/img-tools',
    requestParams: { item_type: 'remove_watermark', tool_params },
  }).catch((cause) => {
    if (getRejectCode(cause) !== undefined) throw cause;
    throw new Error(errorMessage(cause, '服务器请求失败'), { cause });
  });
  if (typeof answer !== 'string' || !isWebUrl(answer)) throw new Error('处理失败，请重试');
  return answer;
}

/**
 * Removes the white areas of the mask from the picture, on the server. Returns the URL of the
 * result, which may be one of `results`, or rejects with a message for the user.
 */
export async function removeObjects({
  imageFile,
  maskBase64,
  results,
}: {
  imageFile: string;
  maskBase64: string;
  results: WorkFiles;
}): Promise<string> {
  const files = new WorkFiles();
  try {
    const source = await localCopyOf(imageFile, files);
    const image = await compressImage(source, files, { quality: 90, maxSide: 4096 });
    const [size, sentSize] = [await sizeOf(source), await sizeOf(image)];
    const mask = await compressMask(maskBase64, sentSize, files);
    const url = await callServerRemoveWatermark({
      image_base64: await readBase64(image),
      mask_base64: await readBase64(mask),
    });
    if (size.width === sentSize.width) return url;

    const [erased, output] = [files.path('erased', '.png'), results.path('erased', '.jpg')];
    return await downloadFile(url, erased)
      .then(() => mergeIntoOriginal({ source, erased, mask }, { size, sentSize }, output))
      .then(
        () => fileUri(output),
        () => url,
      );
  } finally {
    files.discardAll();
  }
}
