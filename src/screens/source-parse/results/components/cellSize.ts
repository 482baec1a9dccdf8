export const CELL_GAP = 8;
/** Width / height. */
export const CELL_RATIO = 55 / 67;

interface Size {
  width: number;
  height: number;
}

const ofHeight = (height: number): Size => ({ width: height * CELL_RATIO, height });

/** Size of a cell when the area shows two rows of three. */
export function gridCell(area: Size): Size {
  const width = (area.width - 2 * CELL_GAP) / 3;
  const height = (area.height - CELL_GAP) / 2;
  return width / height > CELL_RATIO ? ofHeight(height) : { width, height: width / CELL_RATIO };
}

/** Size of a cell when two are stacked in this height. */
export const columnCell = (height: number): Size => ofHeight((height - CELL_GAP) / 2);
