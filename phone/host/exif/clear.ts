import { readFile, writeFile } from 'node:fs/promises';
import { convertPicture } from '../convertPicture.ts';
import { writeWhole } from '../writeWhole.ts';
import { turns } from './orientation.ts';
import { readExif } from './read.ts';
import { extensionOf, stripMetadata } from './strip.ts';

const qualities = { '.jpg': ['-q:v', '2'], '.png': [], '.webp': ['-q:v', '95'], '.gif': [] };

/**
 * Writes a copy without metadata. A picture that only its EXIF tag rotates is encoded again; any
 * other keeps its pixels.
 */
export async function clearExif(source: string, destination: string): Promise<void> {
  let picture: Buffer = await readFile(source);
  const extension = extensionOf(picture);
  const turn = extension === '.gif' ? undefined : turns[`${readExif(picture).Orientation}`];
  if (turn) {
    const args = ['-noautorotate', '-i', source, '-vf', turn, ...qualities[extension]];
    picture = await convertPicture(args, extension);
  }
  const cleared = stripMetadata(picture);
  await writeWhole(destination, (beside) => writeFile(beside, cleared));
}
