import { showToast } from '../overlays';
import {
  checkAndRequestPhotoLibraryPermission,
  checkAndRequestPhotoLibraryPermissionForSave,
} from '.';

// Both request access to the album, and show a toast if it is refused.

export async function mayPickPhoto(): Promise<boolean> {
  const isGranted = await checkAndRequestPhotoLibraryPermission();
  if (!isGranted) showToast('需要相册权限才能选择图片', { type: 'error' });
  return isGranted;
}

export async function maySaveToAlbum(): Promise<boolean> {
  if (await checkAndRequestPhotoLibraryPermissionForSave()) return true;
  showToast('需要相册权限才能保存，请在设置中允许访问相册或「添加照片」', { type: 'error' });
  return false;
}
