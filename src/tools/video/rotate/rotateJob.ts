import { chainJob } from '../common/chainJob';

const TURNS = ['null', 'transpose=clock', 'hflip,vflip', 'transpose=cclock'];

/** By 0 to 3 quarters, clockwise. */
export const rotateJob = (quarters: number) => chainJob('rotated_video', () => [TURNS[quarters]!]);
