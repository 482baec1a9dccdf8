import type { PhotoAlbum } from '@/platform/contracts/PhotoAlbum';
import type { RNTool } from '@/platform/contracts/RNTool';
import { module } from '@/platform/module';

// Every phone has files and an album.
export const photoAlbum = module<PhotoAlbum>('PhotoAlbum')!;

/** Older builds of the phone side lack it, or some of its operations. */
export const tool = module<Partial<RNTool>>('RNTool');
