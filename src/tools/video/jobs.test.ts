// @vitest-environment node
import '@/media/testing/phone';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test, vi } from 'vitest';
import { execute } from '@/media/service';
import { makePicture, probed } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { emitter } from '@/services/emitter';
import { overlays } from '@/services/overlays';
import { CropBox } from './common/crop/CropBox';
import { CROP_RATIOS } from './common/crop/cropRatios';
import { TrimRange } from './common/trim/TrimRange';
import type { ExportJob } from './common/VideoExport';
import { VideoTool } from './common/VideoTool';
import { compressJob } from './compress/compressJob';
import { coverJob } from './cover/coverJob';
import { cropJob } from './crop/cropJob';
import { audioJob } from './export-audio/audioJob';
import { imageJob } from './export-image/imageJob';
import { convertJob } from './format-convert/convertJob';
import { mirrorJob } from './mirror/mirrorJob';
import { trimJob } from './trim/trimJob';

// These tests encode real videos, which can take longer than the default limits allow.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });

const phoneDir = join(cacheDir, '..');
/**
 * A folder may not exist before the first export into it, so a missing one counts as empty.
 */
const filesIn = (folder: string) => {
  const path = join(phoneDir, folder);
  return existsSync(path) ? readdirSync(path).map((name) => join(path, name)) : [];
};
const showToast = vi.fn();
// Replaces the real toast, so that the tests can read what the user would be told.
overlays.showToast = showToast;

const album = () => filesIn('DCIM/Camera');

/** White that gets darker for three seconds, behind a black left quarter. */
async function makeVideo(name: string, size = '160x120', ...more: string[]): Promise<string> {
  const path = join(cacheDir, name);
  // The box is drawn after the fade, so the left quarter is black from the first frame on, while
  // the rest goes from white to black.
  const drawn = 'fade=out:d=3,drawbox=w=iw/4:c=black:t=fill';
  // The name decides about the sound: a file with "silent" in its name gets no audio stream.
  const sound = name.includes('silent') ? [] : ['-f', 'lavfi', '-i', 'sine=d=3'];
  // Extra arguments replace the default encoder settings altogether, so a caller that only wants
  // to add a filter has to repeat them.
  await execute([
    ...['-f', 'lavfi', '-i', `color=white:r=25:d=3:s=${size},${drawn}`, ...sound],
    ...[...(more.length ? more : ['-c:v', 'h264_mediacodec', '-b:v', '1M']), '-y', path],
  ]);
  return path;
}

/** How bright both sides of the frame after so many seconds are, from 0 to 10. */
async function leftAndRight(path: string, seconds: number): Promise<number[]> {
  const raw = join(cacheDir, 'frame.raw');
  // Shrinks the frame to eight grey pixels in one row, each the average of an eighth of the width.
  // The black quarter covers the first two, so the first byte is purely the left side and the last
  // one purely the right.
  const look = ['-vf', 'scale=8:1:flags=area,format=gray', '-f', 'rawvideo'];
  await execute(['-ss', `${seconds}`, '-i', path, '-frames:v', '1', ...look, '-y', raw]);
  const row = readFileSync(raw);
  // Maps 0 to 255 onto 0 to 10, which hides small losses from encoding.
  return [row.at(0)!, row.at(-1)!].map((grey) => Math.round(grey / 25.5));
}

/** Exports as the screen does, and gives what is new in the album. */
async function run(path: string, jobOf: (tool: VideoTool) => ExportJob, currentTime = 0) {
  const tool = new VideoTool(path);
  const { size, duration } = await probed(path);
  const [width = 0, height = 0] = `${size}`.split('x').map(Number);
  // Does what the player does on the screen, where the tool learns the duration and size only once
  // the video has loaded.
  tool.loaded({ duration, naturalSize: { width, height } });
  tool.seek(currentTime);
  const before = album();
  await tool.export(jobOf(tool));
  // Undefined if the export has added nothing to the album.
  return album().filter((file) => !before.includes(file))[0];
}
const toast = () => showToast.mock.lastCall;
const saved = ['已保存到相册', { type: 'success' }];

// `toast` reads the last call, which would otherwise still be the one from the test before.
beforeEach(() => showToast.mockClear());

test('mirrored, also at an odd size', async () => {
  const made = (await run(
    await makeVideo('odd.webm', '161x121', '-c:v', 'libvpx'),
    () => mirrorJob,
  ))!;
  expect(toast()).toEqual(saved);
  // Each odd side loses a pixel, so 161x121 becomes 160x120.
  expect(await probed(made)).toMatchObject({ size: '160x120', sound: true });
  // The source has its black quarter on the left, so a mirrored frame reads bright, then dark.
  expect(await leftAndRight(made, 0)).toEqual([10, 0]);
});

test('with another first picture and nothing else changed', async () => {
  const made = (await run(await makeVideo('clip.mp4'), coverJob, 2))!;
  // The cover is taken at 2 s, when two thirds of the fade are over and a third of the brightness
  // is left, which rounds to 3.
  expect(await leftAndRight(made, 0)).toEqual([0, 3]);
  // One frame later, at 25 frames a second, the original brightness is back, so only the first
  // picture was replaced.
  expect(await leftAndRight(made, 0.04)).toEqual([0, 10]);
  expect(await probed(made)).toMatchObject({ duration: expect.closeTo(3, 1), sound: true });
  // The still picture made for the cover must not stay behind in the cache.
  expect(filesIn('cache').filter((file) => file.endsWith('.jpg'))).toEqual([]);
});

test('the last frame as a picture', async () => {
  // The position is the very end of a video of 3 s, past the start of its last frame. The export
  // still has to find a picture there, and by then the fade has made it black.
  const made = (await run(await makeVideo('clip.mp4'), imageJob, 3))!;
  expect(made).toMatch(/exported_image_\d+\.jpg$/);
  expect(await leftAndRight(made, 0)).toEqual([0, 0]);
});

test('the sound alone, where there is one', async () => {
  await run(await makeVideo('clip.mp4'), () => audioJob);
  expect(toast()).toEqual(['保存成功', { type: 'success' }]);
  expect(filesIn('Download/Tamble/音频')).toEqual([
    expect.stringMatching(/extracted_audio_\d+\.mp3$/),
  ]);
  await run(await makeVideo('silent.mp4'), () => audioJob);
  expect(toast()).toEqual([expect.stringContaining('未检测到可识别的音频'), { type: 'error' }]);
  // Still the one file of the first export, so the failed one left nothing behind.
  expect(filesIn('Download/Tamble/音频')).toHaveLength(1);
});

test('in a container that cannot hold the old streams', async () => {
  const made = (await run(await makeVideo('clip.webm', '160x120', '-c:v', 'libvpx'), () =>
    convertJob('MP4'),
  ))!;
  expect(made).toMatch(/\.mp4$/);
  expect(await leftAndRight(made, 0)).toEqual([0, 10]);
});

test('cropped as it is seen, whatever the shape of its pixels', async () => {
  // Each pixel is shown twice as wide as it is high, so the stored 160x120 is seen as 320x120.
  const stretched = ['-vf', 'setsar=2', '-c:v', 'h264_mediacodec', '-b:v', '1M'];
  const made = (await run(await makeVideo('stretched.mp4', '160x120', ...stretched), (tool) => {
    // Replaces the size that `run` has reported with the one a player would show.
    tool.loaded({ duration: 3, naturalSize: { width: 320, height: 120 } });
    const range = new TrimRange(tool);
    range.change(1000, 2500);
    const box = new CropBox(tool);
    box.selectRatio(CROP_RATIOS[0]!);
    // The lower right quarter, as shares of the picture. Half of the stored 160x120 is the 80x60
    // expected below.
    box.draw({ x: 0.5, y: 0.5, width: 0.5, height: 0.5 });
    return cropJob(tool, range, box);
  }))!;
  expect(await probed(made)).toMatchObject({ size: '80x60', duration: expect.closeTo(1.5, 1) });
  // The range starts at 1 s, when a third of the fade is over and two thirds of the brightness are
  // left, which rounds to 7. Both sides match because the black quarter lies outside the box.
  expect(await leftAndRight(made, 0)).toEqual([7, 7]);
});

test('trimmed and given back instead of saved', async () => {
  const received: string[] = [];
  // The event carries a file URI, but the helpers below pass plain paths to FFmpeg.
  emitter.on('videoTrimCompleted', ({ path }) => received.push(path.replace('file://', '')));
  const made = await run(await makeVideo('clip.mp4'), (tool) => {
    const range = new TrimRange(tool);
    range.change(1000, 3000);
    return trimJob(range, true);
  });
  // Nothing new is in the album, since the result goes to the listener.
  expect(made).toBeUndefined();
  expect(toast()).toEqual(['裁剪完成', { type: 'success' }]);
  expect(received).toHaveLength(1);
  expect(await probed(received[0]!)).toMatchObject({ duration: expect.closeTo(2, 1) });
  // The first frame comes from 1 s of the source, so the right side has already faded to 7.
  expect(await leftAndRight(received[0]!, 0)).toEqual([0, 7]);
});

test('compressed, unless it would grow', async () => {
  // Noise is hard to compress, so this high bitrate is really used and leaves plenty to save.
  const noise = ['-vf', 'noise=alls=90:allf=t', '-c:v', 'h264_mediacodec', '-b:v', '6M'];
  const noisy = await makeVideo('noisy.mp4', '320x240', ...noise);
  const withPicture = join(cacheDir, 'with picture.mp4');
  // Adds a cover picture as a second video stream, which the compression has to cope with. The
  // streams are copied, so the noisy video itself stays the same.
  await execute([
    ...['-i', noisy, '-i', await makePicture('cover.jpg'), '-map', '0', '-map', '1'],
    ...['-c', 'copy', '-disposition:v:1', 'attached_pic', '-y', withPicture],
  ]);
  const made = (await run(withPicture, (tool) => compressJob(tool, 0)))!;
  expect(statSync(made).size).toBeLessThan(statSync(noisy).size / 2);

  // The same noise at a very low bitrate leaves nothing to gain, so the tool reports that and
  // saves no file.
  const poor = ['-vf', 'noise=alls=90:allf=t', '-c:v', 'h264_mediacodec', '-b:v', '50k'];
  const small = await makeVideo('silent small.mp4', '320x240', ...poor);
  expect(await run(small, (tool) => compressJob(tool, 0))).toBeUndefined();
  expect(toast()).toEqual(['原视频体积已很小，无需压缩', { type: 'info' }]);
  const left = filesIn('cache').filter((file) => file.includes('compressed_video'));
  expect(left).toHaveLength(1);
});

test('not at all when the user leaves meanwhile', async () => {
  const tool = new VideoTool(await makeVideo('clip.mp4', '1280x720'), { frames: 'test' });
  tool.loaded({ duration: 3, naturalSize: { width: 1280, height: 720 } });
  // Waits until the preview frames have begun to appear, so that closing has their files to clear
  // away as well.
  await vi.waitFor(() => expect(tool.frames?.list).not.toEqual([]), { timeout: 20_000 });
  const before = filesIn('DCIM/Camera');
  const exported = tool.export(mirrorJob);
  // A partial file in the cache shows that the export is under way. Closing earlier would not test
  // how a running one is stopped.
  await vi.waitFor(() => expect(filesIn('cache').join()).toContain('part_'));
  tool.close();
  expect(await exported).toBe(false);
  expect(album()).toEqual(before);
  // Polled, because the temporary files may disappear only some time after the export has
  // returned.
  await vi.waitFor(() => expect(filesIn('cache').join()).not.toMatch(/part_|_frames_/));
});
