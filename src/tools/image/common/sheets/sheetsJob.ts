/*
 * Renders sheets with FFmpeg and saves the resulting JPEGs to the album. Each layer first becomes
 * a BMP tile of its target size on white, including its badge if it has one. A second kind of run
 * then stacks the tiles of a sheet at their target positions. `make` works through sheets and
 * layers one after the other and returns the paths, which `deliver` passes to the album.
 */
import {
  checkAndCreateDir,
  getFileName,
  type MediaInput,
  openStill,
  produce,
  saveToAlbum,
} from '@/media';
import { saveFailure } from '@/services/storageFull';
import { type ExportJob, ExportNotice, throwIfStorageFull } from '@/tools/common/export/exportJob';
import { unreadablePicture } from '../still';
import type { Layer, Sheet } from './sheet';

/** Writes the number of a sheet as a square PNG with sides of `side` pixels. */
export type DrawBadge = (index: number, path: string, side: number) => Promise<void>;

/** FFmpeg arguments that render one layer on white. */
function tileArguments({ source, target, badge }: Layer, picture: MediaInput, badgePath: string) {
  // `exact=1` stops FFmpeg from rounding odd offsets and sizes in pictures with subsampled colour.
  // `rgba` keeps transparency for the overlay on white.
  const part = [
    `crop=${source.width}:${source.height}:${source.x}:${source.y}:exact=1`,
    `scale=${target.width}:${target.height}`,
    ...(picture.profile?.toSrgb ?? []),
    'format=rgba',
  ];
  // Without a badge, the first overlay stays unlabelled and is the output. With one, it is
  // labelled `[t]` and feeds the second overlay.
  const graph = [
    `color=white:s=${target.width}x${target.height},format=rgb24[b]`,
    `[0:v]${part.join(',')}[p]`,
    `[b][p]overlay=format=rgb${badge ? '[t]' : ''}`,
  ];
  if (badge) {
    // The badge's position is relative to `target`, whose corner is the tile's origin, so it needs
    // no offset.
    graph.push(`[1:v]scale=${badge.width}:${badge.height}[n]`);
    graph.push(`[t][n]overlay=${badge.x}:${badge.y}:format=rgb`);
  }
  // The order of the inputs matters: the graph reads the picture as input 0 and the badge as input
  // 1.
  return [
    ...[...openStill(picture), ...(badge ? ['-i', badgePath] : [])],
    ...['-filter_complex', graph.join(';'), '-frames:v', '1', '-pix_fmt', 'bgr24'],
  ];
}

/**
 * Combines the tiles with `xstack`, because a chain of overlays would need four times the memory.
 * The single pixel in the bottom right corner sets the output size, and using one thread keeps
 * overlapping tiles in order.
 */
function sheetArguments({ width, height, layers }: Sheet, tiles: string[]) {
  // The places must follow the order of the stack's inputs: the single pixel, then the tiles. For
  // a sheet of 81x41 the pixel goes to `80_40`.
  const places = [
    `${width - 1}_${height - 1}`,
    ...layers.map(({ target }) => `${target.x}_${target.y}`),
  ];
  const inputs = tiles.map((_, index) => `[${index}:v]`).join('');
  const stack = `xstack=inputs=${places.length}:layout=${places.join('|')}:fill=white`;
  // `yuvj444p` stores colour at full resolution, so edges between coloured areas stay sharp.
  return [
    ...tiles.flatMap((tile) => ['-i', tile]),
    ...['-filter_complex_threads', '1', '-filter_complex'],
    `color=white:s=1x1,format=bgr24[c];[c]${inputs}${stack}`,
    ...['-frames:v', '1', '-q:v', '2', '-pix_fmt', 'yuvj444p'],
  ];
}

async function saveAll(paths: string[]): Promise<string> {
  // The index equals the number of pictures already saved, because each save is awaited before the
  // next. If the third fails, the message reports 2 saved; if the first fails, it mentions no
  // count.
  for (const [saved, path] of paths.entries()) {
    await saveToAlbum({ path, type: 'photo' }).catch((error) => {
      const reason = saveFailure(error, saved ? '其余保存失败' : '导出成功，但保存到相册失败');
      throw new ExportNotice(saved ? `已保存 ${saved} 张，${reason}` : reason);
    });
  }
  return paths.length > 1 ? `已保存 ${paths.length} 张图片到相册` : '已保存到相册';
}

/** Renders all sheets before it saves any of them to the album. */
export const sheetsJob = (
  name: string,
  sheets: Sheet[],
  drawBadge?: DrawBadge,
): ExportJob<string[]> => ({
  name,
  extension: '',
  async make({ inputs, outputPath, signal, workPath, setProgress }) {
    const folder = workPath(name);
    await checkAndCreateDir(folder);
    await checkAndCreateDir(outputPath);
    // One run for each layer and one for each stack: two sheets with a single layer take 4 runs,
    // so progress moves in steps of 25.
    const runs = sheets.reduce((sum, { layers }) => sum + layers.length + 1, 0);
    let done = 0;
    async function run(path: string, command: string[]): Promise<string> {
      await produce(path, (output) => [...command, '-y', output], { signal });
      setProgress(Math.floor((100 * ++done) / runs));
      return path;
    }

    const made: string[] = [];
    for (const [index, sheet] of sheets.entries()) {
      const badgePath = `${folder}/badge_${index}.png`;
      const tiles: string[] = [];
      for (const layer of sheet.layers) {
        // The badge file has to exist before the tile's command reads it, so sheets with badges
        // need a `drawBadge`.
        if (layer.badge) await drawBadge?.(index, badgePath, layer.badge.width);
        const command = tileArguments(layer, inputs[layer.picture]!, badgePath);
        const path = `${folder}/tile_${index}_${tiles.length}.bmp`;
        // A full storage is checked first; otherwise it would be reported as an unreadable
        // picture.
        const tile = await run(path, command).catch((error) => {
          throwIfStorageFull(error);
          throw new ExportNotice(unreadablePicture(layer.picture));
        });
        tiles.push(tile);
      }
      // `outputPath` is a folder here, and its name becomes the prefix of the files, which are
      // numbered from 1.
      const path = `${outputPath}/${getFileName(outputPath)}_${index + 1}.jpg`;
      made.push(await run(path, sheetArguments(sheet, tiles)));
    }
    return made;
  },
  unreadable: unreadablePicture,
  deliver: (_, { made }) => saveAll(made),
});
