// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import type { MediaAsset } from '@/media/picker';
import { decoded, makeClip, makePicture, probed, remake } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import { LAYOUT_CONFIGS } from '@/tools/common/layouts/layouts';
import { makeFadingClip } from '@/tools/common/testing/fadingClip';
import { frameNumbers, makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { recordToasts, runJob } from '@/tools/common/testing/runJob';
import { middleColors } from '@/tools/common/testing/unlikeClips';
import { GridTool } from './GridTool';
import { type CellLook, gridJob } from './gridJob';

/**
 * The baseline look, with no turn and no flip. The cells below spread it and override only what
 * they test.
 */
const plain: CellLook = { type: 'video', rotation: 0, flipHorizontal: false, flipVertical: false };
/**
 * The `!` hides an unknown id here, so a misspelt one arrives as undefined and fails later inside
 * the job.
 */
const layoutOf = (id: string) => LAYOUT_CONFIGS.find((layout) => layout.id === id)!;
/**
 * This holds a promise that is shared by several tests, so the clip is made once and each test
 * awaits it. At 10 frames a second, half a second is five frames.
 */
const short = makeClip('short.mp4', {
  picture: 'color=c=black:r=10',
  size: '64x48',
  duration: 0.5,
});

// Five items go into a layout of six cells. The first clip is cut to one second and the second
// lasts half a second, so the longer one sets the length and the shorter one must hold its last
// frame. Pictures add nothing to the length.
test('rotates, flips and fills cells, and shows pictures and short videos until the end', async () => {
  const sided = await remake(await makeFadingClip('sided.mp4', { size: '64x64' }), 'cut.mp4', [
    '-t',
    '1',
  ]);
  // White for 0.1 s, then black for 1 s.
  const flash = ['-vf', 'drawbox=c=white:t=fill:enable=not(n)', '-frames:v', '2'];
  // `not(n)` is 1 only for frame 0, so only the first frame is painted white. The final delay is
  // in hundredths of a second, which keeps the black frame on screen from 0.1 s to 1.1 s,
  // including the moment sampled below.
  const gif = await remake(await short, 'flash.gif', [...flash, '-final_delay', '100']);
  // An animation under the extension of a still picture, so the extension alone does not tell the
  // two apart.
  const apng = await remake(await short, 'black.png', ['-f', 'apng']);
  const still = await remake(await short, 'black.jpg', ['-frames:v', '1']);
  const image: CellLook = { ...plain, type: 'image' };
  const job = gridJob({
    items: [{ ...plain, rotation: 90, flipVertical: true }, plain, image, image, image],
    layout: layoutOf('grid-6-3x2'),
    ratio: { width: 3, height: 2 },
    border: { outerWidth: 0, innerWidth: 0 },
    canvasSize: { width: 300, height: 200 },
  });
  const { file } = await runJob(job, [sided, await short, gif, still, apng]);
  // The ratio 3:2 with a longer side of 1280 gives a height of 853.3, which ends up as the even
  // 854. The precision of 0.5 digits allows about 0.16 s of difference.
  expect(await probed(file)).toEqual({
    size: '1280x854',
    duration: expect.closeTo(1, 0.5),
    sound: false,
  });

  // Takes one frame at 0.9 s and averages it down to 3 by 8 grey pixels of one byte each: one
  // column per column of cells and four rows per row of cells.
  const look = [
    '-ss',
    '0.9',
    '-frames:v',
    '1',
    '-vf',
    'scale=3:8:flags=area,format=gray',
    '-f',
    'rawvideo',
  ];
  const shades = [...(await decoded(file, look))].map((grey) => (grey > 127 ? '.' : '#')).join('');
  // Splits the 24 characters into rows of three. The dots at the top left are the bright part of
  // the turned clip, and those at the bottom right are the white ground in the cell without an
  // item.
  expect(shades.match(/.../g)).toEqual(['.##', '.##', '.##', '###', '##.', '##.', '##.', '##.']);
});

test('SD and HD clips keep their colours side by side', async () => {
  const sd = makeClip('green.mp4', { picture: 'color=c=0x20A040:r=10', duration: 0.2 });
  const job = gridJob({
    items: [plain, plain],
    layout: layoutOf('vertical-2'),
    ratio: { width: 8, height: 1 },
    border: { outerWidth: 0, innerWidth: 0 },
    canvasSize: { width: 320, height: 40 },
  });
  const { file } = await runJob(job, [await sd, await recordingsOf(sd)('hd colors.mp4')]);
  const [whereTheyMeet] = await middleColors(file);
  // A precision of -1 allows each channel to be off by less than 5.
  expect(whereTheyMeet).toEqual([0x20, 0xa0, 0x40].map((v) => expect.closeTo(v, -1)));
});

test('a video that starts late shows its first frame until then', async () => {
  const late = await recordingsOf(makeNumberedClip('numbers.mp4'))('late and silent.mp4');
  const job = gridJob({
    items: [plain],
    layout: layoutOf('vertical-2'),
    ratio: { width: 1, height: 1 },
    border: { outerWidth: 0, innerWidth: 0 },
    canvasSize: { width: 100, height: 100 },
  });
  const shown = await frameNumbers((await runJob(job, late)).file);
  // At 30 frames a second these are 0.1, 0.5 and 1 second. The earliest one already shows number
  // 4, the first frame that the recording has, and not an empty cell.
  expect([3, 15, 30].map((frame) => shown[frame])).toEqual([4, 5, 10]);
});

test('a single upright video stays upright', async () => {
  const job = gridJob({
    items: [plain],
    layout: layoutOf('vertical-2'),
    ratio: { width: 2, height: 1 },
    border: { outerWidth: 0, innerWidth: 0 },
    canvasSize: { width: 200, height: 100 },
  });
  const { file } = await runJob(job, await recordingsOf(short)('upright.mp4'));
  // The ratio 2:1 alone decides the size, whatever the orientation of the clip.
  expect(await probed(file)).toMatchObject({ size: '1280x640' });
});

test('ignores items without a cell, and names an unreadable one', async () => {
  const toasts = recordToasts();
  const tool = new GridTool([await short, await makePicture('b.png', '32x32'), '/missing.mp4']);
  await tool.export();
  // A layout of two cells leaves the third item without one, so the missing file no longer stops
  // the second export.
  tool.settings.setLayout(layoutOf('vertical-2'));
  const { duration } = await probed((await tool.export())!);
  expect(toasts).toEqual(['error: 无法处理第 3 个素材', 'success: 已保存到相册']);
  expect(duration).toBeCloseTo(0.5, 0.5);
});

test('a picked file goes into the first empty cell, or replaces an item and its rotation', () => {
  const tool = new GridTool(['/a.MOV']);
  const pick = (cell: number, uri: string) => {
    tool.pickFor(cell);
    tool.pick([{ uri } as MediaAsset]);
  };
  // Cell 3 is picked while there is only one item, so the file lands at index 1.
  pick(3, '/b.mp4');
  tool.edit(0);
  tool.rotate();
  expect(tool.items).toMatchObject([{ type: 'video', rotation: 90 }, { file: { uri: '/b.mp4' } }]);
  // Replacing the item at index 0 also drops the 90 degrees that it was given above.
  pick(0, '/c.mp4');
  expect(tool.items).toMatchObject([{ file: { uri: '/c.mp4' }, rotation: 0 }, { rotation: 0 }]);
});
