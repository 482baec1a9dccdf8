import { makeAutoObservable } from 'mobx';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { getRejectCode } from '@/services/request';
import {
  type QrcodeDevice,
  UserStore,
  updateAppLoginQrcode,
  userQrcodeUpdate,
} from '@/services/user';
import { Submission } from '../common/Submission';
import { platformOfLoginCode } from './loginCode';

type Stage = 'loading' | 'ready' | 'offline' | 'expired';

const Action = { scanned: 1, confirmed: 2 } as const;

const isRefusal = (error: unknown) => getRejectCode(error) !== undefined;

/** Logs in the device whose QR code was scanned, after the user has confirmed it. */
export class LoginByScanConfirmController {
  stage: Stage = 'loading';
  /** Only set from the server's response, because route parameters can be forged. */
  device: QrcodeDevice = {};
  readonly submission = new Submission();

  constructor(private readonly qrcode: string) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get isPhone(): boolean {
    return platformOfLoginCode(this.qrcode) === 'android';
  }

  async setup(): Promise<void> {
    if (!UserStore.shared().isLogin) return;
    if (!platformOfLoginCode(this.qrcode)) return this.show('expired');
    this.show('loading');
    try {
      this.show('ready', await this.send(Action.scanned));
    } catch (error) {
      this.show(isRefusal(error) ? 'expired' : 'offline');
    }
  }

  unload(): void {
    this.submission.unload();
  }

  confirm(): Promise<void> {
    return this.submission.run(async (isShown) => {
      await this.send(Action.confirmed).catch((error) => {
        if (isRefusal(error)) this.show('expired');
        throw error;
      });
      showToast('已确认登录', { type: 'success' });
      if (isShown()) goBack();
    });
  }

  private send(qrcode_action: 1 | 2): Promise<QrcodeDevice | undefined> {
    const update = this.isPhone ? updateAppLoginQrcode : userQrcodeUpdate;
    return update({ qrcode: this.qrcode, qrcode_action });
  }

  private show(stage: Stage, device?: QrcodeDevice): void {
    this.stage = stage;
    this.device = device ?? {};
  }
}
