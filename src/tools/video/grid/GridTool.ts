import { makeAutoObservable, observableRef } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { makeThumbnail } from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { fitInside, noSize, type Size } from '@/tools/common/geometry';
import { GridSettings } from '@/tools/common/layouts/GridSettings';
import { layoutForCount } from '@/tools/common/layouts/layouts';
import { CANVAS_RATIOS } from '@/tools/common/layouts/ratios';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE, VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { type CellLook, gridJob, unreadableItem } from './gridJob';

export interface VideoGridItem extends CellLook {
  file: InputFile;
  /** For a video, its first frame, when that has been created. */
  stillUri?: string;
}

/** Album URIs contain the type as a folder. Files have an extension. */
function typeOf(uri: string): CellLook['type'] {
  if (uri.includes('/video/')) return 'video';
  if (uri.includes('/images/')) return 'image';
  return VIDEO.extensions.some((ending) => uri.toLowerCase().endsWith(ending)) ? 'video' : 'image';
}

/** Creates a collage of videos and pictures. */
export class GridTool {
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  readonly settings: GridSettings;
  /** Without gaps. Items beyond the number of cells are kept, but neither shown nor exported. */
  items: readonly VideoGridItem[];
  /** Index of the cell whose sheet is open. */
  editingIndex?: number = undefined;
  private pickTarget = 0;
  /** Available space for the canvas, in points. */
  private room = noSize;

  constructor(mediaPaths: string[] = []) {
    this.items = mediaPaths.map((uri) => this.createMediaItem(uri, typeOf(uri)));
    this.settings = new GridSettings(layoutForCount(mediaPaths.length), CANVAS_RATIOS['9:16']);
    makeAutoObservable(this, { items: observableRef }, { autoBind: true });
  }

  get canvasSize(): Size {
    return fitInside(this.room, this.settings.ratio);
  }

  private get shownItems(): VideoGridItem[] {
    return this.items.slice(0, this.settings.layout.cells.length);
  }

  private createMediaItem(uri: string, type: CellLook['type']): VideoGridItem {
    const file = this.visit.input(uri, type === 'video' ? VIDEO : IMAGE);
    return { file, type, rotation: 0, flipHorizontal: false, flipVertical: false };
  }

  open(): void {
    for (const item of this.shownItems) void this.prepare(item);
  }

  /**
   * Copies and probes the file while the user is choosing, so that the export starts at once. The
   * album's own thumbnail is only a placeholder, because it is small and may be delayed by those of
   * the album.
   */
  private async prepare({ file, type }: VideoGridItem): Promise<void> {
    const input = await file.describe();
    const frame =
      input && type === 'video' ? await makeThumbnail(this.visit, { input }) : undefined;
    const index = this.items.findIndex((item) => item.file === file);
    if (index < 0) return;
    if (!input) this.visit.toast(unreadableItem(index));
    this.put(index, { ...this.items[index]!, stillUri: frame ?? file.uri });
  }

  layOut({ width, height }: Size): void {
    this.room = { width, height };
  }

  /** For an empty cell, the picked item goes into the first empty one. */
  pickFor(index: number): void {
    this.pickTarget = Math.min(index, this.items.length);
    void this.visit.openPicker(false);
  }

  pick([asset]: MediaAsset[]): void {
    if (!asset?.uri) return;
    const item = this.createMediaItem(asset.uri, 'video');
    void this.prepare(item);
    this.items[this.pickTarget]?.file.close();
    this.put(this.pickTarget, item);
  }

  edit(index: number | undefined): void {
    this.editingIndex = index;
  }

  rotate(): void {
    this.change(({ rotation }) => ({ rotation: (rotation + 90) % 360 }));
  }

  flip(direction: 'flipHorizontal' | 'flipVertical'): void {
    this.change((item) => ({ [direction]: !item[direction] }));
  }

  private change(changesOf: (item: CellLook) => Partial<CellLook>): void {
    const index = this.editingIndex ?? -1;
    const item = this.items[index];
    if (item) this.put(index, { ...item, ...changesOf(item) });
  }

  private put(index: number, item: VideoGridItem): void {
    this.items = [...this.items.slice(0, index), item, ...this.items.slice(index + 1)];
  }

  export(): Promise<string | undefined> {
    const { shownItems: items, canvasSize } = this;
    const { layout, ratio, border } = this.settings;
    return this.exporting.run(
      gridJob({ items, layout, ratio, border, canvasSize }),
      items.map(({ file }) => file),
      items.length ? undefined : '请先添加素材',
    );
  }
}
