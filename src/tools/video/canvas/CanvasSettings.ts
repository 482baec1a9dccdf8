/*
 * Holds the choices for the canvas and derives the sizes at which it is drawn. The canvas is
 * fitted into the stage first and the picture then into the canvas, so both follow a change of
 * stage, video or ratio without being set.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { colors } from '@/theme';
import { fitInside, hasSize, noSize, type Size } from '@/tools/common/geometry';
import { CANVAS_RATIOS, type CanvasRatio } from '@/tools/common/layouts/ratios';
import type { VideoTool } from '../common/VideoTool';
import type { CanvasLook } from './canvasJob';

export const ASPECT_RATIOS: readonly CanvasRatio[] = (
  ['original', '9:16', '16:9', '1:1', '4:3', '3:4', '5:8', '2:1', '2.35:1', '1.85:1'] as const
).map((id) => CANVAS_RATIOS[id]);

type Chooser = 'blur' | 'color' | 'eyedropper';

/** Aspect ratio and background of the canvas. */
export class CanvasSettings implements CanvasLook {
  ratio: CanvasRatio = CANVAS_RATIOS.original;
  blurValue = 0;
  backgroundColor: string = colors.black;
  /** Open control for choosing the background. */
  chooser?: Chooser = undefined;

  /**
   * The ratio is observed by reference, so it stays the very object from `CANVAS_RATIOS` instead
   * of an observable copy.
   */
  constructor(private readonly tool: Pick<VideoTool, 'preview' | 'frames'>) {
    makeAutoObservable<this, 'tool'>(
      this,
      { tool: false, ratio: observableRef },
      { autoBind: true },
    );
  }

  /** In points, like `pictureSize`. */
  get canvasSize(): Size {
    const { stageSize, videoSize } = this.tool.preview;
    if (!hasSize(videoSize)) return noSize;
    // A ratio without a size of its own falls back to the proportions of the video.
    return fitInside(stageSize, hasSize(this.ratio) ? this.ratio : videoSize);
  }

  get pictureSize(): Size {
    return fitInside(this.canvasSize, this.tool.preview.videoSize);
  }

  /** Frame of the strip that is closest to the current playback position. */
  get currentFrame(): string | undefined {
    const { currentTime, duration } = this.tool.preview;
    const frames = this.tool.frames?.list ?? [];
    // With 10 frames, 3 of 12 seconds give index 2. At the very end the index would be 10, so it
    // is limited to 9 below. An empty entry is replaced by the first frame, and an empty list
    // gives undefined.
    const index = duration > 0 ? Math.floor((currentTime / duration) * frames.length) : 0;
    return frames[Math.min(index, frames.length - 1)] || frames[0];
  }

  setRatio(ratio: CanvasRatio): void {
    this.ratio = ratio;
  }

  /**
   * The colour is kept, so it shows again once the blur returns to 0.
   */
  setBlur(value: number): void {
    this.blurValue = value;
  }

  /** The last choice wins, so a colour switches off the blur. */
  setColor(color: string): void {
    this.backgroundColor = color;
    this.blurValue = 0;
    // A pick ends the eyedropper, whereas any other chooser stays open for another try.
    if (this.chooser === 'eyedropper') this.closeChooser();
  }

  openChooser(chooser: Chooser): void {
    this.chooser = chooser;
    // Playback stops so that the frame under the magnifier does not change during the pick.
    if (chooser === 'eyedropper') this.tool.preview.pause();
  }

  closeChooser(): void {
    this.chooser = undefined;
  }
}
