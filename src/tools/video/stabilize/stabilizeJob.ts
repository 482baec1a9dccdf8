/*
 * Defines the job that steadies a video with FFmpeg's `deshake`, which searches for shifts of up
 * to 32 pixels in both directions.
 */
import { chainJob } from '../common/chainJob';

export const stabilizeJob = chainJob('stabilized_video', () => ['deshake=rx=32:ry=32']);
