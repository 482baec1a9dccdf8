export interface Point {
  x: number;
  y: number;
}

let takeTarget: (point: Point) => void = () => {};

/**
 * Registers the callback for the position of the download manager's button, where the animation of
 * a new download ends.
 */
export const onDownloadTarget = (take: (point: Point) => void): void => {
  takeTarget = take;
};

export const reportDownloadTarget = (point: Point): void => takeTarget(point);
