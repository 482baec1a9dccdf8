export interface Point {
  x: number;
  y: number;
}

let takeTarget: (point: Point) => void = () => {};

/** Link extraction lets what is saved fly to the download manager's button, and takes its place here. */
export const onDownloadTarget = (take: (point: Point) => void): void => {
  takeTarget = take;
};

export const reportDownloadTarget = (point: Point): void => takeTarget(point);
