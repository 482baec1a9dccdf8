import { makeAutoObservable } from 'mobx';
import { type IsLatest, latest } from '@/services/latest';
import { popToTop } from '@/services/navigation';
import { getRejectCode, ResponseCode } from '@/services/request';
import { checkAppLoginQrcodeStatus, createAppLoginQrcode } from '@/services/user';
import { wait } from '@/services/waiting';
import { announceLogin } from './announceLogin';

const Status = { scanned: 1, confirmed: 2, expired: 3 };
const MAX_FAILED_CHECKS = 5;

type Stage = 'loading' | 'failed' | 'shown' | 'scanned' | 'expired';

/** Shows a QR code that another phone scans to log this one in. */
export class AppScanLoginQrcodeController {
  stage: Stage = 'loading';
  qrcode = '';
  private readonly codes = latest();

  constructor() {
    makeAutoObservable<this, 'codes'>(this, { codes: false }, { autoBind: true });
  }

  /** Requests a new code, and stops polling for the previous one. */
  async setup(): Promise<void> {
    const isLatest = this.codes.begin();
    this.show('loading', '');
    const created = await createAppLoginQrcode().catch(() => undefined);
    if (!isLatest()) return;
    if (!created?.qrcode) return this.show('failed');
    this.show('shown', created.qrcode);
    await this.watch(1000 * Math.max(1, created.poll_interval ?? 2), isLatest);
    if (isLatest()) this.show('expired');
  }

  unload(): void {
    this.codes.drop();
  }

  /**
   * Does not use `pollTask`, because that ignores a response after the account has changed, which
   * is what happens here.
   */
  private async watch(intervalMs: number, isLatest: IsLatest): Promise<void> {
    for (let failures = 0; failures < MAX_FAILED_CHECKS; ) {
      await wait(intervalMs);
      if (!isLatest()) return;
      try {
        const status = (await checkAppLoginQrcodeStatus({ qrcode: this.qrcode }))?.status;
        failures = 0;
        if (status === Status.confirmed) return this.finish(isLatest());
        if (status === Status.expired) return;
        if (status === Status.scanned && isLatest()) this.show('scanned');
      } catch (error) {
        if (getRejectCode(error) === ResponseCode.ACCOUNT_LOGOFF_PENDING) return;
        failures++;
      }
    }
  }

  /** The response has already logged the user in, even if the screen was closed meanwhile. */
  private finish(isShown: boolean): void {
    this.unload();
    if (isShown) popToTop();
    announceLogin();
  }

  private show(stage: Stage, qrcode = this.qrcode): void {
    this.stage = stage;
    this.qrcode = qrcode;
  }
}
