import { makeAutoObservable, observableRef } from 'mobx';
import type { ImageSequence } from '../common/ImageSequence';
import type { Picture } from '../common/pictures';
import { DEFAULT_ASPECT_RATIO, DEFAULT_QUALITY, DEFAULT_TRANSITION } from './choices';
import { Music } from './music/Music';
import { calculateResolution, lengthOf, slideshowJob, type Timing } from './slideshowJob';

export interface Slide extends Picture {
  /** Seconds. */
  duration: number;
}

export const toSlide = (picture: Picture): Slide => ({ ...picture, duration: 2 });

/** What a video of pictures is to be like. */
export class Slideshow {
  settings = {
    aspectRatio: DEFAULT_ASPECT_RATIO,
    quality: DEFAULT_QUALITY,
    transition: DEFAULT_TRANSITION,
    /** Seconds. */
    transitionDuration: 0.5,
  };
  readonly music: Music;

  constructor(private readonly tool: ImageSequence<Slide>) {
    this.music = new Music(tool.visit);
    makeAutoObservable(this, { settings: observableRef }, { autoBind: true });
  }

  private get timing(): Timing {
    const { transition, transitionDuration: duration } = this.settings;
    const filter = transition.ffmpegFilter;
    return {
      durations: this.tool.pictures.items.map((slide) => slide.duration),
      transition: filter ? { filter, duration } : undefined,
    };
  }

  /** Seconds. */
  get length(): number {
    return lengthOf(this.timing);
  }

  /** What the user has chosen would be missing from a video made now. */
  get isPreparing(): boolean {
    return this.music.extracting || this.tool.pictures.isLoading;
  }

  change(settings: Partial<Slideshow['settings']>): void {
    this.settings = { ...this.settings, ...settings };
  }

  /** Of the selected picture. */
  setDuration(duration: number): void {
    const { pictures } = this.tool;
    if (pictures.selected) pictures.update(pictures.selected.id, { duration });
  }

  async export(): Promise<void> {
    const { pictures, exporting, visit, files } = this.tool;
    const first = pictures.items[0]?.size;
    if (!first) return visit.toast('请先添加图片');
    const { aspectRatio, quality } = this.settings;
    const { source, range, volume, preview } = this.music;
    preview.pause();
    const size = calculateResolution(
      aspectRatio.ratio ?? first.width / first.height,
      quality.baseHeight,
    );
    const job = slideshowJob({ ...this.timing, size, music: source && { range, volume } });
    await exporting.run(job, source ? [...files, source.file] : files);
  }
}
