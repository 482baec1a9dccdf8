import type { RNPermission } from '../../src/platform/contracts/RNPermission.ts';
import { implement } from '../host/modules.ts';
import { checkPermission, requestPermission, reviewPermissions } from '../host/permissions.ts';

const overOtherApps = 'android.permission.SYSTEM_ALERT_WINDOW';

export default implement<RNPermission>({
  checkFloatWindowPermission: () => checkPermission(overOtherApps) === 'granted',
  requestFloatWindowPermission: async () => (await requestPermission(overOtherApps)) === 'granted',
  openAppSettings: reviewPermissions,
});
