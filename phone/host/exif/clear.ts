import { readFile, writeFile } from 'node:fs/promises';
import { convertPicture } from '../convertPicture.ts';
import { writeWhole } from '../writeWhole.ts';
import { readExif } from './read.ts';
import { extensionOf, stripMetadata } from './strip.ts';

/** What a viewer does for each orientation. FFmpeg would do it by itself for a JPEG only. */
const turns: Record<string, string> = {
  2: 'hflip',
  3: 'hflip,vflip',
  4: 'vflip',
  5: 'transpose=cclock_flip',
  6: 'transpose=clock',
  7: 'transpose=clock_flip',
  8: 'transpose=cclock',
};

const qualities = { '.jpg': ['-q:v', '2'], '.png': [], '.webp': ['-q:v', '95'] };

/** A picture that stands upright only by its tag is encoded anew; any other keeps its pixels. */
export async function clearExif(source: string, destination: string): Promise<void> {
  let picture: Buffer = await readFile(source);
  const extension = extensionOf(picture);
  const turn = turns[`${readExif(picture).Orientation}`];
  if (turn) {
    const args = ['-noautorotate', '-i', source, '-vf', turn, ...qualities[extension]];
    picture = await convertPicture(args, extension);
  }
  const cleared = stripMetadata(picture);
  await writeWhole(destination, (beside) => writeFile(beside, cleared));
}
