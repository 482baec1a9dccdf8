import { makeAutoObservable } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { MainConfigStore } from '@/services/config';
import { emitter } from '@/services/emitter';
import { goBack, navigationRef } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { getRejectCode, isDialogShown, RequestRejectError, ResponseCode } from '@/services/request';
import { saveLastLoginMethod, UserStore, userLoginSendVerifyCode } from '@/services/user';
import { syncMobPushChannelIdToServer } from '@/services/user/push';
import { validatePhone } from '@/services/validators';

/** What the server or the connection gives as reason; some failures come without one. */
function reasonOf(error: unknown, fallback: string): string {
  if (error instanceof RequestRejectError) return error.response?.msg || fallback;
  return (error instanceof Error && error.message) || fallback;
}

/** The form of the login screen: a phone number and the code that is sent to it. */
export class LoginController {
  phone = '';
  code = '';
  /** While the app is under review, the user agrees himself. */
  hasAgreed = !MainConfigStore.shared().isReviewing;
  /** Seconds until another code may be asked for. */
  secondsToWait = 0;
  isBusy = false;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor() {
    makeAutoObservable<this, 'timer'>(this, { timer: false }, { autoBind: true });
  }

  setPhone(text: string): void {
    this.phone = text.replace(/\D/g, '');
  }

  setCode(text: string): void {
    this.code = text.replace(/\D/g, '');
  }

  setAgreed(hasAgreed: boolean): void {
    this.hasAgreed = hasAgreed;
  }

  private setBusy(isBusy: boolean): void {
    this.isBusy = isBusy;
  }

  /** The first thing that is still missing is told to the user. */
  private refuses(...checks: [isFine: boolean, hint: string][]): boolean {
    const missing = checks.find(([isFine]) => !isFine);
    if (missing) showToast(missing[1]);
    return !!missing;
  }

  private get phoneCheck(): [boolean, string] {
    return [validatePhone(this.phone), '请输入正确的手机号'];
  }

  private get agreementCheck(): [boolean, string] {
    return [this.hasAgreed, '请先阅读并同意用户协议和隐私政策'];
  }

  async sendCode(): Promise<void> {
    if (this.isBusy || this.secondsToWait) return;
    if (this.refuses(this.phoneCheck, this.agreementCheck)) return;
    this.setBusy(true);
    try {
      await userLoginSendVerifyCode({ phone: this.phone }, { silent: true });
      this.startWaiting();
      showToast('验证码已发送', { type: 'success' });
    } catch (error) {
      showToast(reasonOf(error, '验证码发送失败，请重试'), { type: 'error' });
    } finally {
      this.setBusy(false);
    }
  }

  async logIn(): Promise<void> {
    if (this.isBusy) return;
    const codeCheck: [boolean, string] = [this.code !== '', '请输入验证码'];
    if (this.refuses(this.phoneCheck, codeCheck, this.agreementCheck)) return;
    this.setBusy(true);
    UmengHelper.onEvent(UmengEventId.EventClickLoginPhone);
    try {
      await UserStore.shared().userLoginByPhone({ phone: this.phone, code: this.code });
      this.succeed();
    } catch (error) {
      this.fail(error);
    } finally {
      this.setBusy(false);
    }
  }

  private succeed(): void {
    saveLastLoginMethod('phone');
    UmengHelper.onEvent(UmengEventId.EventLoginSucceed, { login_type: 'phone' });
    void syncMobPushChannelIdToServer();
    // The user may have left while the server was thinking.
    if (navigationRef.getCurrentRoute()?.name === 'Login') goBack();
    showToast('登录成功', { type: 'success' });
    emitter.emit('login');
  }

  private fail(error: unknown): void {
    // The dialog of an account that waits to be deleted is up already.
    if (getRejectCode(error) === ResponseCode.ACCOUNT_LOGOFF_PENDING) return;
    UmengHelper.onEvent(UmengEventId.EventLoginFailed, {
      login_type: 'phone',
      err_msg: 'verify_code_login_failed',
    });
    // The server's own reason follows by itself.
    if (!isDialogShown(error)) showToast(reasonOf(error, '登录失败，请重试'), { type: 'error' });
  }

  private startWaiting(): void {
    this.secondsToWait = 60;
    this.timer = setInterval(this.tick, 1000);
  }

  private tick(): void {
    this.secondsToWait--;
    if (!this.secondsToWait) this.unload();
  }

  unload(): void {
    clearInterval(this.timer);
  }
}
