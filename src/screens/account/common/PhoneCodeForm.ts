import { makeAutoObservable } from 'mobx';
import { digitsOf } from '@/services/digitsOf';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { userLoginSendVerifyCode } from '@/services/user';
import { validatePhone } from '@/services/validators';
import { Submission } from './Submission';

const PHONE_DIGITS = 11;
const CODE_DIGITS = 6;

/** Form for a phone number and a verification code. */
export class PhoneCodeForm {
  phone = '';
  code = '';
  /** Seconds until another code can be requested. */
  secondsToWait = 0;
  readonly submission = new Submission();
  private timer: ReturnType<typeof setInterval> | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'timer'>(this, { timer: false }, { autoBind: true });
  }

  setPhone(text: string): void {
    // Address books put the country code in front. One that is typed stays until the number is whole.
    const [, country = '', number = ''] = /^((?:00)?86(?=1))?(.*)$/.exec(digitsOf(text)) ?? [];
    this.phone = number.length < PHONE_DIGITS ? country + number : number.slice(0, PHONE_DIGITS);
  }

  setCode(text: string): void {
    this.code = digitsOf(text).slice(0, CODE_DIGITS);
  }

  /** Both methods show a toast if something is missing. */
  checkPhone(): boolean {
    const isValid = validatePhone(this.phone);
    if (!isValid) showToast('请输入正确的手机号');
    return isValid;
  }

  checkPhoneAndCode(): boolean {
    if (!this.checkPhone()) return false;
    if (!this.code) showToast('请输入验证码');
    return !!this.code;
  }

  async sendCode(): Promise<void> {
    if (this.secondsToWait || !this.checkPhone()) return;
    await this.submission.run(async (isShown) => {
      try {
        await userLoginSendVerifyCode({ phone: this.phone }, { silent: true });
        if (isShown()) this.startWaiting();
        showToast('验证码已发送', { type: 'success' });
      } catch (error) {
        reportFailure(error, '验证码发送失败，请重试');
      }
    });
  }

  unload(): void {
    this.submission.unload();
    clearInterval(this.timer);
  }

  private startWaiting(): void {
    this.secondsToWait = 60;
    this.timer = setInterval(this.tick, 1000);
  }

  private tick(): void {
    this.secondsToWait--;
    if (!this.secondsToWait) clearInterval(this.timer);
  }
}
