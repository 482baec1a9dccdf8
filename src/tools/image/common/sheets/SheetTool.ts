import { makeAutoObservable, observableRef } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { addPictures, type Picture } from '../pictures';

/** Long enough to read why the tool closes. */
const LEAVE_AFTER_MS = 1500;

/** A tool that lays pictures out on sheets: how they arrive, and the export. */
export class SheetTool {
  readonly pictures = new ClipList<Picture>();
  readonly visit = new ToolVisit(IMAGE, { permission: askForAlbum(LEAVE_AFTER_MS) });
  readonly exporting = new ToolExport(this.visit);
  /** Until the first pictures are measured. */
  needsInput = true;
  /** While the album is open for one picture that does not join the list. */
  private receiver: ((picture: Picture) => void) | null = null;

  constructor(
    private readonly paths: string[] = [],
    private readonly most = 1,
  ) {
    makeAutoObservable<this, 'receiver'>(this, { receiver: observableRef }, { autoBind: true });
  }

  get room(): number {
    return this.most - this.pictures.items.length;
  }

  get picker() {
    const isSingle = this.most === 1 || !!this.receiver;
    return {
      assetType: 'Photos',
      selectionMode: isSingle ? 'single' : 'multiple',
      minSelectCount: !isSingle && this.needsInput ? 2 : 0,
      maxSelectCount: isSingle ? 1 : this.room,
    } as const;
  }

  open(): Promise<void> {
    return this.paths.length ? this.add(this.paths) : this.visit.openPicker();
  }

  /** With a receiver it picks one picture for it, else more for the list. */
  pickMore(receiver?: (picture: Picture) => void): void {
    this.receiver = receiver ?? null;
    void this.visit.openPicker(false);
  }

  async pick(assets: MediaAsset[]): Promise<void> {
    const { receiver } = this;
    const uris = assets.map(({ uri }) => uri);
    if (!receiver) return this.add(uris);
    const picked = new ClipList<Picture>();
    await addPictures(this.visit, picked, uris, (picture) => picture);
    if (picked.selected) receiver(picked.selected);
  }

  remove(index: number): void {
    this.pictures.items[index]?.file.close();
    this.pictures.remove(index);
  }

  /** The job's layers count in `pictures`. */
  export(job: ExportJob, pictures: readonly Picture[], objection?: string): void {
    const files = pictures.map(({ file }) => file);
    void this.exporting.run(job, files, objection);
  }

  private async add(uris: string[]): Promise<void> {
    await addPictures(this.visit, this.pictures, uris.slice(0, this.room), (picture) => picture);
    if (this.pictures.items.length) this.show();
    else if (this.needsInput) this.visit.leave(LEAVE_AFTER_MS);
    // Probed while the user chooses, so that the export begins at once.
    for (const { file } of this.pictures.items) await file.describe();
  }

  private show(): void {
    this.needsInput = false;
  }
}
