import type { PhotoAlbum } from '@/platform/contracts/PhotoAlbum';
import type { RNTool } from '@/platform/contracts/RNTool';
import { module } from '@/platform/module';

// Never undefined: every phone has this module.
export const photoAlbum = module<PhotoAlbum>('PhotoAlbum')!;

/** May be missing, or lack some methods, in older native builds. */
export const tool = module<Partial<RNTool>>('RNTool');
