import { makeAutoObservable } from 'mobx';

/** The selected part of a sound in seconds. The user may drag its start behind its end. */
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

  /** Rounds to whole units, with a minimum length of one. Undefined for an empty selection. */
  rounded(unitsPerSecond: number): { start: number; end: number } | undefined {
    if (!this.length) return;
    const start = Math.floor(this.start * unitsPerSecond);
    return { start, end: Math.max(start + 1, Math.floor(this.end * unitsPerSecond)) };
  }
}
