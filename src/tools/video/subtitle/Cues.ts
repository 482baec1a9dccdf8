import { makeAutoObservable, observableRef } from 'mobx';
import { cleanText } from '../common/typedText';
import type { Cue } from './subtitleJob';

const MAX_CUES = 100;
const MAX_CHARACTERS = 60;
const FIRST_SECONDS = 2;
/** No subtitle gets shorter than this by itself, because nobody could read it. */
const LEAST_SECONDS = 0.5;

interface Player {
  /** In seconds, like `currentTime`. */
  readonly duration: number;
  readonly currentTime: number;
  seek(seconds: number): void;
}

/** Until the user sets its end, a subtitle lasts two seconds, or less if the next one begins. */
interface TimedCue extends Cue {
  isEndSet?: boolean;
}

const toTenths = (seconds: number) => Math.round(seconds * 10) / 10;

/**
 * The subtitles of a video. Their times have the displayed precision of 0.1 s; otherwise, two that
 * look equal might overlap.
 */
export class Cues {
  /** Sorted by start time. */
  items: TimedCue[] = [];
  private made = 0;

  constructor(private readonly player: Player) {
    makeAutoObservable<this, 'player'>(
      this,
      { items: observableRef, player: false },
      { autoBind: true },
    );
  }

  /** The video's end, rounded up so that the last frame can have a subtitle. */
  private get end(): number {
    return Math.ceil(this.player.duration * 10) / 10;
  }

  /** The playhead's time, rounded down so that a subtitle that starts there is visible at once. */
  private get time(): number {
    const { currentTime, duration } = this.player;
    return currentTime < duration ? Math.floor(currentTime * 10) / 10 : this.end;
  }

  /** Subtitles with text, which are exported. */
  get written(): Cue[] {
    return this.items.filter(({ text }) => text.trim());
  }

  get validationError(): string | undefined {
    const { written } = this;
    if (!written.length) return '请先添加字幕';
    if (written.some(({ start, end }) => end <= start)) return '结束时间须晚于开始时间';
    const overlaps = written.slice(1).some(({ start }, before) => start < written[before]!.end);
    return overlaps ? '字幕时间不能重叠' : undefined;
  }

  /** The subtitle at the playhead. At the end of the video, the player shows the last frame. */
  get current(): Cue | undefined {
    const { currentTime } = this.player;
    return this.written.find(
      ({ start, end }) => currentTime >= start && (currentTime < end || end === this.end),
    );
  }

  private firstFreeTime(from: number): number {
    return this.items.reduce(
      (time, { start, end }) => (start < time + LEAST_SECONDS ? Math.max(time, end) : time),
      from,
    );
  }

  /**
   * Adds one at the playhead, or behind those that are there, and moves the playhead to its start. If
   * no time is left there, the last seconds and the beginning are tried. Returns an error message if
   * there is no room.
   */
  add(): string | undefined {
    if (this.items.length >= MAX_CUES) return `最多添加${MAX_CUES}条字幕`;
    const lastStart = Math.max(0, toTenths(this.end - FIRST_SECONDS));
    const latest = Math.max(0, this.end - LEAST_SECONDS);
    const start = [this.time, lastStart, 0].map(this.firstFreeTime).find((time) => time <= latest);
    if (start === undefined) return '没有空余时间，请先缩短或删除其他字幕';
    this.setItems([...this.items, { id: ++this.made, text: '', start, end: start }]);
    if (start !== this.time) this.player.seek(start);
  }

  write(id: number, text: string): void {
    this.change(id, { text: cleanText(text, MAX_CHARACTERS) });
  }

  /** Moves the start or the end to the playhead. A start that passes the end takes it along. */
  moveEdge(id: number, edge: 'start' | 'end'): void {
    const { time } = this;
    const { start, end, isEndSet } = this.items.find((cue) => cue.id === id)!;
    const newEnd = time < end ? end : Math.min(this.end, toTenths(time + end - start));
    this.change(
      id,
      edge === 'end'
        ? { end: time, isEndSet: true }
        : { start: time, end: newEnd, isEndSet: isEndSet && newEnd > time },
    );
  }

  private change(id: number, fields: Partial<TimedCue>): void {
    this.setItems(this.items.map((cue) => (cue.id === id ? { ...cue, ...fields } : cue)));
  }

  remove(id: number): void {
    this.setItems(this.items.filter((cue) => cue.id !== id));
  }

  private setItems(items: TimedCue[]): void {
    const sorted = [...items].sort((a, b) => a.start - b.start);
    this.items = sorted.map((cue) => {
      if (cue.isEndSet) return cue;
      const next = sorted.find(
        ({ start, text }) => start - cue.start >= LEAST_SECONDS && text.trim(),
      );
      const end = Math.min(toTenths(cue.start + FIRST_SECONDS), next?.start ?? this.end);
      return end === cue.end ? cue : { ...cue, end };
    });
  }
}
