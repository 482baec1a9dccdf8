import { module } from '@/platform/module';

// Never undefined: every phone has this module.
export const photoAlbum = module('PhotoAlbum')!;

/** May be missing, or lack some methods, in older native builds. */
export const tool = module('RNTool');
