import { makeAutoObservable } from 'mobx';
import { clamp } from '@/services/clamp';
import { type Seekable, TrimRange } from '@/tools/common/timeline/TrimRange';

/** In milliseconds, like all times in this file. */
export const LIVE_PHOTO_DURATION = { min: 1000, max: 3000, default: 1500 };

export const COVER_POSITION_OPTIONS = [
  { id: 'start', label: '开始' },
  { id: 'middle', label: '中间' },
  { id: 'end', label: '结束' },
  { id: 'custom', label: '自定义' },
] as const;

type CoverPosition = (typeof COVER_POSITION_OPTIONS)[number]['id'];

const calculateCoverTime = (position: CoverPosition, start: number, end: number, custom: number) =>
  ({ start, middle: (start + end) / 2, end, custom: clamp(custom, start, end) })[position];

export interface Marks {
  start: number;
  end: number;
  playhead: number;
  cover: number;
}

/**
 * Returns the allowed position for a mark that is dragged to a time. The other marks don't move.
 */
export function boundMark(
  mark: keyof Marks,
  time: number,
  { start, end }: Marks,
  duration: number,
): number {
  const { min, max } = LIVE_PHOTO_DURATION;
  if (mark === 'start') return Math.max(0, clamp(time, end - max, end - min));
  if (mark === 'end') return Math.min(duration, clamp(time, start + min, start + max));
  return clamp(time, start, end);
}

/** The few seconds of a live photo, and the frame that is its cover. */
export class LivePhoto {
  readonly range: TrimRange;
  coverPosition: CoverPosition = 'middle';
  private customTime = 0;

  constructor(private readonly media: Seekable) {
    this.range = new TrimRange(media);
    makeAutoObservable<this, 'media'>(this, { media: false }, { autoBind: true });
  }

  get duration(): number {
    return this.media.duration * 1000;
  }

  get coverTime(): number {
    const { startTime, endTime } = this.range;
    return calculateCoverTime(this.coverPosition, startTime, endTime, this.customTime);
  }

  get marks(): Marks {
    const { startTime: start, endTime: end } = this.range;
    return { start, end, playhead: this.media.currentTime * 1000, cover: this.coverTime };
  }

  /** To be called when the video's duration is known. */
  begin(): void {
    this.setLength(LIVE_PHOTO_DURATION.default);
    this.customTime = this.range.endTime / 2;
  }

  setLength(length: number): void {
    const { startTime } = this.range;
    this.range.change(startTime, Math.min(startTime + length, this.duration));
  }

  setCoverPosition(position: CoverPosition): void {
    this.coverPosition = position;
  }

  setCustomTime(time: number): void {
    this.coverPosition = 'custom';
    this.customTime = time;
  }

  /** Applies the position at which a mark was released. */
  drop(mark: keyof Marks, time: number): void {
    const { startTime, endTime, change } = this.range;
    if (mark === 'start') change(time, endTime);
    else if (mark === 'end') change(startTime, time);
    else this.media.seek(time / 1000);
    if (mark === 'cover') this.setCustomTime(time);
  }
}
