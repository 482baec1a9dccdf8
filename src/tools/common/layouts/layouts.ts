import type { Size } from '../geometry';

export interface Rect extends Size {
  x: number;
  y: number;
}

export interface GridLayout {
  id: string;
  label: string;
  /** Positions as fractions of the canvas within its outer border. Item i goes into cell i. */
  cells: readonly Rect[];
}

const shares = (count: number) => Array.from({ length: count }, (_, index) => index / count);

/** Rows of equal height; each number is the count of cells in its row. */
const rows = (...counts: number[]): Rect[] =>
  counts.flatMap((count, row) =>
    shares(count).map((x) => ({
      x,
      y: row / counts.length,
      width: 1 / count,
      height: 1 / counts.length,
    })),
  );

const columns = (...counts: number[]): Rect[] =>
  rows(...counts).map(({ x, y, width, height }) => ({ x: y, y: x, width: height, height: width }));

export const LAYOUT_CONFIGS: readonly GridLayout[] = [
  { id: 'vertical-2', label: '上下两格', cells: rows(1, 1) },
  { id: 'horizontal-2', label: '左右两格', cells: rows(2) },
  { id: 'vertical-3', label: '上下三格', cells: rows(1, 1, 1) },
  { id: 'horizontal-3', label: '左右三格', cells: rows(3) },
  { id: 'left-1-right-2', label: '左1右2', cells: columns(1, 2) },
  { id: 'top-1-bottom-2', label: '上1下2', cells: rows(1, 2) },
  { id: 'left-2-right-1', label: '左2右1', cells: columns(2, 1) },
  { id: 'top-2-bottom-1', label: '上2下1', cells: rows(2, 1) },
  { id: 'grid-4', label: '四宫格', cells: rows(2, 2) },
  { id: 'vertical-4', label: '上下四格', cells: rows(1, 1, 1, 1) },
  { id: 'horizontal-4', label: '左右四格', cells: rows(4) },
  { id: 'top-2-bottom-3', label: '上2下3', cells: rows(2, 3) },
  { id: 'top-3-bottom-2', label: '上3下2', cells: rows(3, 2) },
  { id: 'grid-6-2x3', label: '2列3行', cells: rows(2, 2, 2) },
  { id: 'grid-6-3x2', label: '3列2行', cells: rows(3, 3) },
  { id: 'grid-9', label: '九宫格', cells: rows(3, 3, 3) },
];

/** Returns the first layout with enough cells, or else the largest. */
export const layoutForCount = (count: number): GridLayout =>
  LAYOUT_CONFIGS.find(({ cells }) => cells.length >= count) ?? LAYOUT_CONFIGS.at(-1)!;

export interface GridBorder {
  /** Width of the border around the canvas. */
  outerWidth: number;
  /** Width between two cells. Each cell loses half of it on every side. */
  innerWidth: number;
}

export const DEFAULT_BORDER_CONFIG: GridBorder = { outerWidth: 0, innerWidth: 4 };

/**
 * Positions of the cells on a canvas, not rounded. `scale` converts border widths to canvas units.
 */
export function placeCells(layout: GridLayout, canvas: Size, border: GridBorder, scale: number) {
  const [outer, gap] = [border.outerWidth * scale, border.innerWidth * scale];
  const [across, down] = [canvas.width - 2 * outer, canvas.height - 2 * outer];
  return layout.cells.map(
    ({ x, y, width, height }): Rect => ({
      x: outer + across * x + gap / 2,
      y: outer + down * y + gap / 2,
      width: Math.max(0, across * width - gap),
      height: Math.max(0, down * height - gap),
    }),
  );
}
