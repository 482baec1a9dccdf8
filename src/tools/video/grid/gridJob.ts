/*
 * Lays videos and pictures into the cells of a white sheet and encodes the result as one video
 * without sound. `make` rejects inputs without a picture, takes the length of the longest video
 * and turns animations into seekable files. `gridArguments` and `graphOf` then build the FFmpeg
 * command that `produce` runs, while `watchProgress` drives the progress. Items, inputs and cells
 * are matched by index alone, so their order has to stay the same throughout.
 */
import {
  floorToEven,
  getVideoEncoderWithQuality,
  inEvenFrames,
  isAnimation,
  keepRepetitions,
  type MediaInput,
  makeSeekable,
  NO_CHAPTERS,
  normalizeVideoFilters,
  openInput,
  produce,
  saveToAlbum,
  withoutRotationTag,
} from '@/media';
import { HD_TAGS } from '@/platform/videoFilters';
import {
  type Delivery,
  type ExportFiles,
  type ExportJob,
  ExportNotice,
} from '@/tools/common/export/exportJob';
import { type Size, withLongerSide } from '@/tools/common/geometry';
import { type GridBorder, type GridLayout, placeCells } from '@/tools/common/layouts/layouts';

export interface CellLook {
  type: 'video' | 'image';
  /** Degrees clockwise. The flips are applied after the rotation. */
  rotation: number;
  flipHorizontal: boolean;
  flipVertical: boolean;
}

export interface Collage {
  /** One per input. Never more than the layout has cells. */
  items: readonly CellLook[];
  layout: GridLayout;
  /**
   * Only the proportion counts, because the longer side of the output is fixed.
   */
  ratio: Size;
  border: GridBorder;
  /** Size of the canvas on the screen, in the same points as the border's widths. */
  canvasSize: Size;
}

const LONGER_SIDE = 1280;
const SECONDS_OF_PICTURES = 3;
const FPS = 30;
/**
 * `transpose=1` is a quarter turn clockwise and `transpose=2` one counterclockwise. An angle that
 * is not listed, such as 0, adds no filter.
 */
const TURNS: Record<number, string[]> = {
  90: ['transpose=1'],
  180: ['hflip', 'vflip'],
  270: ['transpose=2'],
};

/** An overlay repeats its last frame, which suits short videos and pictures. */
function graphOf(collage: Collage, inputs: MediaInput[], seconds: number): string {
  const { items, layout, ratio, border, canvasSize } = collage;
  const frame = withLongerSide(ratio, LONGER_SIDE);
  // Border widths are in screen points, so they are scaled to output pixels: a canvas 320 wide and
  // a frame 1280 wide give a factor of 4. A canvas that has no width yet would divide by zero,
  // hence the 1.
  const cells = placeCells(
    layout,
    frame,
    border,
    canvasSize.width ? frame.width / canvasSize.width : 1,
  );
  const steps = items.flatMap(({ type, rotation, flipHorizontal, flipVertical }, index) => {
    const { x, y, width, height } = cells[index]!;
    const size = [width, height].map((side) => Math.max(2, floorToEven(side))).join(':');
    // The turn has to come before the fit, because a quarter turn swaps the sides. The picture is
    // then scaled to cover the cell and cropped around its middle: 64x48 in a cell of 426x426
    // becomes 568x426 and loses 71 columns on each side.
    const filters = [
      // The cell would be empty until the first frame of a video that starts late.
      ...(type === 'video'
        ? normalizeVideoFilters(inEvenFrames(inputs[index]!), { fps: FPS })
        : [...normalizeVideoFilters(inputs[index]!), ...keepRepetitions(inputs[index]!)]),
      ...(TURNS[rotation] ?? []),
      ...(flipHorizontal ? ['hflip'] : []),
      ...(flipVertical ? ['vflip'] : []),
      // The output has a single colour matrix and range, so convert all cells to it.
      `scale=${size}:force_original_aspect_ratio=increase:out_color_matrix=bt709:out_range=tv,crop=${size},setsar=1`,
    ];
    // Each overlay reads the sheet of the step before and writes the next one. Two inputs
    // therefore end in `sheet2`, the label that `gridArguments` maps.
    return [
      `[${index}:v]${filters.join(',')}[v${index}]`,
      `[sheet${index}][v${index}]overlay=${Math.floor(x)}:${Math.floor(y)}[sheet${index + 1}]`,
    ];
  });
  const ground = `color=c=white:s=${frame.width}x${frame.height}:d=${seconds}:r=${FPS},${HD_TAGS}[sheet0]`;
  return withoutRotationTag([ground, ...steps].join(';'), inputs[0]!);
}

function gridArguments(collage: Collage, inputs: MediaInput[], seconds: number, output: string) {
  // An input option applies to the next `-i`, so it has to precede the input that it repeats. The
  // loop is endless, and only the `-t` of the output ends it.
  const repeated = ['-stream_loop', '-1'];
  return [
    ...inputs.flatMap((input) => [...(isAnimation(input) ? repeated : []), ...openInput(input)]),
    ...['-filter_complex', graphOf(collage, inputs, seconds)],
    ...['-map', `[sheet${inputs.length}]`, ...getVideoEncoderWithQuality(5).split(' ')],
    ...[...NO_CHAPTERS, '-pix_fmt', 'yuv420p', '-t', `${seconds}`, '-y', output],
  ];
}

/** FFmpeg reports no progress until all inputs are open, so estimate it from the elapsed time. */
function watchProgress({ setProgress }: ExportFiles, length: number) {
  const start = Date.now();
  let shown = 0;
  // Both the timer and FFmpeg report through here. Keeping the maximum stops the bar from going
  // back when the estimate was ahead of the real share.
  function reach(share: number, most: number) {
    shown = Math.max(shown, Math.min(most, Math.floor(share)));
    setProgress(shown);
  }
  // Length is in milliseconds. For 3000 the estimate takes the minimum of 8000, so it shows 45
  // after four seconds and waits at 90.
  const timer = setInterval(
    () => reach(((Date.now() - start) / Math.max(2.5 * length, 8000)) * 90, 90),
    400,
  );
  return {
    onProgress: (written: number) => reach((written / length) * 100, 99),
    stop: () => clearInterval(timer),
  };
}

const deliver: Delivery = async (path) => {
  await saveToAlbum({ path, type: 'video' }).catch((error: Error) => {
    throw new ExportNotice(`保存到相册失败: ${error.message || '未知错误'}`);
  });
  return '已保存到相册';
};

export const unreadableItem = (index: number) => `无法处理第 ${index + 1} 个素材`;

export const gridJob = (collage: Collage): ExportJob => ({
  name: 'video_grid',
  commandFailure: '导出失败，请重试',
  unreadable: unreadableItem,
  deliver,
  async make(files) {
    const { inputs, outputPath, signal, onWritten, workPath } = files;
    const blind = inputs.findIndex(({ picture }) => !picture);
    if (blind >= 0) throw new ExportNotice(unreadableItem(blind));
    // A picture counts as 0, even an animated one.
    const lengths = inputs.map(({ duration }, index) =>
      collage.items[index]?.type === 'video' ? duration : 0,
    );
    const seconds = Math.max(...lengths) || SECONDS_OF_PICTURES;
    // `Promise.all` keeps the order, so the indexes still match the items.
    const opened = await Promise.all(
      inputs.map((input) =>
        isAnimation(input) ? makeSeekable(input, workPath('animation', '.mkv'), { signal }) : input,
      ),
    );
    const { onProgress, stop } = watchProgress(files, seconds * 1000);
    const command = (output: string) => gridArguments(collage, opened, seconds, output);
    // The timer has to be cleared after a failure or a cancellation too, or it would go on
    // reporting progress.
    await produce(outputPath, command, { signal, onProgress, onWritten }).finally(stop);
  },
});
