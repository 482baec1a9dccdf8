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
  /** Unique, even if the same file is picked twice. */
  id: string;
  file: InputFile;
  /** URI for the `source` of an `Image`. */
  uri: string;
  /** Pixels, after applying the EXIF orientation. */
  size: Size;
}

interface Options {
  /** Minimum for the first selection in the album. */
  least?: number;
  most?: number;
  /** Reopens the album when the last picture is removed. Cancelling it closes the tool. */
  needsPictures?: boolean;
}

/** Leaves time to read the toast before the tool closes. */
const LEAVE_AFTER_MS = 1500;

/** The state of a tool that edits a list of pictures. */
export class ImageListTool {
  /** True until the first pictures are loaded. */
  needsInput = true;
  readonly pictures = new ClipList<Picture>();
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  /** Gets the next picked picture instead of the list. */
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

  /** How many more pictures can be added. */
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

  /**
   * Opens the album. With `receiver`, the user picks one picture, which goes there instead of into
   * the list.
   */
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
    // Probes the files in advance, so that the export starts without delay.
    for (const { file } of added) await file.describe();
  }

  /** Skips unreadable pictures and shows a toast. */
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
