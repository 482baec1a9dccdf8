import { makeAutoObservable, observableRef } from 'mobx';
import { moveItem } from '../reorder/places';

/** Makes the clip of a pick; gives none, or rejects, for one that cannot be used. */
type Load<Source, T> = (source: Source, index: number) => Promise<T | undefined>;

/** The inputs of a tool in their order, and the one that is selected. Clips are replaced, never changed. */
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

  /** -1 while the list is empty. */
  get selectedIndex(): number {
    return this.items.findIndex(({ id }) => id === this.selectedId);
  }

  get selected(): T | undefined {
    return this.items[this.selectedIndex];
  }

  get isLoading(): boolean {
    return this.loads > 0;
  }

  /** The first clip of an empty list is selected. */
  add(clips: readonly T[]): void {
    this.items = [...this.items, ...clips];
    this.selectedId ??= this.items[0]?.id;
  }

  /** Appends the picks in their order, whichever is read first, and behind earlier picks still being read. */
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

  /** By its id, for answers that come when the clip has moved or gone. */
  update(id: string, change: Partial<T>): void {
    this.items = this.items.map((clip) => (clip.id === id ? { ...clip, ...change } : clip));
  }

  /** A selected clip hands the selection to the next one, the last to the one before. */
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
