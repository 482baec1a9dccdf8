import { decimal, FILL_SOUND } from '@/media';
import { chainJob, changeSpeed, constantFrameRate } from '../common/chainJob';

export const speedJob = (speed: number) =>
  chainJob(
    'speed_video',
    (clip, { picture }) => {
      // Frames are only dropped evenly if they are even before. The slow motion of an uneven clip
      // may need more of them than fit into its usual rate.
      const chain =
        speed > 1 || picture?.hasConstantRate
          ? [
              constantFrameRate({ ...clip, fps: clip.ownRate }),
              changeSpeed(speed),
              `fps=${clip.fps}`,
            ]
          : [changeSpeed(speed), constantFrameRate(clip)];
      return [
        chain.join(','),
        ...['-af', `${FILL_SOUND},atempo=${speed}`, '-t', decimal(clip.duration / speed)],
      ];
    },
    { length: ({ duration }) => duration / speed },
  );
