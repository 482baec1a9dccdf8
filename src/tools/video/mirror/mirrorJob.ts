/*
 * Mirrors with a single filter, which is the same for each clip.
 */
import { chainJob } from '../common/chainJob';

export const mirrorJob = chainJob('mirrored_video', () => ['hflip']);
