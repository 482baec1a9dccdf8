import { checkAndRequestPhotoLibraryPermission } from '@/services/permissions';
import type { AlbumPermission } from './ToolVisit';

/** For tools that ask for the album before they open it; refused, they leave after so many milliseconds. */
export const askForAlbum = (leaveAfter: number): AlbumPermission => ({
  request: checkAndRequestPhotoLibraryPermission,
  leaveAfter,
});
