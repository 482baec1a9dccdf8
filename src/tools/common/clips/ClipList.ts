import { makeAutoObservable, observableRef } from 'mobx';
import { moveItem } from '../reorder/places';

/** Loads a clip from a picked file; returns undefined, or rejects, if it cannot be used. */
type Load<Source, T> = (source: Source, index: number) => Promise<T | undefined>;

/**
 * A tool's ordered list of clips and the selected one. Clips are immutable: changes replace them.
 */
export class ClipList<T extends { id: string }> {
  items: readonly T[] = [];
  private selectedId?: string;
  private loads = 0;
  private lastLoad: Promise<unknown> = Promise.resolve();

  constructor() {
    makeAutoObservable<this, 'lastLoad'>(
      this,
      { items: observableRef, lastLoad: false },
      { autoBind: true },
    );
  }

  /** Index of the selected clip; -1 if the list is empty. */
  get selectedIndex(): number {
    return this.items.findIndex(({ id }) => id === this.selectedId);
  }

  get selected(): T | undefined {
    return this.items[this.selectedIndex];
  }

  get isLoading(): boolean {
    return this.loads > 0;
  }

  /** Appends clips. In an empty list, the first one becomes selected. */
  add(clips: readonly T[]): void {
    this.items = [...this.items, ...clips];
    this.selectedId ??= this.items[0]?.id;
  }

  /**
   * Loads picked files in parallel and appends them in the picked order, after the clips of earlier
   * calls.
   */
  load<Source>(sources: readonly Source[], load: Load<Source, T>) {
    this.loads++;
    const reading = Promise.allSettled(sources.map(async (source, index) => load(source, index)));
    const loaded = Promise.all([reading, this.lastLoad]).then(([results]) => {
      const added = results.flatMap((result) =>
        result.status === 'fulfilled' && result.value ? [result.value] : [],
      );
      this.finishLoad(added);
      return { added, skipped: sources.length - added.length };
    });
    this.lastLoad = loaded;
    return loaded;
  }

  select(index: number): void {
    this.selectedId = this.items[index]?.id ?? this.selectedId;
  }

  /** Updates a clip by id, for async results that arrive after it was moved or removed. */
  update(id: string, change: Partial<T>): void {
    this.items = this.items.map((clip) => (clip.id === id ? { ...clip, ...change } : clip));
  }

  /**
   * Removes a clip. If it was selected, the next one becomes selected, or the last one if there is
   * no next.
   */
  remove(index: number): void {
    const wasSelected = index === this.selectedIndex;
    this.items = this.items.filter((_, place) => place !== index);
    if (wasSelected) this.selectedId = (this.items[index] ?? this.items.at(-1))?.id;
  }

  move(from: number, to: number): void {
    this.items = moveItem(this.items, from, to);
  }

  private finishLoad(clips: readonly T[]): void {
    this.add(clips);
    this.loads--;
  }
}
