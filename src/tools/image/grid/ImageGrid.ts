/*
 * Keeps the state of a collage: the layout settings, the replaced pictures and their offsets
 * inside the cells. `pictures` joins these with the tool's list, `sheet` computes the geometry
 * from the result, and both the preview and the export use that same sheet.
 */
import { makeAutoObservable, observable, when } from 'mobx';
import { GridSettings } from '@/tools/common/layouts/GridSettings';
import { layoutForCount } from '@/tools/common/layouts/layouts';
import { CANVAS_RATIOS } from '@/tools/common/layouts/ratios';
import type { ImageListTool, Picture } from '../common/ImageListTool';
import { CENTRED } from '../common/sheets/sheet';
import { sheetsJob } from '../common/sheets/sheetsJob';
import { gridSheet } from './gridSheet';

/** Collage with a fixed layout. Pictures beyond its cells are kept for a larger one. */
export class ImageGrid {
  /**
   * A starting value, replaced once the tool has its input.
   */
  readonly settings = new GridSettings(layoutForCount(2), CANVAS_RATIOS['1:1']);
  /** Replacement pictures, keyed by cell. */
  private readonly repicked = observable.map<number, Picture>({}, { deep: false });
  /** Offsets inside the cells, keyed by picture. */
  private readonly slides = new Map<string, number>();

  constructor(private readonly tool: ImageListTool) {
    // Also turns the plain map of offsets into an observable one, so that `setSlide` updates
    // `pictures`.
    makeAutoObservable(this, {}, { autoBind: true });
    // Runs once, so pictures added later don't overwrite a layout that the user has chosen.
    when(
      () => !tool.needsInput,
      () => this.settings.setLayout(layoutForCount(tool.pictures.items.length)),
    );
  }

  get pictures() {
    return this.settings.layout.cells.flatMap((_, cell) => {
      // A replacement wins over the picture at the same index of the list. Cells with neither are
      // left out, so each entry carries its cell number.
      const picture = this.repicked.get(cell) ?? this.tool.pictures.items[cell];
      return picture ? [{ ...picture, cell, slide: this.slides.get(picture.id) ?? CENTRED }] : [];
    });
  }

  get sheet() {
    return gridSheet(this.pictures, this.settings);
  }

  setSlide({ id }: Picture, slide: number): void {
    this.slides.set(id, slide);
  }

  pickFor(cell: number): void {
    this.tool.pickMore((picture) => this.place(cell, picture));
  }

  export(): void {
    const validationError = this.sheet.layers.length ? undefined : '边框太宽，请调小后再导出';
    // Must keep the order of `pictures`, because the layers of the sheet refer to their picture by
    // its index there.
    const files = this.pictures.map(({ file }) => file);
    void this.tool.exporting.run(sheetsJob('grid_image', [this.sheet]), files, validationError);
  }

  private place(cell: number, picture: Picture): void {
    this.repicked.set(cell, picture);
  }
}
