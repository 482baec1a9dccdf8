import { createDecipheriv } from 'node:crypto';
import { appendFile, open, readFile, writeFile } from 'node:fs/promises';
import type { Segments, UnpackOptions } from '../../src/platform/contracts/Segments.ts';
import { kindOf, mediaIn } from '../host/download/segment.ts';
import { fail } from '../host/fail.ts';
import { resolvePhoneFile, resolvePhonePath } from '../host/folder.ts';
import { implement } from '../host/modules.ts';
import { writeAtomically } from '../host/writeAtomically.ts';

/** Returns null if the file is shorter than the range. */
async function read(path: string, range: UnpackOptions['range']): Promise<Buffer | null> {
  if (!range) return readFile(path);
  const { offset, length } = range;
  const file = await open(path);
  try {
    if ((await file.stat()).size < offset + length) return null;
    return (await file.read(Buffer.alloc(length), 0, length, offset)).buffer;
  } finally {
    await file.close();
  }
}

/** Returns null if the padding is invalid: the key is wrong, or the end is missing. */
function decrypt(bytes: Buffer, { key, iv }: NonNullable<UnpackOptions['cipher']>): Buffer | null {
  try {
    const cipher = createDecipheriv('aes-128-cbc', Buffer.from(key, 'hex'), Buffer.from(iv, 'hex'));
    return Buffer.concat([cipher.update(bytes), cipher.final()]);
  } catch {
    return null;
  }
}

export default implement<Segments>({
  async unpack({ from, to, range, cipher, seconds }) {
    const bytes = await read(await resolvePhonePath(from), range);
    const plain = bytes && cipher ? decrypt(bytes, cipher) : bytes;
    const media = plain && mediaIn(plain, seconds);
    if (media)
      await writeAtomically(await resolvePhoneFile(to), (beside) => writeFile(beside, media));
    return !!media;
  },
  async join(files, to) {
    await writeAtomically(await resolvePhoneFile(to), async (beside) => {
      const kinds = new Set<string>();
      for (const file of files) {
        const media = await readFile(await resolvePhonePath(file));
        kinds.add(kindOf(media));
        // FFmpeg would skip such a file without an error; servers send another clip once a link has
        // expired.
        if (kinds.size > 1 || (kinds.has('movie') && files.length > 1)) {
          throw fail('EINVAL', '视频分片的格式不一致，无法合并');
        }
        await appendFile(beside, media);
      }
    });
  },
});
