import { makeAutoObservable } from 'mobx';

/** The part of a sound that is used, in seconds. Its ends may cross. */
export class Stretch {
  start = 0;
  end = 0;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get length(): number {
    return Math.max(0, this.end - this.start);
  }

  setStart(seconds: number): void {
    this.start = seconds;
  }

  setEnd(seconds: number): void {
    this.end = seconds;
  }

  /** In whole units, and never rounded to nothing; none when there is no stretch. */
  rounded(unitsPerSecond: number): { start: number; end: number } | undefined {
    if (!this.length) return;
    const start = Math.floor(this.start * unitsPerSecond);
    return { start, end: Math.max(start + 1, Math.floor(this.end * unitsPerSecond)) };
  }
}
