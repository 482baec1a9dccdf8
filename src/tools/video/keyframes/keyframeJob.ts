import { decimal, matrixOf } from '@/media';
import { HD_TAGS } from '@/platform/mediaStreams';
import { chainJob, steady } from '../common/chainJob';

/** What of the picture shows; all in percent. */
export interface Framing {
  zoom: number;
  x: number;
  y: number;
}

export interface Keyframe extends Framing {
  /** Seconds. */
  time: number;
}

/** One value as a fraction over time: straight from keyframe to keyframe, at rest outside of them. */
function course(keyframes: Keyframe[], name: keyof Framing): string {
  const steps = keyframes.slice(1).map((next, index) => {
    const from = keyframes[index]!;
    const share = `clip((it-${decimal(from.time)})/${decimal(next.time - from.time)},0,1)`;
    return `+(${decimal((next[name] - from[name]) / 100)})*${share}`;
  });
  return decimal(keyframes[0]![name] / 100) + steps.join('');
}

/** The keyframes are in the order of their times. */
export const keyframeJob = (keyframes: Keyframe[]) =>
  chainJob(
    'keyframe_video',
    (clip, input) => {
      const [zoom, x, y] = (['zoom', 'x', 'y'] as const).map((name) => course(keyframes, name));
      const pan = `z='${zoom}':x='(iw-iw/zoom)*(${x})':y='(ih-ih/zoom)*(${y})'`;
      const frames = `d=1:s=${clip.width}x${clip.height}:fps=${clip.fps}`;
      // With full colour the view moves by single pixels instead of by two.
      const chain = [steady(clip), 'format=yuv444p', `zoompan=${pan}:${frames}`];
      // The zoomed frames come without colour tags.
      if (matrixOf(input) === 'bt709') chain.push(HD_TAGS);
      return [chain.join(','), '-t', decimal(clip.duration)];
    },
    { keepHdr: false },
  );
