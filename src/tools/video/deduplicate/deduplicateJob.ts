import { decimal } from '@/media';
import { chainJob } from '../common/chainJob';

/**
 * Drops a frame when none of its blocks of 8 × 8 pixels differs from the frame before. Every tenth
 * stays, so that a slow fade goes on, and so does the end, which keeps the length.
 */
export const deduplicateJob = chainJob('deduplicated_video', ({ duration, width, height, fps }) => {
  const blocks = `${Math.ceil(width / 8)}:${Math.ceil(height / 8)}`;
  const difference = [
    // Pixels are compared before they are averaged, or what moves inside of a block would not count.
    'format=yuv420p,tpad=start=1,tblend=all_mode=difference,setpts=PTS-STARTPTS',
    `scale=${blocks}:flags=area,split[fine][all]` +
      // A faint change of a large area is a fade and no noise of the encoder, so it counts fourfold.
      `;[all]scale=4:4:flags=area,lutyuv=y=val*4,scale=${blocks}:flags=neighbor[coarse]` +
      ';[fine][coarse]blend=all_mode=lighten,signalstats',
    `scale=${width}:${height}:flags=neighbor`,
  ];
  const changed = 'metadata=select:key=lavfi.signalstats.YMAX:value=7:function=greater';
  const mayGo = `enable='mod(n,10)*lt(t,${decimal(duration - 0.1)})'`;
  // The picture covers its difference again, and takes over what was measured on that. So it has to be
  // there from time 0 on, also where the sound starts before it.
  const graph = `setpts=PTS*gt(N\\,0),split[a][b];[a]${difference.join(',')}[d];[d][b]overlay,${changed}:${mayGo}`;
  // FFmpeg 7 gives frames of no known rate no length, and players then skip the last one.
  const lastLength = `setts=pts=PTS:dts=DTS:duration=max(DURATION\\,1/${fps}/TB)`;
  return [graph, '-fps_mode', 'vfr', '-bsf:v', lastLength];
});
