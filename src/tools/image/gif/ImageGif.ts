/*
 * Holds the settings of a GIF and plays its preview by moving the selection of the tool's picture
 * list on a timer. The selection lives in that list, so the views that read it follow along.
 * `export` stops the preview and hands the settings to `gifJob`.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { type GifResolution, resolutionFor } from '@/tools/common/gif/resolutions';
import type { ImageListTool } from '../common/ImageListTool';
import { gifJob } from './gifJob';

/** In seconds. */
export const FRAME_INTERVAL = { min: 0.1, max: 3, default: 0.5, step: 0.1 };

/** Settings of a GIF, and the preview that plays its pictures. */
export class ImageGif {
  /**
   * Undefined until the user chooses one. Until then, `resolution` follows the width of the first
   * picture.
   */
  private chosenResolution?: GifResolution = undefined;
  /** Seconds per picture. */
  frameInterval = FRAME_INTERVAL.default;
  /**
   * Observable, because `isPlaying` is derived from it.
   */
  private timer?: ReturnType<typeof setInterval> = undefined;

  constructor(private readonly tool: ImageListTool) {
    // `autoBind` allows methods such as `pause` to be passed on as bare callbacks, as the next
    // statement does.
    makeAutoObservable<this, 'timer' | 'chosenResolution'>(
      this,
      { chosenResolution: observableRef, timer: observableRef },
      { autoBind: true },
    );
    // Otherwise the interval would go on after the visit has ended.
    tool.visit.onClose(this.pause);
  }

  get isPlaying(): boolean {
    return this.timer !== undefined;
  }

  get resolution(): GifResolution {
    return this.chosenResolution ?? resolutionFor(this.tool.pictures.items[0]?.size.width ?? 0);
  }

  /** In seconds. */
  get duration(): number {
    return this.tool.pictures.items.length * this.frameInterval;
  }

  setResolution(resolution: GifResolution): void {
    this.chosenResolution = resolution;
  }

  setFrameInterval(seconds: number): void {
    this.frameInterval = seconds;
    // A running interval keeps its old delay, so it has to be started anew.
    if (this.isPlaying) this.play();
  }

  play(): void {
    const { pictures } = this.tool;
    // Reads the list on each tick, so added or removed pictures count at once. With five pictures,
    // index 4 is followed by (4 + 1) % 5 = 0.
    const advance = () => pictures.select((pictures.selectedIndex + 1) % pictures.items.length);
    // Ensures that at most one timer runs.
    this.pause();
    this.timer = setInterval(advance, this.frameInterval * 1000);
  }

  pause(): void {
    // Clearing an undefined timer does nothing, so pausing twice is harmless.
    clearInterval(this.timer);
    this.timer = undefined;
  }

  select(index: number): void {
    this.pause();
    this.tool.pictures.select(index);
  }

  async export(): Promise<void> {
    const { pictures, exporting, visit, files } = this.tool;
    const [first, second] = pictures.items;
    if (!first || !second) return visit.toast('至少需要2张图片');
    this.pause();
    const { resolution, frameInterval } = this;
    await exporting.run(
      gifJob({ width: resolution.width, firstSize: first.size, frameInterval }),
      files,
    );
  }
}
