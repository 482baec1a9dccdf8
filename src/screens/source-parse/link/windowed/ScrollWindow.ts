import { makeAutoObservable } from 'mobx';
import { createContext } from 'react';

/** Lists look again each time the page has moved that far: about a row, which fits into a frame. */
const STEP = 100;
/** Drawn beyond the screen on both sides, so that a fast scroll meets no gap. */
const MARGIN = 1000;
/** Points a millisecond: about two screens a second. */
const RUSH = 1.5;
const REST_MS = 200;

/** Which part of a scrolling page is near the screen, for long lists within it. */
export class ScrollWindow {
  /** What comes into sight now is gone in a moment. */
  isRushing = false;
  private step = 0;
  private height = 0;
  private listTop = 0;
  private last = { offset: 0, time: 0 };
  private rest?: ReturnType<typeof setTimeout>;

  constructor() {
    makeAutoObservable<ScrollWindow, 'last' | 'rest'>(
      this,
      { last: false, rest: false },
      { autoBind: true },
    );
  }

  setOffset(offset: number): void {
    const time = Date.now();
    const way = Math.abs(offset - this.last.offset);
    const isFast = way > RUSH * Math.min(time - this.last.time, REST_MS);
    this.last = { offset, time };
    this.step = Math.floor(offset / STEP);
    if (!isFast) return;
    this.isRushing = true;
    clearTimeout(this.rest);
    this.rest = setTimeout(this.stop, REST_MS);
  }

  setHeight(height: number): void {
    this.height = height;
  }

  /** Where the list begins within the page. */
  setListTop(top: number): void {
    this.listTop = top;
  }

  /** Both are counted from the top of the list. */
  get from(): number {
    return this.step * STEP - this.listTop - MARGIN;
  }

  get to(): number {
    return this.from + STEP + this.height + 2 * MARGIN;
  }

  private stop(): void {
    this.isRushing = false;
  }
}

export const ScrollWindowContext = createContext<ScrollWindow | undefined>(undefined);
