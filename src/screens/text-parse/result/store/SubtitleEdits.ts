import { makeAutoObservable } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import type { TextParseLine } from '@/tasks';

export interface SubtitleEdit {
  task_id: string;
  index: number;
  text: string;
  /** What the server has shown or been sent for this subtitle: only these texts are replaced. */
  known: string[];
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'text-parse-subtitle-edits': SubtitleEdit[];
  }
}

const KEY = 'text-parse-subtitle-edits';
const placeOf = ({ task_id, index }: Pick<SubtitleEdit, 'task_id' | 'index'>) =>
  `${index} ${task_id}`;

/**
 * The user's edits of subtitles, stored until the server has them. The screen and exports show them
 * in place of the server's texts.
 */
export class SubtitleEdits {
  static readonly shared = single(() => new SubtitleEdits());

  private readonly edits = new Map<string, SubtitleEdit>();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    this.reload();
    onLifecycle('accountChanged', this.reload);
    onLifecycle('accountEntered', this.reload);
  }

  get waiting(): SubtitleEdit[] {
    return [...this.edits.values()];
  }

  find(task_id: string, index: number): SubtitleEdit | undefined {
    return this.edits.get(placeOf({ task_id, index }));
  }

  textOf(task_id: string, index: number, { text = '' }: TextParseLine): string {
    const edit = this.find(task_id, index);
    return edit?.known.includes(text) ? edit.text : text;
  }

  type(task_id: string, index: number, { text: shown = '' }: TextParseLine, text: string): void {
    const { known = [] } = this.find(task_id, index) ?? {};
    this.keep({ task_id, index, text, known: known.includes(shown) ? known : [...known, shown] });
  }

  /** From now on, the server may show this text as well. The user may have typed on meanwhile. */
  know(edit: SubtitleEdit, text: string): void {
    const latest = this.edits.get(placeOf(edit)) ?? edit;
    this.keep({ ...latest, known: [...latest.known, text] });
  }

  /** Drops the edit, but not what the user has typed since. */
  drop(edit: SubtitleEdit): void {
    if (this.edits.get(placeOf(edit))?.text !== edit.text) return;
    this.edits.delete(placeOf(edit));
    this.store();
  }

  private keep(edit: SubtitleEdit): void {
    this.edits.set(placeOf(edit), edit);
    this.store();
  }

  private store(): void {
    setStorage(KEY, this.waiting);
  }

  private reload(): void {
    this.edits.clear();
    for (const edit of getStorage(KEY) ?? []) this.edits.set(placeOf(edit), edit);
  }
}
