import { checkAndRequestPhotoLibraryPermission } from '@/services/permissions';
import type { AlbumPermission } from './ToolVisit';

/**
 * For tools that request access to the album before opening it, and close `leaveAfter` milliseconds
 * after a refusal.
 */
export const askForAlbum = (leaveAfter: number): AlbumPermission => ({
  request: checkAndRequestPhotoLibraryPermission,
  leaveAfter,
});
