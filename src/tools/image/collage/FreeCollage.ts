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

/** Position in units of the aspect ratio: a 4:3 sheet has a width of 4. */
export interface Placement extends Rect {
  picture: number;
  /** True after the user has moved or resized it. */
  isArranged?: boolean;
}

/** Pictures that can be freely moved and resized on a sheet. */
export class FreeCollage {
  ratio: CanvasRatio = CANVAS_RATIOS['1:1'];
  /** Null until the user has moved or resized a picture. */
  private arranged: Placement[] | null = null;

  constructor(private readonly sizes: () => Size[]) {
    makeAutoObservable<this, 'arranged' | 'sizes'>(
      this,
      { ratio: observableRef, arranged: observableRef, sizes: false },
      { autoBind: true },
    );
  }

  /**
   * Sorted from back to front. Initially, each picture is fitted into its cell of the default
   * layout.
   */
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

  get arrangedByHand(): Placement[] {
    return this.placements.filter(({ isArranged }) => isArranged);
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

  /** Moves a picture, and brings it to the front. */
  move(from: Placement, dx: number, dy: number): void {
    const x = clamp(from.x + dx, 0, this.ratio.width - from.width);
    const y = clamp(from.y + dy, 0, this.ratio.height - from.height);
    // A tap only brings it to the front.
    this.putInFront(dx || dy ? { ...from, x, y, isArranged: true } : from);
  }

  /**
   * Resizes by the lower right corner and keeps the aspect ratio. The longer side cannot get
   * shorter than `least`.
   */
  resize(from: Placement, dx: number, dy: number, least: number): void {
    const { x, y, width, height } = from;
    // The corner follows the finger along the diagonal.
    const wanted = 1 + (dx * width + dy * height) / (width ** 2 + height ** 2);
    const most = Math.min((this.ratio.width - x) / width, (this.ratio.height - y) / height);
    const factor = Math.min(most, Math.max(wanted, least / Math.max(width, height)));
    const size = { width: width * factor, height: height * factor };
    this.putInFront({ ...from, ...size, isArranged: true });
  }

  private putInFront(front: Placement): void {
    this.arranged = [...this.placements.filter(({ picture }) => picture !== front.picture), front];
  }
}
