import { makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '@/services/clamp';
import type { Size } from '@/tools/common/geometry';
import type { Selection } from '@/tools/common/SelectionRect';

/** Points on the screen. */
export const MIN_AREA_SIDE = 20;

/** Multiplies the position and size of a rectangle by `size`. */
export const scaleArea = (area: Selection, { width, height }: Size): Selection => ({
  id: area.id,
  x: area.x * width,
  y: area.y * height,
  width: area.width * width,
  height: area.height * height,
});

/**
 * Rectangles that the user draws on a picture. They are stored as fractions of its size; the
 * methods take points.
 */
export class PictureAreas {
  items: Selection[] = [];
  /** The rectangle that is being drawn. */
  draft: Selection | undefined = undefined;
  private count = 0;

  constructor(private readonly shownSize: () => Size) {
    makeAutoObservable<this, 'shownSize'>(
      this,
      { items: observableRef, draft: observableRef, shownSize: false },
      { autoBind: true },
    );
  }

  draw(from: { x: number; y: number }, dx: number, dy: number): void {
    const { width, height } = this.shownSize();
    const span = (start: number, way: number, length: number) =>
      [start, start + way].map((place) => clamp(place / length, 0, 1)).sort((a, b) => a - b);
    const [left = 0, right = 0] = span(from.x, dx, width);
    const [top = 0, bottom = 0] = span(from.y, dy, height);
    this.draft = {
      id: `${this.count}`,
      x: left,
      y: top,
      width: right - left,
      height: bottom - top,
    };
  }

  /** Discards a rectangle that is too small. */
  finishDrawing(): void {
    const { draft } = this;
    this.draft = undefined;
    if (!draft) return;
    const { width, height } = scaleArea(draft, this.shownSize());
    if (Math.round(Math.min(width, height)) < MIN_AREA_SIDE) return;
    this.items = [...this.items, draft];
    this.count++;
  }

  /** Moves the top left corner to this position, but keeps the rectangle inside the picture. */
  moveTo(id: string, x: number, y: number): void {
    const { width, height } = this.shownSize();
    this.items = this.items.map((area) =>
      area.id === id
        ? {
            ...area,
            x: clamp(x / width, 0, 1 - area.width),
            y: clamp(y / height, 0, 1 - area.height),
          }
        : area,
    );
  }

  remove(id: string): void {
    this.items = this.items.filter((area) => area.id !== id);
  }
}
