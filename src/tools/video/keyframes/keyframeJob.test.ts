// @vitest-environment node
import '@/media/testing/phone';

import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { decoded, makeClip, remake } from '@/media/testing/clips';
import { runJob } from '@/tools/common/testing/runJob';
import { Keyframes } from './Keyframes';
import { keyframeJob } from './keyframeJob';

// Checks the two separate calculations against the same keyframes: `framing` for the preview, and
// the filter expression for the export.
test('interpolates between keyframes in the preview and in the export', async () => {
  const player = observable({ currentTime: 0.52 });
  const keyframes = new Keyframes(player);
  keyframes.set('zoom', 200);
  keyframes.set('x', 0);
  keyframes.set('y', 100);
  // Halfway between zoom 100, x 50, y 50 at 0 s and the values set above. The exact halves show
  // that the keyframe set at 0.52 s counts as one at 0.5 s.
  runInAction(() => Object.assign(player, { currentTime: 0.25 }));
  expect(keyframes.framing).toEqual({ zoom: 150, x: 25, y: 75 });

  // White in the bottom left quarter of the 64x48 picture, black elsewhere.
  const bottomLeft = "geq=lum='16+219*lt(X,32)*gte(Y,24)':cb=128:cr=128";
  const plain = await makeClip('a.mp4', { picture: 'color=r=2', size: '64x48', sound: false });
  const { file } = await runJob(
    keyframeJob(keyframes.items),
    await remake(plain, 'b.mp4', ['-vf', bottomLeft]),
  );
  // Averages each frame to one grey pixel. The first frame is a quarter white, about 64, which
  // gives 1. From 0.5 s on, the white quarter fills the picture: 255 / 64 rounds to 4.
  const frames = await decoded(file, ['-vf', 'scale=1:1:flags=area,format=gray', '-f', 'rawvideo']);
  expect([...frames].map((grey) => Math.round(grey / 64))).toEqual([1, 4, 4, 4]);
});

test.each(['bt709', 'smpte170m'])('zooming keeps the colours of %s', async (matrix) => {
  const green = await makeClip('green.mp4', { picture: 'color=c=#00C800:r=10', duration: 1 });
  // Converts the pixels to the matrix and also declares it, so that the source is consistent in
  // both cases.
  const tagged = ['-vf', `scale=out_color_matrix=${matrix}`, '-colorspace', matrix];
  const source = await remake(green, `${matrix}.mp4`, [...tagged, '-c:v', 'h264_mediacodec']);
  const { file } = await runJob(keyframeJob([{ time: 0, zoom: 200, x: 0, y: 0 }]), source);
  // Players assume HD colours if a large video declares none.
  const shown = 'setparams=colorspace=bt709,format=rgb24,crop=1:1';
  const pixel = await decoded(file, ['-vf', shown, '-frames:v', '1', '-f', 'rawvideo']);
  // A precision of -1 allows a difference of less than 5 per channel, which leaves room for lossy
  // encoding.
  expect([...pixel]).toEqual([0, 200, 0].map((value) => expect.closeTo(value, -1)));
});
