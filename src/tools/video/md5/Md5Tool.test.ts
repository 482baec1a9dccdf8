// @vitest-environment node
import '@/media/testing/phone';

import { rmSync } from 'node:fs';
import { expect, test } from 'vitest';
import { getMD5 } from '@/media';
import { decoded, makePicture } from '@/media/testing/clips';
import { recordToasts, watchFolders } from '@/tools/common/testing/runJob';
import { Md5Tool } from './Md5Tool';

// The broken file comes first, so the second one is saved only if the loop goes on after an error.
test('continues after a failed file, and changes the MD5 without changing the pixels', async () => {
  const [toasts, saved] = [recordToasts(), watchFolders('DCIM')];
  const [uri, gone] = [await makePicture('a.jpg', '32x24'), await makePicture('b.jpg', '32x24')];
  const tool = new Md5Tool({ page: 'ImageToolsBatchMD5' });
  await tool.pick([
    { uri: gone, filename: 'b.jpg' },
    { uri, filename: 'a.jpg' },
  ]);
  // Deletes the work copy and not the picked picture. Reading has already succeeded, so the
  // failure happens during the export.
  rmSync(tool.files.items[0]!.id);
  await tool.export();

  const [file = ''] = saved();
  const { md5, newMd5 } = tool.files.items[1]!;
  expect([toasts, newMd5, newMd5 === md5]).toEqual([
    ['error: 1 个文件修改失败'],
    await getMD5(file),
    false,
  ]);
  // Compares decoded pixels, because the files themselves must differ.
  expect(await decoded(file, ['-f', 'rawvideo'])).toEqual(await decoded(uri, ['-f', 'rawvideo']));
});
