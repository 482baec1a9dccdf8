import { hideLoading, showLoading } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';

export const reportClaimFailure = (error: unknown): void =>
  reportFailure(error, errorMessage(error, '网络异常，请稍后重试'));

/** Sends a claim or a submission under the loading overlay. A failure is told to the user, and still rejects. */
export async function claim<T>(send: () => Promise<T>, text = '领取中...'): Promise<T> {
  showLoading({ text });
  try {
    return await send();
  } catch (error) {
    reportClaimFailure(error);
    throw error;
  } finally {
    hideLoading();
  }
}
