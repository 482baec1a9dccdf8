import { decimal } from '@/media';
import { HD_TAGS } from '@/platform/videoFilters';
import { chainJob, constantFrameRate } from '../common/chainJob';

/** Visible part of the picture, in percent. */
export interface Framing {
  zoom: number;
  x: number;
  y: number;
}

export interface Keyframe extends Framing {
  /** In seconds. */
  time: number;
}

/**
 * Returns an expression for a value as a fraction: linear between keyframes, and constant before
 * the first and after the last.
 */
function course(keyframes: Keyframe[], name: keyof Framing): string {
  const steps = keyframes.slice(1).map((next, index) => {
    const from = keyframes[index]!;
    const share = `clip((it-${decimal(from.time)})/${decimal(next.time - from.time)},0,1)`;
    return `+(${decimal((next[name] - from[name]) / 100)})*${share}`;
  });
  return decimal(keyframes[0]![name] / 100) + steps.join('');
}

/** The keyframes must be sorted by time. */
export const keyframeJob = (keyframes: Keyframe[]) =>
  chainJob(
    'keyframe_video',
    (clip) => {
      const [zoom, x, y] = (['zoom', 'x', 'y'] as const).map((name) => course(keyframes, name));
      const pan = `z='${zoom}':x='(iw-iw/zoom)*(${x})':y='(ih-ih/zoom)*(${y})'`;
      const frames = `d=1:s=${clip.width}x${clip.height}:fps=${clip.fps}`;
      const chain = [
        constantFrameRate(clip),
        // `zoompan` drops the colour tags, so every video gets the same colours.
        'scale=out_color_matrix=bt709',
        // Without chroma subsampling, the picture moves by single pixels instead of two.
        'format=yuv444p',
        `zoompan=${pan}:${frames}`,
        HD_TAGS,
      ];
      return [chain.join(','), '-t', decimal(clip.duration)];
    },
    { keepHdr: false },
  );
