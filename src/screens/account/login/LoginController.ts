/*
 * Runs the three ways to log in, and the sending of a code, behind the user's consent. An action
 * passes through `withConsent`, which either starts it at once or keeps it in `afterConsent` and
 * opens the dialog; when the dialog has hidden, the action is started or dropped. Phone and WeChat
 * logins share the form's submission, so one blocks the other, and both end in `succeed` or
 * `fail`.
 */
import { makeAutoObservable } from 'mobx';
import { Keyboard } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { MainConfigStore } from '@/services/config';
import { goBack, isActiveRoute, navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import {
  errorMessage,
  getRejectCode,
  getRejectMsg,
  ResponseCode,
  reportFailure,
} from '@/services/request';
import { saveLastLoginMethod, UserStore } from '@/services/user';
import { ERR_WECHAT_NOT_INSTALLED, isWechatAppInstalled } from '@/services/user/wechat';
import { PhoneCodeForm } from '../common/PhoneCodeForm';
import { announceLogin } from './announceLogin';

type Method = 'phone' | 'wechat';

function succeed(method: Method): void {
  saveLastLoginMethod(method);
  UmengHelper.onEvent(UmengEventId.EventLoginSucceed, { login_type: method });
  // The user may have closed the screen during the request.
  if (isActiveRoute('Login')) goBack();
  announceLogin();
}

/**
 * Gives the text for analytics, at most 80 characters of the message. `getRejectMsg` is used only
 * if `message` is undefined; a null or empty one ends as `wechat_login_failed`.
 */
function wechatFailureOf(error: unknown): string {
  const { code, message = getRejectMsg(error) } = (error ?? {}) as Record<string, unknown>;
  if (code === '-1') return 'cancel';
  return (typeof message === 'string' && message.slice(0, 80)) || 'wechat_login_failed';
}

/**
 * Handles the error completely, so `submission.run` sees a fulfilled promise and does not report
 * it a second time.
 */
function fail(method: Method, error: unknown): void {
  // Both errors were already shown to the user.
  const isLeaving = getRejectCode(error) === ResponseCode.ACCOUNT_LOGOFF_PENDING;
  if (isLeaving || error === ERR_WECHAT_NOT_INSTALLED) return;
  const err_msg = method === 'phone' ? 'verify_code_login_failed' : wechatFailureOf(error);
  UmengHelper.onEvent(UmengEventId.EventLoginFailed, { login_type: method, err_msg });
  if (err_msg === 'cancel') showToast('已取消微信登录');
  else reportFailure(error, errorMessage(error, '登录失败，请重试'));
}

/** All ways to log in; each requires the user's consent first. */
export class LoginController {
  readonly form = new PhoneCodeForm();
  /** In review mode, the user has to accept the terms explicitly. */
  hasAgreed = !MainConfigStore.shared().isReviewing;
  isAskingConsent = false;
  private afterConsent: (() => void) | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'afterConsent'>(this, { afterConsent: false }, { autoBind: true });
  }

  setAgreed(hasAgreed: boolean): void {
    this.hasAgreed = hasAgreed;
  }

  closeConsentDialog(): void {
    this.isAskingConsent = false;
  }

  /** Continues the interrupted action if the user has accepted the terms. */
  didConsentDialogHide(): void {
    // Cleared before the call, so that a later hide cannot repeat the action, and a refused one is
    // forgotten.
    const next = this.afterConsent;
    this.afterConsent = undefined;
    if (this.hasAgreed) next?.();
  }

  sendCode(): void {
    if (this.form.checkPhone()) this.withConsent(this.form.sendCode);
  }

  logInByPhone(): void {
    if (!this.form.checkPhoneAndCode()) return;
    // Copied at the time of the tap, so the request uses the values that were checked, even if it
    // has to wait for the dialog.
    const { phone, code } = this.form;
    this.logIn('phone', () => {
      UmengHelper.onEvent(UmengEventId.EventClickLoginPhone);
      return UserStore.shared().userLoginByPhone({ phone, code });
    });
  }

  logInByWechat(): void {
    // The click is counted only if the app is installed, but the login is attempted either way.
    this.logIn('wechat', async () => {
      if (await isWechatAppInstalled()) UmengHelper.onEvent(UmengEventId.EventClickLoginWechat);
      await UserStore.shared().userLoginByWechat();
    });
  }

  logInByOtherDevice(): void {
    this.withConsent(() => navigate('AppScanLoginQrcode'));
  }

  unload(): void {
    // Otherwise a dialog that hides after the screen has closed could still start the action.
    this.afterConsent = undefined;
    this.form.unload();
  }

  /**
   * Both handlers go into one `then`, so an error thrown by `succeed` is not counted as a failed
   * login but reaches `run`.
   */
  private logIn(method: Method, attempt: () => Promise<void>): void {
    this.withConsent(() =>
      this.form.submission.run(() =>
        attempt().then(
          () => succeed(method),
          (error) => fail(method, error),
        ),
      ),
    );
  }

  /**
   * Keeps one action at most; a newer one replaces it.
   */
  private withConsent(next: () => void): void {
    if (this.hasAgreed) {
      next();
      return;
    }
    Keyboard.dismiss();
    this.afterConsent = next;
    this.isAskingConsent = true;
  }
}
