/*
 * Stands in for the sharing service: setup does nothing, and each login returns the same local
 * user.
 */
import type { RNMobShare } from '../../src/platform/contracts/RNMobShare.ts';
import { service } from '../host/services.ts';

export default service<RNMobShare>({
  init: () => {},
  isWechatInstalled: () => true,
  loginWithPlatform: () => ({
    openid: 'local-openid-0001',
    unionid: 'local-unionid-0001',
    nickname: '本地用户',
  }),
});
