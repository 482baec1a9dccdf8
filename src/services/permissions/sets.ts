/*
 * Defines which Android permissions are checked and requested together, and which statuses count
 * as enough for each group. The API level is read once at load, and `sets` is fixed from then on.
 */
import { module } from '@/platform/module';
import type { PermissionSet, PermissionStatus } from './service';

const device = module('RNDevice');
/**
 * Without a reported level, 33 is assumed, which selects the per-media permissions.
 */
const level = Number.parseInt(String(device?.constants.apiLevel ?? 33), 10);

const setOf = (
  names: readonly string[],
  accepts: readonly PermissionStatus[] = ['granted'],
): PermissionSet => ({ permissions: names.map((name) => `android.permission.${name}`), accepts });

/**
 * Since Android 13 (API 33), files have a permission per media type, and notifications need one.
 */
export function permissionSets(apiLevel: number) {
  const isSplit = apiLevel >= 33;
  const storage = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'];
  const photos = isSplit ? ['READ_MEDIA_IMAGES', 'READ_MEDIA_VIDEO'] : storage;
  // Only `photoLibrary` accepts "limited"; `shooting` includes the same photo permissions but
  // needs them fully granted.
  return {
    photoLibrary: setOf(photos, ['granted', 'limited']),
    audioLibrary: setOf(isSplit ? ['READ_MEDIA_AUDIO'] : storage),
    notifications: setOf(isSplit ? ['POST_NOTIFICATIONS'] : []),
    camera: setOf(['CAMERA']),
    microphone: setOf(['RECORD_AUDIO']),
    shooting: setOf(['CAMERA', 'RECORD_AUDIO', ...photos]),
  };
}

export const sets = permissionSets(level);
