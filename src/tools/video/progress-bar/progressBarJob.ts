import { decimal, hexColor, ownColors } from '@/media';
import { chainJob, steady } from '../common/chainJob';

/** Pixels, on a picture of that height. */
export const barHeight = (height: number): number => 2 * Math.ceil(height / 120);

/** A bar as wide as the picture slides in from the left, and has arrived in the last frame. */
export const progressBarJob = (color: string) =>
  chainJob(
    'progress_video',
    (clip, input) => {
      const duration = decimal(clip.duration);
      const plain = `color=c=${hexColor(color)}:s=${clip.width}x${barHeight(clip.height)}`;
      const bar = [plain, 'format=rgb24', ...ownColors(input).filters].join(',');
      const x = `'min(0,w*((t+1/${clip.fps})/${duration}-1))'`;
      return [`${steady(clip)}[v];${bar}[b];[v][b]overlay=x=${x}:y=main_h-h`, '-t', duration];
    },
    { keepHdr: false },
  );
