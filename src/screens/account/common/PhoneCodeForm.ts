import { makeAutoObservable } from 'mobx';
import { digitsOf } from '@/services/digitsOf';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { userLoginSendVerifyCode } from '@/services/user';
import { validatePhone } from '@/services/validators';
import { Submission } from './Submission';

const PHONE_DIGITS = 11;
const CODE_DIGITS = 6;
const WAIT_MS = 60_000;

/** Form for a phone number and a verification code. */
export class PhoneCodeForm {
  phone = '';
  code = '';
  /** When each number can get another code. */
  private readonly waits = new Map<string, number>();
  private now = Date.now();
  readonly submission = new Submission();
  private timer: ReturnType<typeof setInterval> | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'timer'>(this, { timer: false }, { autoBind: true });
  }

  /** Seconds until this number can get another code. A corrected number gets one at once. */
  get secondsToWait(): number {
    const end = this.waits.get(this.phone) ?? 0;
    return Math.max(0, Math.ceil((end - this.now) / 1000));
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
    const { phone } = this;
    await this.submission.run(async (isShown) => {
      try {
        await userLoginSendVerifyCode({ phone }, { silent: true });
        if (isShown()) this.startWaiting(phone);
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

  private startWaiting(phone: string): void {
    clearInterval(this.timer);
    this.waits.set(phone, Date.now() + WAIT_MS);
    this.tick();
    this.timer = setInterval(this.tick, 1000);
  }

  private tick(): void {
    this.now = Date.now();
    if ([...this.waits.values()].every((end) => end <= this.now)) clearInterval(this.timer);
  }
}
