export const CELL_GAP = 8;
/** Width to height. */
export const CELL_RATIO = 55 / 67;

interface Size {
  width: number;
  height: number;
}

const ofHeight = (height: number): Size => ({ width: height * CELL_RATIO, height });

/** Two rows of three fill the area without reaching beyond it. */
export function gridCell(area: Size): Size {
  const width = (area.width - 2 * CELL_GAP) / 3;
  const height = (area.height - CELL_GAP) / 2;
  return width / height > CELL_RATIO ? ofHeight(height) : { width, height: width / CELL_RATIO };
}

/** Two cells, one above the other, fill the height. */
export const columnCell = (height: number): Size => ofHeight((height - CELL_GAP) / 2);
