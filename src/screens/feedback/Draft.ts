import { makeAutoObservable, observableRef } from 'mobx';
import { uploadFile } from '@/services/uploads';

export const MAX_IMAGES = 4;

/** A message being written: a new feedback or a reply. */
export class Draft {
  text = '';
  /** Local URIs. */
  images: readonly string[] = [];

  constructor() {
    makeAutoObservable(this, { images: observableRef }, { autoBind: true });
  }

  get isEmpty(): boolean {
    return !this.text.trim() && !this.images.length;
  }

  get freeSlots(): number {
    return MAX_IMAGES - this.images.length;
  }

  setText(text: string): void {
    this.text = text;
  }

  addImage(uri: string): void {
    if (this.freeSlots) this.images = [...this.images, uri];
  }

  removeImage(index: number): void {
    this.images = this.images.filter((_, at) => at !== index);
  }

  /** Removes what was sent, and keeps what the user has added during the upload. */
  removeSent({ text, images }: Pick<Draft, 'text' | 'images'>): void {
    if (this.text.startsWith(text)) this.text = this.text.slice(text.length);
    this.images = this.images.filter((uri) => !images.includes(uri));
  }

  clear(): void {
    this.text = '';
    this.images = [];
  }
}

/** Uploads one at a time. The server expects null if there are no pictures. */
export async function uploadImages(uris: readonly string[]): Promise<string[] | null> {
  const urls: string[] = [];
  for (const filePath of uris) urls.push((await uploadFile({ filePath, scene: 'feedback' })).url);
  return urls.length ? urls : null;
}
