import { makeAutoObservable } from 'mobx';
import type { VideoTool } from '../VideoTool';
import {
  applyCropRatioLock,
  type CropArea,
  placeCropAreaForRatio,
  startingCropArea,
} from './cropArea';
import { CROP_RATIOS, type CropRatio } from './cropRatios';

/** The box over a tool's video and the ratio that it keeps. */
export class CropBox {
  selectedRatio = CROP_RATIOS[0]!;
  private drawn?: CropArea;

  constructor(private readonly tool: VideoTool) {
    makeAutoObservable<this, 'tool'>(this, { tool: false }, { autoBind: true });
  }

  /** A fresh box of the ratio until the user draws his own. */
  get area(): CropArea {
    const { videoSize } = this.tool;
    return this.drawn ?? placeCropAreaForRatio(videoSize, this.selectedRatio) ?? startingCropArea;
  }

  selectRatio(ratio: CropRatio): void {
    this.selectedRatio = ratio;
    this.drawn = undefined;
  }

  draw(area: CropArea): void {
    this.drawn = applyCropRatioLock(area, this.selectedRatio, this.tool.videoSize);
  }
}
