import { decimal, evenFrames, FILL_SOUND } from '@/media';
import { chainJob, changeSpeed, constantFrameRate } from '../common/chainJob';

export const speedJob = (speed: number) =>
  chainJob(
    'speed_video',
    (clip, { picture }) => [
      [
        // MKV rounds time stamps to milliseconds, so at double speed, uneven frames would be dropped.
        ...(picture?.hasConstantRate ? [constantFrameRate({ ...clip, fps: clip.ownRate })] : []),
        changeSpeed(speed),
        // Spreading would delay the frames if there are more than fit.
        speed > 1 ? evenFrames(clip.fps, clip.ownRate * speed) : constantFrameRate(clip),
      ].join(','),
      ...['-af', `${FILL_SOUND},atempo=${speed}`, '-t', decimal(clip.duration / speed)],
    ],
    { length: ({ duration }) => duration / speed },
  );
