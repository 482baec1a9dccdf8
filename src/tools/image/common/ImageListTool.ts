import { makeAutoObservable, observableRef } from 'mobx';
import { generateUID, toUri } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { hasSize, type Size } from '@/tools/common/geometry';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { measureImage } from './ImageTool';

export interface Picture {
  /** Its own, also when the same file is picked twice. */
  id: string;
  file: InputFile;
  /** As `Image` takes it. */
  uri: string;
  /** Pixels, upright. */
  size: Size;
}

interface Options {
  /** Of the first choice in the album. */
  least?: number;
  most?: number;
  /** Without a picture left, the album opens again; refusing it leaves at once. */
  needsPictures?: boolean;
}

/** Long enough to read why the tool closes. */
const LEAVE_AFTER_MS = 1500;

/** A tool that works on a list of pictures: how they arrive, and leave again. */
export class ImageListTool {
  /** Until the first pictures are measured. */
  needsInput = true;
  readonly pictures = new ClipList<Picture>();
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  /** While the album is open for one picture that does not join the list. */
  private receiver?: (picture: Picture) => void = undefined;

  constructor(
    private readonly imagePaths: string[] = [],
    private readonly options: Options = {},
  ) {
    const permission = askForAlbum(options.needsPictures ? 0 : LEAVE_AFTER_MS);
    this.visit = new ToolVisit(IMAGE, { permission });
    this.exporting = new ToolExport(this.visit);
    makeAutoObservable<this, 'receiver'>(this, { receiver: observableRef }, { autoBind: true });
  }

  get files(): InputFile[] {
    return this.pictures.items.map(({ file }) => file);
  }

  /** How many more the list takes. */
  get room(): number {
    return (this.options.most ?? Infinity) - this.pictures.items.length;
  }

  get picker() {
    const { least, most } = this.options;
    if (most === 1 || this.receiver) return { assetType: 'Photos' } as const;
    return {
      assetType: 'Photos',
      selectionMode: 'multiple',
      minSelectCount: this.needsInput ? least : undefined,
      maxSelectCount: most && this.room,
    } as const;
  }

  open(): Promise<void> {
    return this.imagePaths.length ? this.add(this.imagePaths) : this.visit.openPicker();
  }

  /** With a receiver it picks one picture for it, else more for the list. */
  pickMore(receiver?: (picture: Picture) => void): void {
    this.receiver = receiver;
    void this.visit.openPicker(false);
  }

  async pick(assets: MediaAsset[]): Promise<void> {
    const { receiver } = this;
    const uris = assets.map(({ uri }) => uri);
    if (!uris.length) return;
    if (!receiver) return this.add(uris);
    const [picture] = await this.load(uris, new ClipList());
    if (picture) receiver(picture);
  }

  remove(index: number): void {
    this.pictures.items[index]?.file.close();
    this.pictures.remove(index);
    this.settle();
  }

  private async add(uris: string[]): Promise<void> {
    const added = await this.load(uris.slice(0, this.room), this.pictures);
    this.settle();
    // Probed while the user chooses, so that the export begins at once.
    for (const { file } of added) await file.describe();
  }

  /** Pictures that cannot be read are left out, and the user hears of it. */
  private async load(uris: string[], list: ClipList<Picture>): Promise<Picture[]> {
    const { added, skipped } = await list.load(uris, async (uri) => {
      const file = this.visit.input(uri);
      const size = await measureImage(file);
      if (hasSize(size)) return { id: generateUID(), file, uri: toUri(uri), size };
      file.close();
      return undefined;
    });
    if (skipped) this.visit.toast('无法加载图片');
    return added;
  }

  private settle(): void {
    if (this.pictures.items.length) this.needsInput = false;
    else if (this.options.needsPictures) {
      this.needsInput = true;
      void this.visit.openPicker();
    } else if (this.needsInput) this.visit.leave(LEAVE_AFTER_MS);
  }
}
