import { hideLoading, showLoading } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';

type Reload = () => Promise<unknown>;

/** Without a login, the server would respond that the login has expired. */
export async function refreshBalance(): Promise<void> {
  const user = UserStore.shared();
  if (user.isLogin) await user.getUserInfo();
}

/** Perhaps only the response was lost, so reload what the claim may have changed. */
export async function recoverClaim(error: unknown, reload: Reload): Promise<void> {
  reportFailure(error, errorMessage(error, '网络异常，请稍后重试'));
  await Promise.allSettled([reload(), refreshBalance()]);
}

/**
 * Sends a claim or a submission while showing the loading overlay. Shows an error to the user, and
 * still rejects.
 */
export async function claim<T>(send: () => Promise<T>, reload: Reload, text = '领取中...') {
  showLoading({ text });
  try {
    return await send().finally(hideLoading);
  } catch (error) {
    await recoverClaim(error, reload);
    throw error;
  }
}
