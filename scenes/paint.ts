// Renders scenes to pixels, because most FFmpeg builds cannot read SVG.
import type { Scene, Shape } from './shapes.ts';

export interface View {
  width: number;
  height: number;
  /** At 1, the scene fills the longer side. */
  zoom?: number;
  /** Offset of the view from the centre, in units of the scene. */
  shift?: [x: number, y: number];
}

/** Scan lines per row of pixels, for antialiasing. */
const SAMPLES = 4;

const channelsOf = (colour: string) =>
  [1, 3, 5, 7].map((at) => Number.parseInt(colour.slice(at, at + 2) || 'FF', 16));

const shapesOf = (scene: Scene): Shape[] =>
  Array.isArray(scene) ? scene.flatMap(shapesOf) : [scene];

/** Returns the positions where a scan line enters and leaves a shape, from left to right. */
function crossings({ points }: Shape, y: number): number[] {
  const found: number[] = [];
  for (let i = 0; i < points.length; i++) {
    const a = points[i]!;
    const b = points[(i + 1) % points.length]!;
    if (a[1] <= y !== b[1] <= y) found.push(a[0] + ((y - a[1]) * (b[0] - a[0])) / (b[1] - a[1]));
  }
  return found.sort((a, b) => a - b);
}

function fillShape(pixels: Uint8ClampedArray, { width, height }: View, shape: Shape): void {
  const { fill, points } = shape;
  const [from, to] = (typeof fill === 'string' ? [fill, fill] : fill).map(channelsOf);
  const top = Math.min(...points.map(([, y]) => y));
  const bottom = Math.max(...points.map(([, y]) => y));
  /** Change of the coverage from each pixel of a row to the next. */
  const steps = new Float32Array(width + 2);

  for (let y = Math.max(Math.floor(top), 0); y < Math.min(bottom, height); y++) {
    let left = width;
    let right = 0;
    for (let sample = 0; sample < SAMPLES; sample++) {
      crossings(shape, y + (sample + 0.5) / SAMPLES).forEach((crossing, index) => {
        const x = Math.min(Math.max(crossing, 0), width);
        const column = Math.floor(x);
        const weight = (index % 2 ? -1 : 1) / SAMPLES;
        steps[column]! += weight * (1 - (x - column));
        steps[column + 1]! += weight * (x - column);
        left = Math.min(left, column);
        right = Math.max(right, column + 1);
      });
    }
    const part = Math.max(y - top, 0) / (bottom - top);
    const [red = 0, green = 0, blue = 0, alpha = 0] = from!.map(
      (value, index) => value + (to![index]! - value) * part,
    );
    let cover = 0;
    for (let x = left; x < Math.min(right, width); x++) {
      cover += steps[x]!;
      const share = (cover * alpha) / 255;
      const at = (y * width + x) * 3;
      pixels[at]! += (red - pixels[at]!) * share;
      pixels[at + 1]! += (green - pixels[at + 1]!) * share;
      pixels[at + 2]! += (blue - pixels[at + 2]!) * share;
    }
    steps.fill(0, left, right + 1);
  }
}

/** Renders a view of a scene as rows of RGB bytes. */
export function paint(scene: Scene, view: View): Uint8Array {
  const { width, height, zoom = 1, shift: [dx, dy] = [0, 0] } = view;
  const scale = (Math.max(width, height) / 100) * zoom;
  const pixels = new Uint8ClampedArray(width * height * 3);
  for (const { fill, points } of shapesOf(scene)) {
    fillShape(pixels, view, {
      fill,
      points: points.map(([x, y]) => [
        width / 2 + (x - 50 - dx) * scale,
        height / 2 + (y - 50 - dy) * scale,
      ]),
    });
  }
  return new Uint8Array(pixels.buffer);
}
