/*
 * Sends a photo to a picture tool on the server and stores the answer as a local file. The photo
 * is first made readable as a path, measured, and shrunk if it is too large. Matting tools then
 * get the URL of an upload and answer with a URL, the others exchange base64 data. Both ways end
 * in a path, which is measured again to prove that a picture arrived.
 */
import type { Size } from '@/components';
import { downloadFile, fileUri, stat, type WorkFiles } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { fileSystem } from '@/platform/fileSystem';
import { fromBase64 } from '@/services/codec/base64';
import { request } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import {
  compressImage,
  getImageDimensions,
  readBase64,
  resolveReadablePath,
} from '../common/pictureFiles';

/** These tools take the URL of an upload, all others the picture itself. */
const MATTING_TOOL_IDS = [
  'image_tools_koutu',
  'image_tools_visual_segmentation',
  'image_tools_edge_detection',
];
export const isMattingTool = (toolId: string): boolean => MATTING_TOOL_IDS.includes(toolId);

const COMPRESSION = { quality: 80, maxSide: 2048 };

export interface PictureFacts extends Size {
  uri: string;
  bytes: number;
}

export interface EnhancementResultInfo {
  original: PictureFacts;
  /**
   * `uri` is for showing the picture, `path` for converting and saving it.
   */
  result: PictureFacts & { path: string };
}

export interface EnhancementOrder {
  toolId: string;
  /**
   * The width and height serve as a fallback when the file itself can't be measured.
   */
  photo: Pick<MediaAsset, 'uri' | 'width' | 'height'>;
  style?: string | number;
}

/**
 * Silent, so a failure shows no message here; it rejects, and the controller tells the user.
 */
const callTool = (item_type: string, tool_params: object) =>
  request<{ image_url?: string; base64?: string }>({
    api: '/api/ai-tools/img-tools',
    requestParams: { item_type, tool_params },
    silent: true,
  });

async function processImageToolMatting(toolId: string, filePath: string, files: WorkFiles) {
  const { url } = await uploadFile({ filePath, scene: 'image-matting' });
  const answer = await callTool(toolId, { image_url: url });
  const path = files.path('matting_result', '.png');
  // Without a URL in the answer nothing is written, and the returned path leads to no picture.
  // `processPhoto` notices that when it measures the result.
  if (answer?.image_url) await downloadFile(answer.image_url, path);
  return path;
}

async function processImageTool(
  { toolId, style }: EnhancementOrder,
  source: string,
  files: WorkFiles,
) {
  // Compares with undefined because a style of 0 is a valid value and has to be sent.
  const answer = await callTool(toolId, {
    image_base64: await readBase64(source),
    ...(style !== undefined && { style }),
  });
  // The extension is fixed, whatever the answer contains. `convertPicture` therefore looks at the
  // content when saving.
  const path = files.path('result', '.jpg');
  await fileSystem.writeBytes(path, fromBase64(answer?.base64 ?? ''));
  return path;
}

/** Processes a photo on the server. The result is one of `files`. */
export async function processPhoto(
  order: EnhancementOrder,
  files: WorkFiles,
): Promise<EnhancementResultInfo> {
  const { toolId, photo } = order;
  const isMatting = isMattingTool(toolId);
  const source = await resolveReadablePath(photo.uri, files);
  const { width, height } = (await getImageDimensions(source)) ?? photo;
  // For matting, a content URI goes to the upload unchanged, so shrinking a copy would be wasted
  // work.
  const goesUpAsItIs = isMatting && photo.uri.startsWith('content://');
  // A photo of 4000 by 3000 exceeds 2048 and is sent as 2048 by 1536; one of exactly 2048 is sent
  // as it is.
  const shrinks = !goesUpAsItIs && Math.max(width, height) > COMPRESSION.maxSide;
  const sent = shrinks ? await compressImage(source, files, COMPRESSION) : source;

  const path = isMatting
    ? await processImageToolMatting(toolId, goesUpAsItIs ? photo.uri : sent, files)
    : await processImageTool(order, sent, files);
  const size = await getImageDimensions(path);
  // Rejecting here keeps a missing or unreadable answer from being shown as a result.
  if (!size) throw new Error('The answer holds no picture');
  return {
    original: { uri: photo.uri, width, height, bytes: await stat(sent) },
    result: { uri: fileUri(path), path, ...size, bytes: await stat(path) },
  };
}
