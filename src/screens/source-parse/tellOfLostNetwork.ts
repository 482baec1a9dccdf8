import { showToast } from '@/components/overlays';
import { getRejectCode } from '@/services/request';

/** The request layer tells why the server refused; when nothing reached the server, it is silent. */
export function tellOfLostNetwork(error: unknown): void {
  if (getRejectCode(error) === undefined) showToast('网络异常，请重试', { type: 'error' });
}
