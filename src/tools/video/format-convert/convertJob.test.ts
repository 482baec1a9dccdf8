// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { describeInput } from '@/media';
import { makeClip } from '@/media/testing/clips';
import { type Recording, recordingsOf } from '@/media/testing/recordings';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { runJob } from '@/tools/common/testing/runJob';
import { convertJob, type VideoFormat } from './convertJob';

test('re-encodes streams that the container does not support', async () => {
  const clip = await makeFadingClip('clip.webm', { output: ['-c:v', 'libvpx'] });
  const { file } = await runJob(convertJob('MP4'), clip);
  expect(file).toMatch(/\.mp4$/);
  expect(await leftAndRight(file)).toEqual([0, 10]);
});

const recording = recordingsOf(makeClip('ordinary.mp4', { size: '96x54' }));

test.each<[Recording, VideoFormat, object]>([
  ['upright.mp4', 'MKV', { picture: { width: 54, height: 96 } }],
  ['old.wmv', 'MOV', { picture: { codec: 'h264' }, sounds: [{ codec: 'aac' }] }],
  ['old.wmv', 'MKV', { picture: { codec: 'h264' }, sounds: [{ codec: 'aac' }] }],
  // Streams that players support are copied.
  ['camera.mov', 'MOV', { sounds: [{ codec: 'pcm_s16le' }] }],
  ['spatial sound.mov', 'MP4', { sounds: [{ codec: 'aac' }] }],
])('converts %s to %s without changing how it plays', async (name, format, expected) => {
  const { file } = await runJob(convertJob(format), await recording(name));
  expect(await describeInput(file)).toMatchObject(expected);
});
