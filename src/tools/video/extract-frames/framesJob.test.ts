// @vitest-environment node
import '@/media/testing/phone';

import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { tempDir } from '@/media/testing/phone';
import { makeNumberedClip } from '@/tools/common/testing/numberedClip';
import { runJob } from '@/tools/common/testing/runJob';
import { framesJob } from './framesJob';

test('saves the requested number of different frames', async () => {
  const onSaved = vi.fn();
  const job = framesJob(3, `${tempDir}/frames`, onSaved);
  const { files, toast } = await runJob(job, await makeNumberedClip('a.mp4'));
  expect(toast).toBe('success: 已保存 3 张图片到相册');
  // Hex strings are compared by their content, so the set below merges equal pictures. Buffers
  // would count as different objects even with the same bytes.
  const read = (file: string) => readFileSync(file, 'hex');
  expect(new Set(files.map(read)).size).toBe(3);
  // The callback must receive the same pictures in the same order as the saved files. Comparing
  // the content allows them to lie at different paths.
  expect(onSaved.mock.lastCall?.[0].map(read)).toEqual(files.map(read));
});
