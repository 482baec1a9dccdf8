import { extractSegmentThumbnail, fileUri, generateUID, type MediaInput } from '@/media';
import type { InputFile } from '../visit/InputFile';
import type { ToolVisit } from '../visit/ToolVisit';

export interface ProbedClip {
  /** Unique per clip, even if the same file is picked twice. */
  id: string;
  file: InputFile;
  input: MediaInput;
  /** Milliseconds. */
  duration: number;
  thumbnailUri?: string;
}

/** For `ClipList.load`: returns undefined if the file cannot be read or does not suit the tool. */
export async function probeClip(
  visit: ToolVisit,
  uri: string,
  isUsable: (input: MediaInput) => boolean,
): Promise<ProbedClip | undefined> {
  const file = visit.input(uri);
  const input = await file.describe();
  if (input && isUsable(input)) {
    return { id: generateUID(), file, input, duration: input.duration * 1000 };
  }
  file.close();
  return undefined;
}

/** A clip without a duration would disappear when joined with others. */
export const isVideo = ({ picture, duration }: MediaInput): boolean => !!picture && duration > 0;

export const hasSound = ({ sounds }: MediaInput): boolean => sounds.length > 0;

/**
 * Returns the URL of the clip's first frame, or undefined on failure; the tile then keeps its
 * placeholder.
 */
export function makeThumbnail(
  visit: ToolVisit,
  { input }: Pick<ProbedClip, 'input'>,
): Promise<string | undefined> {
  const path = visit.workPath('clip_thumbnail', '.jpg');
  return visit
    .run((run) => extractSegmentThumbnail(input.path, path, 0, 5, run))
    .then(
      () => fileUri(path),
      () => undefined,
    );
}
