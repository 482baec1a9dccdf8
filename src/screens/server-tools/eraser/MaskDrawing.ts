import { makeAutoObservable, observableRef } from 'mobx';
import type { Size } from '@/components';
import { clamp } from '@/services/clamp';
import { DEFAULT_BRUSH_SIZE, type ToolId } from './constants';
import { cutMarks, type Mark, type Point } from './marks';

/**
 * In points: the minimum side of a rectangle, and how much further than its size the eraser
 * reaches.
 */
const MIN_RECT_SIDE = 10;
const ERASER_ALLOWANCE = 5;

/**
 * Holds the selected tool and the current touch. Converts positions on the canvas to marks on the
 * picture.
 */
export class MaskDrawing {
  activeTool: ToolId = 'brush';
  canvasSize: Size = { width: 0, height: 0 };
  /** In pixels. Undefined until it is known. */
  naturalSize: Size | undefined = undefined;
  /** Points of the current touch, in pixels. */
  points: Point[] = [];
  private readonly sizes = { brush: DEFAULT_BRUSH_SIZE, eraser: DEFAULT_BRUSH_SIZE };

  constructor() {
    makeAutoObservable(this, { points: observableRef }, { autoBind: true });
  }

  /** In points. */
  get brushSize(): number {
    return this.sizes[this.activeTool === 'eraser' ? 'eraser' : 'brush'];
  }

  /** Position and size of the picture on the canvas, and its pixels per point. */
  get bounds() {
    const { canvasSize: canvas, naturalSize: natural } = this;
    if (!natural || !canvas.width || !canvas.height) return undefined;
    const scale = Math.max(natural.width / canvas.width, natural.height / canvas.height);
    const [width, height] = [natural.width / scale, natural.height / scale];
    return { x: (canvas.width - width) / 2, y: (canvas.height - height) / 2, width, height, scale };
  }

  /** Position of the finger on the canvas, clamped to the picture. */
  get touchPoint(): Point | undefined {
    const { bounds } = this;
    const last = this.points.at(-1);
    return (
      bounds && last && { x: bounds.x + last.x / bounds.scale, y: bounds.y + last.y / bounds.scale }
    );
  }

  /** Mark of the current touch. The eraser also has one, for its trail. */
  get liveMark(): Mark | undefined {
    const { activeTool: tool, points, bounds } = this;
    if (!bounds || points.length < (tool === 'lasso' ? 3 : 2)) return undefined;
    if (tool === 'rect') return { tool, points: [points[0]!, points.at(-1)!] };
    if (tool === 'lasso') return { tool, points };
    return { tool: 'brush', points, strokeWidth: this.brushSize * bounds.scale };
  }

  setTool(tool: ToolId): void {
    this.activeTool = tool;
  }

  setBrushSize(size: number): void {
    this.sizes[this.activeTool === 'eraser' ? 'eraser' : 'brush'] = size;
  }

  layOut({ width, height }: Size): void {
    this.canvasSize = { width, height };
  }

  setNaturalSize(size: Size | undefined): void {
    this.naturalSize = size;
  }

  /** Ignores touches that start outside of the picture. */
  start(place: Point): void {
    const { bounds } = this;
    if (!bounds) return;
    const [x, y] = [place.x - bounds.x, place.y - bounds.y];
    const isInside = x === clamp(x, 0, bounds.width) && y === clamp(y, 0, bounds.height);
    this.points = isInside ? [{ x: x * bounds.scale, y: y * bounds.scale }] : [];
  }

  move(place: Point): void {
    const { bounds } = this;
    if (!bounds || !this.points.length) return;
    const x = clamp(place.x - bounds.x, 0, bounds.width) * bounds.scale;
    const y = clamp(place.y - bounds.y, 0, bounds.height) * bounds.scale;
    this.points = [...this.points, { x, y }];
  }

  /** Ends the touch. Returns the new marks, or undefined if the touch was too small. */
  finish(marks: readonly Mark[]): Mark[] | undefined {
    const { liveMark: mark, bounds, activeTool: tool, brushSize } = this;
    this.points = [];
    if (!mark || !bounds) return undefined;
    const { scale } = bounds;
    if (tool === 'eraser')
      return cutMarks(marks, mark.points, brushSize * scale, ERASER_ALLOWANCE * scale);
    if (mark.tool === 'rect') {
      const [a, b] = mark.points;
      const shortest = Math.min(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
      if (shortest <= MIN_RECT_SIDE * scale) return undefined;
    }
    return [...marks, mark];
  }
}
