import { makeAutoObservable, observableRef } from 'mobx';
import { cleanText } from '../common/typedText';
import type { Cue } from './subtitleJob';

const MAX_CUES = 100;
const MAX_CHARACTERS = 60;
const FIRST_SECONDS = 2;

/** Rounds times to the displayed precision. Otherwise two that look equal might overlap. */
const inTenths = ({ start, end, ...cue }: Cue): Cue => ({
  ...cue,
  start: Math.round(start * 10) / 10,
  end: Math.round(end * 10) / 10,
});

export class Cues {
  /** Sorted by start time. */
  items: Cue[] = [];
  private made = 0;

  constructor() {
    makeAutoObservable(this, { items: observableRef }, { autoBind: true });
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

  at(time: number): Cue | undefined {
    return this.written.find(({ start, end }) => time >= start && time < end);
  }

  /** Returns an error message if there are too many subtitles. */
  add(start: number, duration: number): string | undefined {
    if (this.items.length >= MAX_CUES) return `最多添加${MAX_CUES}条字幕`;
    const end = Math.min(duration, start + FIRST_SECONDS);
    this.setItems([...this.items, { id: ++this.made, text: '', start, end }]);
  }

  change(id: number, fields: Partial<Cue>): void {
    const changed = (cue: Cue) => ({
      ...cue,
      ...fields,
      text: cleanText(fields.text ?? cue.text, MAX_CHARACTERS),
    });
    this.setItems(this.items.map((cue) => (cue.id === id ? changed(cue) : cue)));
  }

  remove(id: number): void {
    this.setItems(this.items.filter((cue) => cue.id !== id));
  }

  private setItems(items: Cue[]): void {
    this.items = items.map(inTenths).sort((a, b) => a.start - b.start);
  }
}
