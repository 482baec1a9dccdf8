import { makeAutoObservable, observableRef } from 'mobx';
import { cleanText } from '../common/typedText';
import type { Cue } from './subtitleJob';

const MAX_CUES = 100;
const MAX_CHARACTERS = 60;
const FIRST_SECONDS = 2;

interface Player {
  /** In seconds, like `currentTime`. */
  readonly duration: number;
  readonly currentTime: number;
}

/**
 * The subtitles of a video. Their times have the displayed precision of 0.1 s; otherwise, two that
 * look equal might overlap.
 */
export class Cues {
  /** Sorted by start time. */
  items: Cue[] = [];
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

  /**
   * Adds one that starts at the playhead, or fills the last seconds if the video has been played to
   * its end. Returns an error message if there are too many subtitles.
   */
  add(): string | undefined {
    if (this.items.length >= MAX_CUES) return `最多添加${MAX_CUES}条字幕`;
    const lastStart = Math.max(0, Math.round((this.end - FIRST_SECONDS) * 10) / 10);
    const start = this.time < this.end ? this.time : lastStart;
    const end = Math.min(this.end, start + FIRST_SECONDS);
    this.setItems([...this.items, { id: ++this.made, text: '', start, end }]);
  }

  write(id: number, text: string): void {
    this.change(id, { text: cleanText(text, MAX_CHARACTERS) });
  }

  /** Moves the start or the end to the playhead. */
  moveEdge(id: number, edge: 'start' | 'end'): void {
    this.change(id, { [edge]: this.time });
  }

  private change(id: number, fields: Partial<Cue>): void {
    this.setItems(this.items.map((cue) => (cue.id === id ? { ...cue, ...fields } : cue)));
  }

  remove(id: number): void {
    this.setItems(this.items.filter((cue) => cue.id !== id));
  }

  private setItems(items: Cue[]): void {
    this.items = [...items].sort((a, b) => a.start - b.start);
  }
}
