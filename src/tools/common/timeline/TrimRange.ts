import { makeAutoObservable } from 'mobx';
import { clamp } from '@/services/clamp';

/** A video or sound preview whose position can be changed. Times are in seconds. */
export interface Seekable {
  readonly duration: number;
  readonly currentTime: number;
  seek(seconds: number): void;
}

/** A range in milliseconds. */
export interface TimeRange {
  readonly startTime: number;
  readonly length: number;
}

/** In milliseconds. Positions that are closer than this count as the same. */
const FRAME = 40;

/** The part of a video or sound to keep. Playback is restricted to it. */
export class TrimRange implements TimeRange {
  /** All times here are in milliseconds. */
  startTime = 0;
  private chosenEnd?: number;

  constructor(
    private readonly media: Seekable,
    readonly minDuration = 1000,
  ) {
    makeAutoObservable<this, 'media'>(this, { media: false }, { autoBind: true });
  }

  /** The end of the media until the user changes it. */
  get endTime(): number {
    return this.chosenEnd ?? this.media.duration * 1000;
  }

  get length(): number {
    return this.endTime - this.startTime;
  }

  /** Why this range cannot be exported, or undefined if it can. */
  get validationError(): string | undefined {
    const { length, minDuration } = this;
    return length < minDuration ? `裁剪时长至少为${minDuration / 1000}秒` : undefined;
  }

  /** Props for a `TrimBar` that shows and changes this range. */
  get barProps() {
    const { startTime, endTime, minDuration, media } = this;
    return {
      startTime,
      endTime,
      minDuration,
      duration: media.duration * 1000,
      currentTime: media.currentTime * 1000,
      onTrimChange: this.change,
      onSeek: this.seek,
    };
  }

  /**
   * Keeps the playing position inside the range. At a cut, it moves along with that, so that the
   * preview shows the frame at the cut.
   */
  change(start: number, end: number): void {
    const time = this.media.currentTime * 1000;
    const isAtStart = time <= this.startTime + FRAME;
    const isAtEnd = !isAtStart && time >= this.endTime - FRAME;
    this.startTime = start;
    this.chosenEnd = end;
    const shown = isAtStart ? start : isAtEnd ? end : clamp(time, start, end);
    if (Math.abs(shown - time) > FRAME) this.seek(shown);
  }

  /** Avoids the very end of the media, where a player reports the end and the range restarts. */
  private seek(time: number): void {
    const last = this.media.duration * 1000 - FRAME / 2;
    this.media.seek(clamp(time, 0, last) / 1000);
  }

  /** Before playing: if the position is outside the range or at its end, moves it to the start. */
  enter(): void {
    const time = this.media.currentTime * 1000;
    if (time < this.startTime || time >= this.endTime - FRAME) this.restart();
  }

  /** Selects the whole duration again. */
  reset(): void {
    this.startTime = 0;
    this.chosenEnd = undefined;
  }

  /** Call on playback progress: loops the range. */
  follow({ currentTime }: { currentTime: number }): void {
    if (currentTime * 1000 >= this.endTime) this.restart();
  }

  restart(): void {
    this.media.seek(this.startTime / 1000);
  }
}
