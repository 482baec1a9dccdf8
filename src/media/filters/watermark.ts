import { decimal, floorToEven } from '../decimal';
import { alphaOf, drawtext, hexColor, inTrueColors } from './drawtext';

interface Placed {
  /** "custom", or the edges and centres that it names, like "top-left". */
  position: string;
  /** The top left corner in fractions of the picture. */
  customX: number;
  customY: number;
}

export interface TextWatermark extends Placed {
  text: string;
  /** For a picture 720 high. */
  fontSize: number;
  color: string;
  /** Percent. */
  opacity: number;
  hasBackground?: boolean;
  backgroundColor?: string;
}

export interface ImageWatermark extends Placed {
  /** 1 is 15% of the shorter side of the picture. */
  scale: number;
  /** Percent. */
  opacity: number;
  /** Degrees. */
  rotation: number;
  imageWidth?: number;
  imageHeight?: number;
}

/** x and y; `own` names the mark's own width and height in the filter that draws it. */
function placeOf(
  { position, customX, customY }: Placed,
  [width, height]: [number, number],
  own: [string, string],
): { x: string | number; y: string | number } {
  if (position === 'custom') {
    return { x: Math.floor(customX * width), y: Math.floor(customY * height) };
  }
  const isKnown = /left|right|top|bottom|center/.test(position);
  const side = (near: RegExp, far: RegExp, all: string, size: string) => {
    if (near.test(position)) return '20';
    return !isKnown || far.test(position) ? `${all}-${size}-20` : `(${all}-${size})/2`;
  };
  return { x: side(/left/, /right/, 'W', own[0]), y: side(/top/, /bottom/, 'H', own[1]) };
}

export function buildTextWatermarkFilter(
  mark: TextWatermark,
  width: number,
  height: number,
): string {
  if (!mark.text.trim()) return '';
  const alpha = alphaOf(mark.opacity);
  const box = mark.hasBackground && mark.backgroundColor;
  const text = drawtext(mark.text, {
    fontsize: Math.floor((mark.fontSize * height) / 720),
    fontcolor: `${hexColor(mark.color)}@${alpha}`,
    ...placeOf(mark, [width, height], ['tw', 'th']),
    ...(box && { box: 1, boxcolor: `${hexColor(box)}@${alpha}`, boxborderw: 8 }),
  });
  return inTrueColors(text, mark.color, box || mark.color);
}

export interface OverlayOptions {
  /** The colour matrix of the video, which the mark is brought to; that of SD video when left out. */
  matrix?: string;
  /** A GIF that plays over and over, so that only the video ends it. A single picture lasts by itself. */
  isAnimated?: boolean;
  /** Filters for the colours of a picture that has a profile. */
  toSrgb?: string[];
}

/** The end of a chain that makes a mark for a video. */
export const inMatrix = ({ matrix }: OverlayOptions): string =>
  matrix ? `,scale=out_color_matrix=${matrix}` : '';

/** A graph that lays the second input over the first. */
export function buildImageWatermarkFilter(
  mark: ImageWatermark,
  width: number,
  height: number,
  options: OverlayOptions = {},
): string {
  const { scale, imageWidth = 0, imageHeight = 0, rotation, opacity } = mark;
  const across = Math.min(width, height) * 0.15 * scale;
  const down = imageWidth > 0 && imageHeight > 0 ? across / (imageWidth / imageHeight) : across;
  const { x, y } = placeOf(mark, [width, height], ['w', 'h']);
  // A side of 0 would mean "as it is".
  const [w, h] = [across, down].map((side) => Math.max(2, floorToEven(side)));
  // A turned picture needs the room of its diagonal, around the same centre.
  const turned = rotation
    ? `,rotate=${decimal(rotation)}*PI/180:c=none:ow=hypot(iw\\,ih):oh=ow`
    : '';
  const place =
    rotation && mark.position === 'custom' ? `${x}+(${w}-w)/2:${y}+(${h}-h)/2` : `${x}:${y}`;
  return [
    // Alpha comes first: without it the corners of a turned photo are not transparent.
    `[1:v]${[`scale=${w}:${h}`, ...(options.toSrgb ?? []), 'format=rgba'].join(',')}${turned}`,
    `,colorchannelmixer=aa=${decimal(opacity / 100)}${inMatrix(options)}[wm];`,
    `[0:v][wm]overlay=${place}${options.isAnimated ? ':shortest=1' : ''}`,
  ].join('');
}
