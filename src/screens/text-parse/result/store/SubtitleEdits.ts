import { makeAutoObservable } from 'mobx';
import type { TextParseLine } from '@/tasks';

/** Edits of subtitles that the server has not saved. Exports contain them, as the screen does. */
export class SubtitleEdits {
  /** By the subtitle's index, with the text that each one replaces. */
  private readonly drafts = new Map<number, { over: string; text: string }>();

  constructor() {
    makeAutoObservable(this);
  }

  textOf(index: number, { text = '' }: TextParseLine): string {
    const draft = this.drafts.get(index);
    return draft?.over === text ? draft.text : text;
  }

  appliedTo(lines: TextParseLine[]): TextParseLine[] {
    return lines.map((line, index) => ({ ...line, text: this.textOf(index, line) }));
  }

  set(index: number, { text: over = '' }: TextParseLine, text: string): void {
    this.drafts.set(index, { over, text });
  }

  drop(index: number): void {
    this.drafts.delete(index);
  }
}
