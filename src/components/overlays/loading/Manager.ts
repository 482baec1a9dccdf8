import { makeAutoObservable } from 'mobx';
import type { LoadingOptions } from '@/services/overlays';
import { single } from '@/services/single';

/** Counts who waits; the card stays while anybody does. */
export class Manager {
  static readonly shared = single(() => new Manager());
  count = 0;
  /** Those of the call that made the card appear. */
  options: LoadingOptions = {};
  /** How often the card has appeared; tells one appearance from the next. */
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
