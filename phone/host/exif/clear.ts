import { readFile, writeFile } from 'node:fs/promises';
import { convertPicture } from '../convertPicture.ts';
import { writeAtomically } from '../writeAtomically.ts';
import { turns } from './orientation.ts';
import { readExif } from './read.ts';
import { extensionOf, stripMetadata } from './strip.ts';

const qualities = { '.jpg': ['-q:v', '2'], '.png': [], '.webp': [], '.gif': [] };

/**
 * Writes a copy without metadata. A picture that only its EXIF tag rotates is encoded again; any
 * other keeps its pixels.
 */
export async function clearExif(source: string, destination: string): Promise<void> {
  const picture = await readFile(source);
  const extension = extensionOf(picture);
  // A GIF has no such tag, and viewers ignore that of a WebP.
  const isTurned = extension === '.jpg' || extension === '.png';
  const turn = isTurned ? turns[`${readExif(picture).Orientation}`] : undefined;
  // Throws if the picture is cut off.
  let cleared = stripMetadata(picture);
  if (turn) {
    // By default, FFmpeg fills the missing part of a JPEG with green.
    const strictly = extension === '.jpg' ? ['-err_detect', 'explode'] : [];
    const args = [...strictly, '-noautorotate', '-i', source, '-vf', turn, ...qualities[extension]];
    cleared = stripMetadata(await convertPicture(args, extension));
  }
  await writeAtomically(destination, (beside) => writeFile(beside, cleared));
}
