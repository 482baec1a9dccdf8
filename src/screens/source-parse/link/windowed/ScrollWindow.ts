import { makeAutoObservable } from 'mobx';
import { createContext } from 'react';

/** Scroll distance in points between two updates of the visible rows. */
const STEP = 100;
/** Points to render above and below the screen, so that fast scrolling shows no gaps. */
const MARGIN = 1000;
/** Speed in points per millisecond that counts as fast scrolling. */
const RUSH = 1.5;
const REST_MS = 200;

/** Tracks the visible part of a scrolling page, for virtualized lists inside of it. */
export class ScrollWindow {
  /** True during fast scrolling, when rows are visible only for a moment. */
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

  /** Position of the list in the page. */
  setListTop(top: number): void {
    this.listTop = top;
  }

  /** `from` and `to` are relative to the top of the list. */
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
