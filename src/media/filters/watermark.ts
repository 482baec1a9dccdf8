import { decimal, floorToEven } from '../decimal';
import { alphaOf, drawtext, hexColor, inTrueColors, sized } from './drawtext';
import { BOX_BORDER, measureTextBox, roundedBox, type TextBox } from './textBox';

interface Placed {
  /** "custom", or the edges or centre where the mark is placed, such as "top-left". */
  position: string;
  /** Top left corner as fractions of the picture. */
  customX: number;
  customY: number;
}

export interface MarkText {
  text: string;
  /** See `linePitchOf`. */
  linePitch?: number;
}

export interface TextWatermark extends Placed, MarkText {
  /** For a picture with a height of 720 pixels; scaled for others. */
  fontSize: number;
  color: string;
  /** Percent. */
  opacity: number;
  hasBackground?: boolean;
  backgroundColor?: string;
  /** Rounds the background's corners by this many pixels. */
  cornerRadius?: number;
  /** See `measureBackground`. */
  background?: TextBox;
}

export interface ImageWatermark extends Placed {
  /** At 1, the mark's width is 15% of the picture's shorter side. */
  scale: number;
  /** Percent. */
  opacity: number;
  /** Degrees. */
  rotation: number;
  imageWidth?: number;
  imageHeight?: number;
}

/**
 * Moves a mark into the picture, horizontally or vertically. `margin` is how far it reaches beyond
 * its place on both sides. If it is too long, its start stays visible.
 */
export const keepInside = (place: number, own: number, whole: number, margin = 0): number =>
  Math.max(margin, Math.min(place, whole - own - margin));

/** The same as an FFmpeg expression for a mark whose width only FFmpeg knows. */
const keptInside = (x: number, width: string, margin = 0): string =>
  `'max(${margin}\\,min(${x}\\,W-${width}-${margin}))'`;

/** How far letters such as "g" reach below their line, relative to the font size. */
export const DESCENT = 0.25;

/**
 * Returns x and y for an FFmpeg filter; `own` has the filter's variables for the mark's width and
 * height.
 */
function placeAtEdge(position: string, own: [string, string]): { x: string; y: string } {
  const isKnown = /left|right|top|bottom|center/.test(position);
  const side = (near: RegExp, far: RegExp, all: string, size: string) => {
    if (near.test(position)) return '20';
    return !isKnown || far.test(position) ? `${all}-${size}-20` : `(${all}-${size})/2`;
  };
  return { x: side(/left/, /right/, 'W', own[0]), y: side(/top/, /bottom/, 'H', own[1]) };
}

const fontOf = ({ fontSize, linePitch }: TextWatermark, height: number) =>
  sized(Math.floor((fontSize * height) / 720), linePitch);

/** Measures a background that needs round corners; any other is drawn with the text. */
export const measureBackground = async (
  mark: TextWatermark,
  width: number,
  height: number,
): Promise<TextBox | undefined> =>
  mark.hasBackground && mark.cornerRadius
    ? measureTextBox(mark.text, fontOf(mark, height), { width, height })
    : undefined;

export function buildTextWatermarkFilter(
  mark: TextWatermark,
  width: number,
  height: number,
): string {
  if (!mark.text.trim()) return '';
  const { background, cornerRadius: radius = 0 } = mark;
  const alpha = alphaOf(mark.opacity);
  const color = mark.hasBackground && mark.backgroundColor;
  const isCustom = mark.position === 'custom';
  const font = fontOf(mark, height);
  const textHeight = (mark.text.split('\n').length + DESCENT) * font.fontsize;
  const margin = color ? BOX_BORDER : 0;
  const x = Math.floor(mark.customX * width);
  const y = Math.floor(keepInside(mark.customY * height, textHeight, height, margin));
  const place = isCustom
    ? { x: keptInside(x, 'tw', margin), y }
    : placeAtEdge(mark.position, ['tw', 'th']);
  const rounded =
    color && background && isCustom
      ? roundedBox(
          background,
          { x: keptInside(x + background.x, 'w'), y: y + background.y },
          { color, alpha, radius },
        )
      : '';
  const text = drawtext(mark.text, {
    ...font,
    fontcolor: `${hexColor(mark.color)}@${alpha}`,
    ...place,
    ...(color &&
      !rounded && { box: 1, boxcolor: `${hexColor(color)}@${alpha}`, boxborderw: BOX_BORDER }),
  });
  return inTrueColors([rounded, text].filter(Boolean).join(','), mark.color, color || mark.color);
}

export interface OverlayOptions {
  /** Colour matrix of the video, to which the mark is converted; that of SD video by default. */
  matrix?: string;
  /** For an animated GIF, which repeats for ever, so the output has to end with the video. */
  isAnimated?: boolean;
  /** Filters that set the times of its frames. */
  times?: string[];
  /** Filters that convert a picture with a colour profile to sRGB. */
  toSrgb?: string[];
}

/**
 * Final filter of a mark: converts it to the video's colours. Without a range, new versions of FFmpeg
 * would convert the video to that of a JPEG.
 */
export const inMatrix = ({ matrix }: OverlayOptions): string =>
  `,scale=${matrix ? `out_color_matrix=${matrix}:` : ''}out_range=tv`;

/** Size and upper left corner of a picture before its rotation, in the units of `frame`. */
export function layOutImageWatermark(
  { customX, customY, scale, rotation, imageWidth = 0, imageHeight = 0 }: ImageWatermark,
  frame: { width: number; height: number },
) {
  const width = Math.min(frame.width, frame.height) * 0.15 * scale;
  const height = imageWidth > 0 && imageHeight > 0 ? width / (imageWidth / imageHeight) : width;
  const angle = (rotation * Math.PI) / 180;
  const [sin, cos] = [Math.abs(Math.sin(angle)), Math.abs(Math.cos(angle))];
  const across = (width * cos + height * sin - width) / 2;
  const down = (width * sin + height * cos - height) / 2;
  return {
    width,
    height,
    left: keepInside(customX * frame.width, width, frame.width, across),
    top: keepInside(customY * frame.height, height, frame.height, down),
  };
}

/** Filter graph that overlays the second input on the first. */
export function buildImageWatermarkFilter(
  mark: ImageWatermark,
  width: number,
  height: number,
  options: OverlayOptions = {},
): string {
  const { rotation, opacity, position } = mark;
  const box = layOutImageWatermark(mark, { width, height });
  // At least 2, because 0 would mean "keep the size".
  const [w, h] = [box.width, box.height].map((side) => Math.max(2, floorToEven(side)));
  const isCustom = position === 'custom';
  const { x, y } = isCustom
    ? { x: Math.floor(box.left), y: Math.floor(box.top) }
    : placeAtEdge(position, ['w', 'h']);
  // A rotated picture needs more space: the canvas is as wide as its diagonal, around the same
  // centre.
  const turned = rotation
    ? `,rotate=${decimal(rotation)}*PI/180:c=none:ow=hypot(iw\\,ih):oh=ow`
    : '';
  const place = rotation && isCustom ? `${x}+(${w}-w)/2:${y}+(${h}-h)/2` : `${x}:${y}`;
  return [
    // Add the alpha channel first, or the corners of a rotated photo would not be transparent.
    `[1:v]${[...(options.times ?? []), `scale=${w}:${h}`, ...(options.toSrgb ?? []), 'format=rgba'].join(',')}${turned}`,
    `,colorchannelmixer=aa=${decimal(opacity / 100)}${inMatrix(options)}[wm];`,
    `[0:v][wm]overlay=${place}${options.isAnimated ? ':shortest=1' : ''}`,
  ].join('');
}
