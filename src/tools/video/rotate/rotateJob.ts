import { chainJob } from '../common/chainJob';

const TURNS = ['null', 'transpose=clock', 'hflip,vflip', 'transpose=cclock'];

/** `quarters` is the number of clockwise quarter turns, from 0 to 3. */
export const rotateJob = (quarters: number) => chainJob('rotated_video', () => [TURNS[quarters]!]);
