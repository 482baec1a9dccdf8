import { makeAutoObservable } from 'mobx';
import { AppState } from 'react-native';
import { fetchScanLoginConfig } from '@/services/config';
import { isActiveRoute, replace } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { checkAndRequestCameraPermission, checkCameraPermission } from '@/services/permissions';
import { quietly } from '@/services/quietly';
import { UserStore } from '@/services/user';
import { platformOfLoginCode } from './loginCode';

type ScanLoginConfig = Awaited<ReturnType<typeof fetchScanLoginConfig>>;

export class LoginByScanController {
  /** Undefined until the user has answered the permission dialog. */
  hasPermission: boolean | undefined = undefined;
  hasCameraFailed = false;
  config: ScanLoginConfig | undefined = undefined;
  private returns: { remove(): void } | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'returns'>(this, { returns: false }, { autoBind: true });
  }

  setup(): void {
    if (!UserStore.shared().isLogin) return;
    checkAndRequestCameraPermission().then(this.setPermission, () => this.setPermission(false));
    quietly(fetchScanLoginConfig().then(this.setConfig));
    // Checks again when the user returns from the system settings.
    this.returns = AppState.addEventListener('change', (state) => {
      if (state !== 'active' || this.hasPermission !== false) return;
      quietly(checkCameraPermission().then(this.setPermission));
    });
  }

  unload(): void {
    this.returns?.remove();
  }

  didCameraFail(): void {
    this.hasCameraFailed = true;
  }

  didScan(text: string): void {
    // The camera still detects codes while the screen is closing.
    if (!isActiveRoute('LoginByScan')) return;
    if (platformOfLoginCode(text)) replace('LoginByScanConfirm', { qrcode: text });
    else showToast('不是登录二维码');
  }

  private setPermission(hasPermission: boolean): void {
    this.hasPermission = hasPermission;
  }

  private setConfig(config: ScanLoginConfig): void {
    this.config = config;
  }
}
