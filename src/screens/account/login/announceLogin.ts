import { emitter } from '@/services/emitter';
import { showToast } from '@/services/overlays';
import { syncMobPushChannelIdToServer } from '@/services/user/push';

/** What follows every way in. */
export function announceLogin(): void {
  void syncMobPushChannelIdToServer();
  showToast('登录成功', { type: 'success' });
  emitter.emit('login');
}
