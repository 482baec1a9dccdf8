/*
 * Holds what the user sets for a slideshow and turns it into an export job. Pictures stay in the
 * tool and the sound in `Music`; this class adds durations per picture and the common settings.
 * The expected length and the job both come from the same `timing`, so the two cannot drift apart.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import type { ImageListTool, Picture } from '../common/ImageListTool';
import {
  DEFAULT_ASPECT_RATIO,
  DEFAULT_QUALITY,
  DEFAULT_TRANSITION,
  FRAME_DURATION,
  TRANSITION_DURATION,
} from './choices';
import { Music } from './music/Music';
import { calculateResolution, lengthOf, slideshowJob, type Timing } from './slideshowJob';

/** Settings for a video made from pictures. */
export class Slideshow {
  /**
   * Observed by reference only: replace the object through `change`, as assigning to one of its
   * fields would not update the screen.
   */
  settings = {
    selectedAspectRatio: DEFAULT_ASPECT_RATIO,
    selectedQuality: DEFAULT_QUALITY,
    selectedTransition: DEFAULT_TRANSITION,
    /** In seconds. */
    transitionDuration: TRANSITION_DURATION.default,
  };
  readonly music: Music;
  /** Durations in seconds that the user has changed, keyed by picture. */
  private readonly imageDurations = new Map<string, number>();

  constructor(private readonly tool: ImageListTool) {
    this.music = new Music(tool.visit);
    // Binding lets `export`, `change` and `durationOf` be passed around as bare functions.
    makeAutoObservable(this, { settings: observableRef }, { autoBind: true });
  }

  private get timing(): Timing {
    const { selectedTransition, transitionDuration: duration } = this.settings;
    // A cut has no filter, so the transition is left out although its duration stays in the
    // settings.
    const filter = selectedTransition.ffmpegFilter;
    return {
      durations: this.tool.pictures.items.map(this.durationOf),
      transition: filter ? { filter, duration } : undefined,
    };
  }

  /** In seconds. */
  get videoDuration(): number {
    return lengthOf(this.timing);
  }

  /** Whether pictures or music are still loading, which an export would miss. */
  get isPreparing(): boolean {
    return this.music.extracting || this.tool.pictures.isLoading;
  }

  change(settings: Partial<Slideshow['settings']>): void {
    this.settings = { ...this.settings, ...settings };
  }

  durationOf({ id }: Picture): number {
    return this.imageDurations.get(id) ?? FRAME_DURATION.default;
  }

  /** Sets the duration of the selected picture. */
  setDuration(duration: number): void {
    const { selected } = this.tool.pictures;
    if (selected) this.imageDurations.set(selected.id, duration);
  }

  async export(): Promise<void> {
    const { pictures, exporting, visit, files } = this.tool;
    const firstImageSize = pictures.items[0]?.size;
    if (!firstImageSize) return visit.toast('请先添加图片');
    const { selectedAspectRatio, selectedQuality } = this.settings;
    const { audioSource, range, volume, preview } = this.music;
    preview.pause();
    // The automatic option has no ratio, so a first picture of 4000 by 3000 gives 1.33.
    const size = calculateResolution(
      selectedAspectRatio.ratio ?? firstImageSize.width / firstImageSize.height,
      selectedQuality.baseHeight,
    );
    const job = slideshowJob({ ...this.timing, size, music: audioSource && { range, volume } });
    // The sound goes after the pictures, which keeps each picture's index in the inputs.
    await exporting.run(job, audioSource ? [...files, audioSource.file] : files);
  }
}
