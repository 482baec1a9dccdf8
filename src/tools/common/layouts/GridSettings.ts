/*
 * Holds the observable choices that describe a collage. Each setter replaces a whole object,
 * because the fields are tracked by reference only.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { DEFAULT_BORDER_CONFIG, type GridBorder, type GridLayout } from './layouts';
import type { CanvasRatio } from './ratios';

/** Layout, ratio and borders of a collage. */
export class GridSettings {
  border = DEFAULT_BORDER_CONFIG;

  constructor(
    public layout: GridLayout,
    public ratio: CanvasRatio,
  ) {
    makeAutoObservable(
      this,
      { layout: observableRef, ratio: observableRef, border: observableRef },
      { autoBind: true },
    );
  }

  setLayout(layout: GridLayout): void {
    this.layout = layout;
  }

  setRatio(ratio: CanvasRatio): void {
    this.ratio = ratio;
  }

  /**
   * Merges into a new object: a change inside the old one would notify no observer and could alter
   * the shared default.
   */
  setBorder(change: Partial<GridBorder>): void {
    this.border = { ...this.border, ...change };
  }
}
