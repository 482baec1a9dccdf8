/**
 * Positions of a list's rows, measured after rendering and estimated before. Lets a list of
 * thousands of rows with different heights jump to any of them.
 */
export class RowHeights {
  private readonly heights: number[];
  private offsets = [0];

  constructor(count: number, estimate: (index: number) => number) {
    this.heights = Array.from({ length: count }, (_, index) => estimate(index));
  }

  measured(index: number, height: number): void {
    // Rows of a hidden list have no height.
    if (!height || Math.abs(height - (this.heights[index] ?? height)) < 0.5) return;
    this.heights[index] = height;
    this.offsets = this.offsets.slice(0, index + 1);
  }

  layoutOf(index: number) {
    const { offsets, heights } = this;
    while (offsets.length <= index)
      offsets.push(offsets.at(-1)! + (heights[offsets.length - 1] ?? 0));
    return { index, offset: offsets[index] ?? 0, length: heights[index] ?? 0 };
  }
}
