import { decimal, hexColor, ownColors } from '@/media';
import { chainJob, constantFrameRate } from '../common/chainJob';

/** Returns the bar's height in pixels for a picture of that height. */
export const barHeight = (height: number): number => 2 * Math.ceil(height / 120);

/** Moves a bar of the picture's width in from the left, until it is complete in the last frame. */
export const progressBarJob = (color: string) =>
  chainJob(
    'progress_video',
    (clip, input) => {
      const duration = decimal(clip.duration);
      const plain = `color=c=${hexColor(color)}:s=${clip.width}x${barHeight(clip.height)}`;
      const bar = [plain, 'format=rgb24', ...ownColors(input).filters].join(',');
      const x = `'min(0,w*((t+1/${clip.fps})/${duration}-1))'`;
      return [
        `${constantFrameRate(clip)}[v];${bar}[b];[v][b]overlay=x=${x}:y=main_h-h`,
        '-t',
        duration,
      ];
    },
    { keepHdr: false },
  );
