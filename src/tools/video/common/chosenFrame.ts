import type { VideoTool } from './VideoTool';

/** Behind the last frame there is none to take. */
const LAST_FRAME_MS = 120;

/** Milliseconds of the frame at the playhead. */
export const chosenFrame = ({ currentTime, duration }: VideoTool): number =>
  Math.max(0, Math.min(currentTime * 1000, duration * 1000 - LAST_FRAME_MS));
