import { ON_WHITE } from '@/platform/videoFilters';
import { produce } from '../execute';
import { exists } from '../files';
import { drawtext } from '../filters/drawtext';
import { fileUri, withoutFileScheme } from '../names';
import { tool } from '../phone';
import type { AIGCMarkOptions } from './marks';
import { buildAIGCStandardMetadata, serializeAIGCStandardMetadata } from './metadata';

const labelLook = {
  fontcolor: 'white',
  fontsize: 24,
  x: 'w-tw-20',
  y: 'h-th-20',
  borderw: 2,
  bordercolor: 'black',
  box: 1,
  boxcolor: 'black@0.5',
  boxborderw: 5,
};

/** Writes a copy of a picture with a text in its lower right corner, and returns `outputPath`. */
export async function addAIGCWatermark(options: {
  imagePath: string;
  outputPath: string;
  text?: string;
}): Promise<string> {
  const { imagePath, outputPath, text = 'AI生成' } = options;
  const source = withoutFileScheme(imagePath);
  if (!(await exists(source))) throw new Error(`源图片不存在: ${imagePath}`);
  await produce(withoutFileScheme(outputPath), (output) => [
    ...['-i', source, '-vf', `${ON_WHITE},${drawtext(text, labelLook)}`],
    // By default, FFmpeg limits a JPEG to the bit rate of a video.
    ...['-frames:v', '1', '-q:v', '2', '-y', output],
  ]).catch((cause) => {
    throw new Error('FFmpeg添加水印失败', { cause });
  });
  return outputPath;
}

/**
 * Marks the file as AI-generated in its metadata. Returns whether that worked; older native builds
 * do not support it.
 */
export async function addAIGCImageMetadata(
  path: string,
  { contentId, provider }: AIGCMarkOptions,
): Promise<boolean> {
  if (!tool?.addAIGCImageMetadata) return false;
  const record = buildAIGCStandardMetadata({ produceId: contentId, contentProducer: provider });
  const json = serializeAIGCStandardMetadata(record);
  return tool
    .addAIGCImageMetadata(fileUri(withoutFileScheme(path)), record.ContentProducer, contentId, json)
    .then(
      () => true,
      () => false,
    );
}
