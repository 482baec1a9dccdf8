import { makeAutoObservable } from 'mobx';
import { hideLoading, showLoading } from '@/services/overlays';

/** The loading overlay closes by itself after this time. */
const GIVE_UP_MS = 60000;

/**
 * Waits for the result of an ad, which may never come. Hides its loading overlay only once, so that
 * a late result doesn't hide another one.
 */
export class AdWait {
  isWaiting = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'timer'>(this, { timer: false }, { autoBind: true });
  }

  begin(): void {
    this.end();
    this.isWaiting = true;
    this.timer = setTimeout(this.stopWaiting, GIVE_UP_MS);
    showLoading({ text: '广告加载中...', closableAfterMs: 0, onClosableDismiss: this.stopWaiting });
  }

  end(): void {
    if (this.isWaiting) hideLoading();
    this.stopWaiting();
  }

  private stopWaiting(): void {
    clearTimeout(this.timer);
    this.isWaiting = false;
  }
}
