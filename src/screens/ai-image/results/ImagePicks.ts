/*
 * Tracks which images of a result are selected and saves them to the album. The selection holds
 * positions instead of URLs, so two equal URLs can be picked separately.
 */
import { makeAutoObservable } from 'mobx';
import { showToast } from '@/services/overlays';
import { saveAiImageUrisToAlbumDirect } from '@/tasks/saveAiImages';

/** The selected images of a result; initially all of them. */
export class ImagePicks {
  private positions: Set<number>;

  constructor(readonly urls: string[]) {
    this.positions = new Set(urls.keys());
    // `autoBind` lets the cards pass `has` and `toggle` as plain callbacks.
    makeAutoObservable(this, { urls: false }, { autoBind: true });
  }

  get picked(): string[] {
    return this.urls.filter((_, position) => this.has(position));
  }

  get hasAll(): boolean {
    return this.positions.size === this.urls.length;
  }

  has(position: number): boolean {
    return this.positions.has(position);
  }

  toggle(position: number): void {
    // `delete` returns false if the position was not selected, and only then is it added.
    if (!this.positions.delete(position)) this.positions.add(position);
  }

  toggleAll(): void {
    this.positions = new Set(this.hasAll ? [] : this.urls.keys());
  }

  save(saveEmptyHint: string): void {
    if (this.picked.length) void saveAiImageUrisToAlbumDirect(this.picked);
    else showToast(saveEmptyHint, { type: 'info' });
  }
}
