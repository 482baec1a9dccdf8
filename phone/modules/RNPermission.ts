/*
 * Answers questions about the permission to draw over other apps. Both methods reduce the
 * permission's state to a boolean, so every state except granted counts as false.
 */
import type { RNPermission } from '../../src/platform/contracts/RNPermission.ts';
import { implement } from '../host/modules.ts';
import {
  checkPermission,
  OVER_OTHER_APPS,
  requestPermission,
  reviewPermissions,
} from '../host/permissions.ts';

export default implement<RNPermission>({
  checkFloatWindowPermission: () => checkPermission(OVER_OTHER_APPS) === 'granted',
  requestFloatWindowPermission: async () =>
    (await requestPermission(OVER_OTHER_APPS)) === 'granted',
  openAppSettings: reviewPermissions,
});
