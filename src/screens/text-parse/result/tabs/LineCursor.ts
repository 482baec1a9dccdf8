import { computed, makeAutoObservable } from 'mobx';
import { createRef } from 'react';
import type { TextParseLine } from '@/tasks';
import type { PlayerHandle } from '../player/AudioPlayer';
import { TextParseResultController } from '../store/TextParseResultController';

/** Tracks which timed line of a tab is highlighted, and which one is being edited. */
export class LineCursor {
  editingIndex = -1;
  readonly player = createRef<PlayerHandle>();

  constructor(
    private readonly lines: () => readonly TextParseLine[],
    public activeIndex: number,
  ) {
    makeAutoObservable<this, 'lines'>(this, { lines: false, player: false }, { autoBind: true });
  }

  /** Computed, so that only the two affected rows render. */
  isActive(index: number): boolean {
    return computed(() => this.activeIndex === index).get();
  }

  isEditing(index: number): boolean {
    return computed(() => this.editingIndex === index).get();
  }

  /** Between two lines, the previous one stays highlighted. */
  follow(seconds: number): void {
    if (this.editingIndex >= 0) return;
    // After seeking, players report a position slightly before the target.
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
    // Renders the highlight before seeking.
    setTimeout(() => this.player.current?.seek(seconds));
  }

  edit(index: number): void {
    this.choose(index);
    this.editingIndex = index;
  }

  type(index: number, text: string): void {
    const line = this.lines()[index];
    if (line) TextParseResultController.shared().typeSubtitle(index, line, text);
  }

  async finishEditing(index: number): Promise<void> {
    if (this.editingIndex !== index) return;
    this.editingIndex = -1;
    const line = this.lines()[index];
    if (line) await TextParseResultController.shared().saveSubtitle(index, line);
  }
}
