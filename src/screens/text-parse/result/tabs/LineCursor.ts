import { computed, makeAutoObservable } from 'mobx';
import { createRef } from 'react';
import { showToast } from '@/services/overlays';
import type { TextParseLine } from '@/tasks';
import type { PlayerHandle } from '../player/AudioPlayer';
import { TextParseResultController } from '../store/TextParseResultController';

/** Which of a tab's timed lines is lit, and which one is being edited. */
export class LineCursor {
  editingIndex = -1;
  readonly player = createRef<PlayerHandle>();
  /** What was typed and is not saved, with the text that it was typed over. Rows come and go as the list scrolls. */
  private readonly drafts = new Map<number, { over: string; text: string }>();

  constructor(
    private readonly lines: () => readonly TextParseLine[],
    public activeIndex: number,
  ) {
    makeAutoObservable<this, 'lines'>(this, { lines: false, player: false }, { autoBind: true });
  }

  /** Computed, so that only the two rows concerned are drawn again. */
  isActive(index: number): boolean {
    return computed(() => this.activeIndex === index).get();
  }

  isEditing(index: number): boolean {
    return computed(() => this.editingIndex === index).get();
  }

  textOf(index: number, { text = '' }: TextParseLine): string {
    const draft = this.drafts.get(index);
    return draft?.over === text ? draft.text : text;
  }

  /** In a gap the last line stays lit. */
  follow(seconds: number): void {
    if (this.editingIndex >= 0) return;
    // Players land a hair before the place that they were sent to.
    const ms = Math.ceil(seconds * 1000);
    const index = this.lines().findIndex(
      ({ start_time = 0, end_time }) => start_time <= ms && ms < end_time,
    );
    if (index >= 0) this.activeIndex = index;
  }

  choose(index: number): void {
    if (index !== this.editingIndex) void this.finishEditing(this.editingIndex);
    this.activeIndex = index;
    const seconds = (this.lines()[index]?.start_time ?? 0) / 1000;
    // The highlight is drawn first.
    setTimeout(() => this.player.current?.seek(seconds));
  }

  edit(index: number): void {
    this.choose(index);
    this.editingIndex = index;
  }

  type(index: number, text: string): void {
    this.drafts.set(index, { over: this.lines()[index]?.text ?? '', text });
  }

  /** When saving fails the typed text stays, for another try. */
  async finishEditing(index: number): Promise<void> {
    if (this.editingIndex !== index) return;
    this.editingIndex = -1;
    const line = this.lines()[index];
    if (!line) return;
    const text = this.textOf(index, line);
    const { saveSubtitle } = TextParseResultController.shared();
    if (!text.trim()) showToast('字幕内容不能为空');
    else if (text !== line.text && !(await saveSubtitle(index, text))) return;
    this.dropDraft(index);
  }

  private dropDraft(index: number): void {
    this.drafts.delete(index);
  }
}
