import { derivedFiles } from './derivedFiles.ts';

/** A small still picture of a video or photo. */
export const thumbnailOf = derivedFiles({
  name: 'thumbnails',
  extension: '.jpg',
  // A list that opens asks for dozens.
  atOnce: 4,
  options: () => ['-frames:v', '1', '-vf', 'scale=360:-2', '-q:v', '4'],
});
