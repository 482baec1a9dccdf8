/*
 * Adapts PlayControls to times in seconds: formatDuration turns both into text, and the other
 * props pass through.
 */
import { formatDuration } from '@/services/formatters';
import { PlayControls, type PlayControlsProps } from '@/tools/common/controls/PlayControls';

/**
 * position and length are left out because they are computed here.
 */
export interface VideoPlayControlsProps extends Omit<PlayControlsProps, 'position' | 'length'> {
  /** In seconds. */
  currentTime: number;
  duration: number;
}

export const VideoPlayControls = ({
  currentTime,
  duration,
  ...controls
}: VideoPlayControlsProps) => (
  <PlayControls
    {...controls}
    position={formatDuration(currentTime)}
    length={formatDuration(duration)}
  />
);
