import { emitter } from '@/services/emitter';
import { showToast } from '@/services/overlays';
import { syncMobPushChannelIdToServer } from '@/services/user/push';

/** Common steps after every type of login. */
export function announceLogin(): void {
  void syncMobPushChannelIdToServer();
  showToast('登录成功', { type: 'success' });
  emitter.emit('login');
}
