import { makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '@/services/clamp';
import { fitInside, hasSize, type Size } from '@/tools/common/geometry';
import {
  DEFAULT_BORDER_CONFIG,
  layoutForCount,
  placeCells,
  type Rect,
} from '@/tools/common/layouts/layouts';
import { CANVAS_RATIOS, type CanvasRatio } from '@/tools/common/layouts/ratios';
import { borderUnit, limitScale, type Sheet, toPixels, whole } from '../common/sheets/sheet';

/** Where a picture lies, in the units of the ratio: a 4:3 sheet is 4 wide. */
export interface Placement extends Rect {
  picture: number;
}

/** Pictures that are moved and resized freely on one sheet. */
export class FreeCollage {
  ratio: CanvasRatio = CANVAS_RATIOS['1:1'];
  /** Nothing until the user has touched a picture. */
  private arranged: Placement[] | null = null;

  constructor(private readonly sizes: () => Size[]) {
    makeAutoObservable<this, 'arranged' | 'sizes'>(
      this,
      { ratio: observableRef, arranged: observableRef, sizes: false },
      { autoBind: true },
    );
  }

  /** Back to front; at first each picture lies whole in its cell of the usual layout. */
  get placements(): Placement[] {
    if (this.arranged) return this.arranged;
    const layout = layoutForCount(this.sizes().length);
    const cells = placeCells(layout, this.ratio, DEFAULT_BORDER_CONFIG, borderUnit(this.ratio));
    return this.sizes().map((size, picture) => {
      const cell = cells[picture]!;
      const { width, height } = fitInside(cell, size);
      const [x, y] = [cell.x + (cell.width - width) / 2, cell.y + (cell.height - height) / 2];
      return { picture, x, y, width, height };
    });
  }

  get sheet(): Sheet {
    const sizes = this.sizes();
    const unshrunk = this.placements.map(({ picture, width }) => sizes[picture]!.width / width);
    const scale = limitScale(this.ratio, Math.max(1, ...unshrunk));
    const layers = this.placements.map(({ picture, ...place }) => ({
      picture,
      source: whole(sizes[picture]!),
      target: toPixels(place, scale),
    }));
    const { width, height } = toPixels(whole(this.ratio), scale);
    return { width, height, layers: layers.filter(({ target }) => hasSize(target)) };
  }

  setRatio(ratio: CanvasRatio): void {
    if (ratio !== this.ratio) this.arranged = null;
    this.ratio = ratio;
  }

  /** Brings the picture to the front. */
  move(from: Placement, dx: number, dy: number): void {
    const x = clamp(from.x + dx, 0, this.ratio.width - from.width);
    const y = clamp(from.y + dy, 0, this.ratio.height - from.height);
    this.putInFront({ ...from, x, y });
  }

  /** By its lower right corner, in proportion; its longer side keeps at least `least`. */
  resize(from: Placement, dx: number, dy: number, least: number): void {
    const { x, y, width, height } = from;
    // The corner follows the finger along the picture's diagonal.
    const wanted = 1 + (dx * width + dy * height) / (width ** 2 + height ** 2);
    const most = Math.min((this.ratio.width - x) / width, (this.ratio.height - y) / height);
    const factor = Math.min(most, Math.max(wanted, least / Math.max(width, height)));
    this.putInFront({ ...from, width: width * factor, height: height * factor });
  }

  private putInFront(front: Placement): void {
    this.arranged = [...this.placements.filter(({ picture }) => picture !== front.picture), front];
  }
}
