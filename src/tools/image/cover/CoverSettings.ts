/*
 * Holds the choices for cutting a cover as one object that is replaced, not modified, on each
 * change.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { CANVAS_RATIOS, type CanvasRatio } from '@/tools/common/layouts/ratios';
import type { Cut } from '../common/sheets/cutSheets';
import { CENTRED } from '../common/sheets/sheet';

export const PIECE_RATIOS = (['3:4', '1:1', '9:16', '4:3', '16:9'] as const).map(
  (id) => CANVAS_RATIOS[id],
);

interface CoverCut extends Required<Cut> {
  ratio: CanvasRatio;
  /** Zero-based. */
  numberStyle: number;
}

const FIRST: CoverCut = {
  columns: 3,
  rows: 1,
  ratio: PIECE_RATIOS[0]!,
  slide: CENTRED,
  border: 0,
  isNumbered: true,
  numberStyle: 0,
};

export class CoverSettings {
  cut = FIRST;

  constructor() {
    // With `observableRef`, MobX notices only a new object in `cut`, so writing to one of its
    // fields would update nothing. `autoBind` allows callers to detach the methods.
    makeAutoObservable(this, { cut: observableRef }, { autoBind: true });
  }

  change(fields: Partial<CoverCut>): void {
    this.cut = { ...this.cut, ...fields };
  }

  reset(): void {
    this.cut = FIRST;
  }
}
