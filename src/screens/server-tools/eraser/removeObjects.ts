import { downloadFile, produce, WorkFiles } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { fromBase64 } from '@/services/codec/base64';
import { errorMessage, request } from '@/services/request';
import { isWebUrl } from '@/services/validators';
import {
  compressImage,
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

/** The server requires a mask of exactly the same size as the picture. */
async function compressMaskBase64(
  maskBase64: string,
  imagePath: string,
  files: WorkFiles,
): Promise<string> {
  const size = await getImageDimensions(imagePath);
  if (!size) throw new Error('无法获取图片尺寸');
  const [drawn, fitted] = [files.path('temp_mask', '.png'), files.path('temp_mask_out', '.png')];
  await fileSystem.writeBytes(drawn, fromBase64(maskBase64));
  const scale = `scale=${size.width}:${size.height}`;
  await produce(fitted, (output) => ['-i', drawn, '-vf', scale, '-y', output]).catch((cause) => {
    throw new Error('蒙版压缩失败', { cause });
  });
  return readBase64(fitted);
}

async function callServerRemoveWatermark(tool_params: {
  image_base64: string;
  mask_base64: string;
}): Promise<string> {
  const answer = await request<unknown>({
    api: '/api/ai-tools/img-tools',
    requestParams: { item_type: 'remove_watermark', tool_params },
  }).catch((cause) => {
    throw new Error(errorMessage(cause, '服务器请求失败'), { cause });
  });
  if (typeof answer !== 'string' || !isWebUrl(answer)) throw new Error('处理失败，请重试');
  return answer;
}

/**
 * Removes the white areas of the mask from the picture, on the server. Returns the URL of the
 * result, or rejects with a message for the user.
 */
export async function removeObjects({
  imageFile,
  maskBase64,
}: {
  imageFile: string;
  maskBase64: string;
}): Promise<string> {
  const files = new WorkFiles();
  try {
    const source = await localCopyOf(imageFile, files);
    const image = await compressImage(source, files, { quality: 90, maxSide: 4096 });
    return await callServerRemoveWatermark({
      image_base64: await readBase64(image),
      mask_base64: await compressMaskBase64(maskBase64, image, files),
    });
  } finally {
    files.discardAll();
  }
}
