import { makeAutoObservable } from 'mobx';
import { clamp } from '@/services/clamp';
import { digitsOf } from '@/services/digitsOf';

/** Length of a segment in seconds, and the unfinished input for it. */
export class SegmentLength {
  seconds = 30;
  private typed?: string = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get text(): string {
    return this.typed ?? `${this.seconds}`;
  }

  type(text: string): void {
    this.typed = digitsOf(text);
  }

  /** An empty field keeps the old value. */
  commitSplitDuration(): void {
    this.set(this.typed ? Number(this.typed) : this.seconds);
  }

  set(seconds: number): void {
    this.seconds = clamp(seconds, 1, 300);
    this.typed = undefined;
  }
}
