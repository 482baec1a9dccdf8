import { makeAutoObservable } from 'mobx';
import type { Size } from '../geometry';
import {
  applyCropRatioLock,
  type CropArea,
  type CropRatio,
  placeCropAreaForRatio,
  startingCropArea,
} from './cropArea';

/** The box over a picture and the ratio that it keeps. */
export class CropBox {
  selectedRatio: CropRatio;
  private drawn?: CropArea;

  constructor(
    /** Pixels of the picture as it is shown; it may be observed. */
    private readonly pictureSize: () => Size,
    /** The first is chosen at the start. */
    readonly ratios: readonly CropRatio[],
  ) {
    this.selectedRatio = ratios[0]!;
    makeAutoObservable<this, 'pictureSize'>(
      this,
      { pictureSize: false, ratios: false },
      { autoBind: true },
    );
  }

  /** A fresh box of the ratio until the user draws his own. */
  get area(): CropArea {
    return (
      this.drawn ??
      placeCropAreaForRatio(this.pictureSize(), this.selectedRatio) ??
      startingCropArea
    );
  }

  selectRatio(ratio: CropRatio): void {
    this.selectedRatio = ratio;
    this.reset();
  }

  /** Back to a fresh box, e.g. after the picture was turned. */
  reset(): void {
    this.drawn = undefined;
  }

  draw(area: CropArea): void {
    this.drawn = applyCropRatioLock(area, this.selectedRatio, this.pictureSize());
  }
}
