import { makeAutoObservable } from 'mobx';
import type { LoadingOptions } from '@/services/overlays';
import { single } from '@/services/single';

/** Counts the calls of `showLoading`; the indicator stays until each has been hidden. */
export class Manager {
  static readonly shared = single(() => new Manager());
  count = 0;
  /** Options of the call that opened the indicator. */
  options: LoadingOptions = {};
  /** Used as a React key, to reset the indicator's state whenever it opens. */
  appearances = 0;

  constructor() {
    makeAutoObservable(this, { options: false, appearances: false }, { autoBind: true });
  }

  get visible(): boolean {
    return this.count > 0;
  }

  show(options: LoadingOptions): void {
    if (!this.visible) {
      this.options = options;
      this.appearances += 1;
    }
    this.count += 1;
  }

  hide(): void {
    this.count = Math.max(0, this.count - 1);
  }
}
