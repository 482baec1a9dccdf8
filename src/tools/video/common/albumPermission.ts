import { showToast } from '@/components/overlays';
import { checkAndRequestPhotoLibraryPermission } from '@/components/permissions';
import type { VideoTool } from './VideoTool';

/** For tools that ask for the album before they open it; refused, they leave after so many milliseconds. */
export const askForAlbum =
  (leaveAfter: number) =>
  async (tool: VideoTool): Promise<boolean> => {
    if (await checkAndRequestPhotoLibraryPermission()) return true;
    showToast('需要相册权限才能选择视频', { type: 'error' });
    tool.leave(leaveAfter);
    return false;
  };
