import { makeAutoObservable } from 'mobx';

/** A preview of a video or a sound; times in seconds. */
export interface Seekable {
  readonly duration: number;
  readonly currentTime: number;
  seek(seconds: number): void;
}

/** Milliseconds. */
export interface TimeRange {
  readonly startTime: number;
  readonly length: number;
}

/** The part of a video or a sound that is kept; what plays stays inside of it. */
export class TrimRange implements TimeRange {
  /** Milliseconds, like all times here. */
  startTime = 0;
  private chosenEnd?: number;

  constructor(
    private readonly media: Seekable,
    readonly minDuration = 1000,
  ) {
    makeAutoObservable<this, 'media'>(this, { media: false }, { autoBind: true });
  }

  /** That of the whole until the user moves it. */
  get endTime(): number {
    return this.chosenEnd ?? this.media.duration * 1000;
  }

  get length(): number {
    return this.endTime - this.startTime;
  }

  /** Why this range cannot be exported. */
  get validationError(): string | undefined {
    const { length, minDuration } = this;
    return length < minDuration ? `裁剪时长至少为${minDuration / 1000}秒` : undefined;
  }

  /** What a `TrimBar` needs to show and change this range. */
  get barProps() {
    const { startTime, endTime, minDuration, media } = this;
    return {
      ...{ startTime, endTime, minDuration },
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

  /** Brings a player that stands outside of the range to its start. */
  enter(): void {
    const time = this.media.currentTime * 1000;
    if (time < this.startTime || time > this.endTime) this.restart();
  }

  /** Keeps the whole again. */
  reset(): void {
    this.startTime = 0;
    this.chosenEnd = undefined;
  }

  /** Plays the range over and over. */
  follow({ currentTime }: { currentTime: number }): void {
    if (currentTime * 1000 >= this.endTime) this.restart();
  }

  restart(): void {
    this.media.seek(this.startTime / 1000);
  }
}
