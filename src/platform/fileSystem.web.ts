import { module } from './module';

/** Never undefined: every phone has this module. */
export const fileSystem = module('FileSystem')!;
