import { getMediaDuration } from '@/media/service';

let last: Promise<unknown> = Promise.resolve();

/** Seconds of a medium; asked one after another, since hundreds of tasks can come at once. */
export function askDuration(uri: string): Promise<number> {
  const asked = last.then(() => getMediaDuration(uri));
  last = asked.catch(() => {});
  return asked;
}
