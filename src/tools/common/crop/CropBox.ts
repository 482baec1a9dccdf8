import { makeAutoObservable } from 'mobx';
import type { Size } from '../geometry';
import { type CropArea, type CropRatio, placeCropAreaForRatio, startingCropArea } from './cropArea';

/** The crop area of a picture, and the aspect ratio that it keeps. */
export class CropBox {
  selectedRatio: CropRatio;
  private drawn?: CropArea;

  constructor(
    /** Size of the picture in pixels, as displayed. May read observable state. */
    private readonly pictureSize: () => Size,
    /** The first one is selected initially. */
    readonly ratios: readonly CropRatio[],
  ) {
    this.selectedRatio = ratios[0]!;
    makeAutoObservable<this, 'pictureSize'>(
      this,
      { pictureSize: false, ratios: false },
      { autoBind: true },
    );
  }

  /** The area drawn by the user, or the initial area for the selected ratio. */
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

  /** Restores the initial area, for example after the picture was rotated. */
  reset(): void {
    this.drawn = undefined;
  }

  draw(area: CropArea): void {
    this.drawn = area;
  }
}
