import { decimal, FILL_SOUND } from '@/media';
import { chainJob, steady } from '../common/chainJob';

export const speedJob = (speed: number) =>
  chainJob(
    'speed_video',
    (clip) => [
      // The time base may be a whole frame, which is too coarse for changing the speed.
      `settb=AVTB,setpts=PTS/${speed},${steady(clip)}`,
      ...['-af', `${FILL_SOUND},atempo=${speed}`, '-t', decimal(clip.duration / speed)],
    ],
    { length: ({ duration }) => duration / speed },
  );
