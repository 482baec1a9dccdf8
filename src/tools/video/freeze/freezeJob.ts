import { decimal, FILL_SOUND } from '@/media';
import { chainJob, constantFrameRate } from '../common/chainJob';

/**
 * Freezes the frame at `time` for `hold` seconds without sound, and then continues. `time` is also
 * in seconds.
 */
export const freezeJob = (time: number, hold: number) =>
  chainJob(
    'frozen_video',
    (clip) => [
      `${constantFrameRate(clip)},setpts='PTS+gt(N,${Math.floor(time * clip.fps)})*${hold}/TB',fps=${clip.fps}`,
      ...['-af', `asetpts='PTS+gte(T,${decimal(time)})*${hold}/TB',${FILL_SOUND},apad`],
      ...['-t', decimal(clip.duration + hold)],
    ],
    { length: ({ duration }) => duration + hold },
  );
