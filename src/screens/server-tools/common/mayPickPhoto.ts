import { showToast } from '@/services/overlays';
import { checkAndRequestPhotoLibraryPermission } from '@/services/permissions';

/** Asks for the album, and says why nothing opens when that is refused. */
export async function mayPickPhoto(): Promise<boolean> {
  const isGranted = await checkAndRequestPhotoLibraryPermission();
  if (!isGranted) showToast('需要相册权限才能选择图片', { type: 'error' });
  return isGranted;
}
