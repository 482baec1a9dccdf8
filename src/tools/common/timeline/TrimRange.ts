import { makeAutoObservable } from 'mobx';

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
      onSeek: (time: number) => media.seek(time / 1000),
    };
  }

  change(start: number, end: number): void {
    this.startTime = start;
    this.chosenEnd = end;
    this.enter();
  }

  /** If the playing position is outside the range, moves it to the start. */
  enter(): void {
    const time = this.media.currentTime * 1000;
    if (time < this.startTime || time > this.endTime) this.restart();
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
