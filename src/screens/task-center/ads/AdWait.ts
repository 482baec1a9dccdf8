import { makeAutoObservable } from 'mobx';
import { hideLoading, showLoading } from '@/services/overlays';

/** After this time the overlay lets go of a hold by itself. */
const GIVE_UP_MS = 60000;

/**
 * The wait for an advertisement's outcome, which may never come. It holds the loading overlay and
 * lets go of it once, so that a late outcome cannot hide somebody else's.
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
