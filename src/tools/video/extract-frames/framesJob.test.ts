// @vitest-environment node
import '@/media/testing/phone';

import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { framesJob } from './framesJob';

test('saves as many different pictures as were asked for', async () => {
  const { files, toast } = await runJob(framesJob(3), await makeNumberedClip('a.mp4'));
  expect(toast).toBe('success: 已保存 3 张图片到相册');
  expect(new Set(files.map((file) => readFileSync(file, 'hex'))).size).toBe(3);
});
