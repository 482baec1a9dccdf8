/*
 * Builds the job that renders an animated text with FFmpeg on a generated black square. The text
 * is cut into lines, the lines become a filter, and the filter runs over the canvas.
 */
import { buildTextAnimationFilter, produce, TEXT_CANVAS, type TextAnimationId } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { defaultEncoding } from '../common/encoding';
import { cutIntoLines } from '../common/typedText';

export interface AnimatedText {
  text: string;
  animation: TextAnimationId;
  seconds: number;
}

/**
 * Shared with the preview, so that both break lines at the same places.
 */
export const linesOf = (text: string): string[] => cutIntoLines(text, 10);

export function textAnimationJob({ text, animation, seconds }: AnimatedText): ExportJob {
  // The source sets the length of the video: with `d=3` and 30 frames per second, it ends after 90
  // frames.
  const canvas = `color=c=black:s=${TEXT_CANVAS.side}x${TEXT_CANVAS.side}:r=30:d=${seconds}`;
  const filter = buildTextAnimationFilter(animation, linesOf(text), seconds);
  const command = ['-f', 'lavfi', '-i', canvas, '-vf', filter, ...defaultEncoding()];
  // The job's length is in milliseconds, so 3 seconds become 3000.
  return {
    name: 'text_animation',
    length: seconds * 1000,
    make: (files) => produce(files.outputPath, (output) => [...command, '-y', output], files),
  };
}
