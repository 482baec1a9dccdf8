/*
 * Keeps a crop's state in MobX and derives the turned size and the pixels from it. The box stores
 * fractions of the turned picture, so turning resets it, while mirroring leaves it where it is.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { CropBox } from '@/tools/common/crop/CropBox';
import type { CropArea, CropRatio } from '@/tools/common/crop/cropArea';
import type { Size } from '@/tools/common/geometry';
import { cropInPixels, type ImageTransform, turned } from './cropJob';

const fixedRatio = (width: number, height: number, icon: CropRatio['icon']): CropRatio => {
  const label = `${width}:${height}`;
  return { id: label, label, icon, width, height };
};

/**
 * The 0 × 0 and -1 × -1 of the first two entries are markers, not proportions.
 */
const CROP_RATIOS: readonly CropRatio[] = [
  { id: 'free', label: '自由', icon: 'free', width: 0, height: 0 },
  { id: 'original', label: '原图', icon: 'original', width: -1, height: -1 },
  fixedRatio(1, 1, 'square'),
  fixedRatio(9, 16, 'portrait'),
  fixedRatio(16, 9, 'landscape'),
  fixedRatio(3, 4, 'portrait'),
  fixedRatio(4, 3, 'landscape'),
  fixedRatio(2, 3, 'portrait'),
];

/** Rotation and mirroring of a picture, and the crop box on the result. */
export class ImageCrop {
  /**
   * Replaced as a whole and not changed in place, because only its reference is observed.
   */
  transform: ImageTransform = { rotation: 0, flipH: false, flipV: false };
  showGrid = true;
  /**
   * Takes a function, since the size changes with each quarter turn.
   */
  readonly box = new CropBox(() => this.turnedSize, CROP_RATIOS);

  constructor(private readonly picture: { readonly imageSize: Size }) {
    makeAutoObservable(this, { transform: observableRef }, { autoBind: true });
  }

  get turnedSize(): Size {
    return turned(this.picture.imageSize, this.transform.rotation);
  }

  get pixels(): CropArea {
    return cropInPixels(this.box.area, this.turnedSize);
  }

  rotate(): void {
    // 270 + 90 wraps to 0, so the rotation stays at 0, 90, 180 or 270, the values cropJob can
    // handle.
    this.transform = { ...this.transform, rotation: (this.transform.rotation + 90) % 360 };
    this.box.reset();
  }

  flip(way: 'flipH' | 'flipV'): void {
    this.transform = { ...this.transform, [way]: !this.transform[way] };
  }

  setShowGrid(showGrid: boolean): void {
    this.showGrid = showGrid;
  }
}
