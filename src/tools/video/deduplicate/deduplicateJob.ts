import { keepLength, type MediaInput } from '@/media';
import { chainJob } from '../common/chainJob';

/** Frames per second that are kept apart if the rate is variable. */
const HIGHEST_RATE = 60;

/**
 * In FFmpeg 7, `setpts` loses the frame rate, so the encoder takes that of its clock, and saves far
 * below the bit rate. Two ticks a frame are the fewest that keep all frames apart.
 */
const encoderClock = ({ picture }: MediaInput): string[] => {
  const rate = (picture?.hasConstantRate && picture.fps) || HIGHEST_RATE;
  return ['-enc_time_base:v', `1/${2 * rate}`];
};

/**
 * Drops a frame if none of its blocks of 8 × 8 pixels differs from the previous frame. Keeps every
 * tenth frame, so that slow fades continue.
 */
export const deduplicateJob = chainJob('deduplicated_video', ({ width, height }, input, output) => {
  const blocks = `${Math.ceil(width / 8)}:${Math.ceil(height / 8)}`;
  const difference = [
    // Compares pixels before averaging the blocks, or movement inside a block would go unnoticed.
    'format=yuv420p,tpad=start=1,tblend=all_mode=difference,setpts=PTS-STARTPTS',
    `scale=${blocks}:flags=area,split[fine][all]` +
      // Faint changes of large areas count fourfold, because they are fades and not noise of the
      // encoder.
      `;[all]scale=4:4:flags=area,lutyuv=y=val*4,scale=${blocks}:flags=neighbor[coarse]` +
      ';[fine][coarse]blend=all_mode=lighten,signalstats',
    `scale=${width}:${height}:flags=neighbor`,
  ];
  const changed = 'metadata=select:key=lavfi.signalstats.YMAX:value=7:function=greater';
  // The overlay hides the difference again, but takes over its metadata. The picture must start at
  // time 0 for that, even if the sound starts earlier.
  const graph = `setpts=PTS*gt(N\\,0),split[a][b];[a]${difference.join(',')}[d];[d][b]overlay,${changed}:enable='mod(n,10)'`;
  return [graph, '-fps_mode', 'vfr', ...encoderClock(input), ...keepLength(input, output)];
});
