import { makeAutoObservable } from 'mobx';

const MAX_ENTRIES = 20;

/** A text with undo, but without redo. */
export class EditHistory {
  private entries: string[];

  constructor(public text: string) {
    this.entries = [text];
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get canUndo(): boolean {
    return this.entries.length > 1 || this.text !== this.entries[0];
  }

  type(text: string): void {
    this.text = text;
  }

  saveHistory(): void {
    if (this.text === this.entries.at(-1)) return;
    this.entries = [...this.entries, this.text].slice(-MAX_ENTRIES);
  }

  /** Replaces the text as a separate undo step. Returns whether it has changed. */
  replace(text: string): boolean {
    if (text === this.text) return false;
    this.saveHistory();
    this.text = text;
    this.saveHistory();
    return true;
  }

  handleUndo(): void {
    this.saveHistory();
    if (this.entries.length > 1) this.entries.pop();
    this.text = this.entries.at(-1)!;
  }
}
