import { decimal } from '@/media';
import { chainJob, FILL_SOUND, steady } from '../common/chainJob';

export const speedJob = (speed: number) =>
  chainJob(
    'speed_video',
    (clip) => [
      `setpts=PTS/${speed},${steady(clip)}`,
      ...['-af', `${FILL_SOUND},atempo=${speed}`, '-t', decimal(clip.duration / speed)],
    ],
    { length: ({ duration }) => duration / speed },
  );
