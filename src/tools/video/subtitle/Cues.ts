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

/** Until the user sets its end, a subtitle lasts `length` seconds, or less if the next one begins. */
interface TimedCue extends Cue {
  length: number;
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
    return this.written.find(this.isAtPlayhead);
  }

  private isAtPlayhead({ start, end }: Cue): boolean {
    const { currentTime } = this.player;
    return currentTime >= start && (currentTime < end || end === this.end);
  }

  /** The time without subtitles at the playhead, or else the next one, or else the last one. */
  private get gap() {
    const gaps: { from: number; to: number }[] = [];
    let from = 0;
    for (const { start, end } of [...this.items, { start: this.end, end: this.end }]) {
      if (start - from >= Math.min(LEAST_SECONDS, this.end)) gaps.push({ from, to: start });
      from = Math.max(from, end);
    }
    return gaps.find(({ to }) => this.time < to) ?? gaps.at(-1);
  }

  /**
   * Adds one that starts at the playhead, or in the next gap if there is one already. At the end of a
   * gap, it fills the last seconds. Returns an error message if there is no room.
   */
  add(): string | undefined {
    const { gap, time } = this;
    if (this.items.length >= MAX_CUES) return `最多添加${MAX_CUES}条字幕`;
    if (!gap) return '没有空余时间，请先缩短或删除其他字幕';
    const latest = gap.to - time < LEAST_SECONDS ? toTenths(gap.to - FIRST_SECONDS) : time;
    const start = Math.max(gap.from, latest);
    const end = Math.min(gap.to, toTenths(start + FIRST_SECONDS));
    const cue = { id: ++this.made, text: '', start, end, length: FIRST_SECONDS };
    this.setItems([...this.items, cue]);
    if (!this.isAtPlayhead(cue)) this.player.seek(start);
  }

  write(id: number, text: string): void {
    this.change(id, { text: cleanText(text, MAX_CHARACTERS) });
  }

  /** Moves the start or the end to the playhead. */
  moveEdge(id: number, edge: 'start' | 'end'): void {
    const cue = this.items.find((item) => item.id === id);
    if (!cue) return;
    this.change(
      id,
      edge === 'end' ? { end: this.time, isEndSet: true } : this.startAtPlayhead(cue),
    );
  }

  /** Takes the end along, unless the user has set it to a later time. */
  private startAtPlayhead({ start, end, length, isEndSet }: TimedCue): Partial<TimedCue> {
    const { time } = this;
    if (isEndSet && time < end) return { start: time };
    const kept = isEndSet && end > start ? end - start : length;
    const lastStart = Math.max(0, toTenths(this.end - kept));
    return { start: time < this.end ? time : lastStart, length: kept, isEndSet: false };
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
      const end = Math.min(toTenths(cue.start + cue.length), next?.start ?? this.end);
      return end === cue.end ? cue : { ...cue, end };
    });
  }
}
