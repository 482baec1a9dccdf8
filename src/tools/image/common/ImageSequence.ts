import { makeAutoObservable } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { ToolVisit, type VisitOptions } from '@/tools/common/visit/ToolVisit';
import { addPictures, type Picture } from './pictures';

interface SequenceOptions<T> extends VisitOptions {
  imagePaths?: string[];
  /** Adds what the tool keeps of each picture. */
  complete(picture: Picture): T;
  /** Without a picture left, the album opens again. */
  needsPictures?: boolean;
}

/** A tool that shows pictures one after another: the pictures, and how they arrive. */
export class ImageSequence<T extends Picture> {
  /** Until the first pick. */
  needsInput: boolean;
  readonly pictures = new ClipList<T>();
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;

  constructor(private readonly options: SequenceOptions<T>) {
    this.visit = new ToolVisit(IMAGE, options);
    this.exporting = new ToolExport(this.visit);
    this.needsInput = !options.imagePaths?.length;
    makeAutoObservable<this, 'options'>(this, { options: false }, { autoBind: true });
  }

  get files(): InputFile[] {
    return this.pictures.items.map(({ file }) => file);
  }

  open(): Promise<void> {
    return this.needsInput ? this.visit.openPicker() : this.add(this.options.imagePaths ?? []);
  }

  pick(assets: MediaAsset[]): void {
    if (assets.length) void this.add(assets.map(({ uri }) => uri));
  }

  addMore(): void {
    void this.visit.openPicker(false);
  }

  remove(index: number): void {
    this.pictures.items[index]?.file.close();
    this.pictures.remove(index);
    this.startOverIfEmpty();
  }

  private async add(uris: readonly string[]): Promise<void> {
    this.needsInput = false;
    await addPictures(this.visit, this.pictures, uris, this.options.complete);
    this.startOverIfEmpty();
    // Probed while the user chooses, so that the export begins at once.
    for (const file of this.files) await file.describe();
  }

  private startOverIfEmpty(): void {
    if (!this.options.needsPictures || this.pictures.items.length) return;
    this.needsInput = true;
    void this.visit.openPicker();
  }
}
