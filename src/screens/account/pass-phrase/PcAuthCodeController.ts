import { makeAutoObservable, reaction } from 'mobx';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { request } from '@/services/request';
import { UserStore } from '@/services/user';
import { Submission } from '../common/Submission';

const createPcAuthCode = () =>
  request<{ message?: string }>({ api: '/api/user/pc-auth-code/create', texts: ['message'] });

/**
 * Shows a pass phrase that logs the account in elsewhere. It is a secret, so it is only kept in
 * memory, and only for this login.
 */
export class PcAuthCodeController {
  phrase = '';
  readonly submission = new Submission();
  private readonly login = latest();
  private stopWatching: (() => void) | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'login' | 'stopWatching'>(
      this,
      { login: false, stopWatching: false },
      { autoBind: true },
    );
  }

  setup(): void {
    this.stopWatching = reaction(() => UserStore.shared().userInfo?.user_code, this.forget);
  }

  unload(): void {
    this.stopWatching?.();
    this.forget();
  }

  async generate(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    const isSameLogin = this.login.current();
    await this.submission.run(async () => {
      const phrase = (await createPcAuthCode())?.message?.trim();
      if (!phrase) showToast('生成失败，请重试', { type: 'error' });
      else if (isSameLogin()) this.setPhrase(phrase);
    });
  }

  private setPhrase(phrase: string): void {
    this.phrase = phrase;
  }

  private forget(): void {
    this.login.drop();
    this.phrase = '';
  }
}
