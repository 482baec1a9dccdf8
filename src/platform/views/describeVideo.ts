import { measureLength } from '../measureLength';
import {
  endOfMovie,
  isCover,
  pixelAspectOf,
  rotationOf,
  withKnownDurations,
} from '../mediaStreams';
import { module } from '../module';
import { withoutWrongDuration } from '../withoutWrongDuration';
import type { VideoLoad } from './videoProps';

/**
 * Asks FFmpeg for what a load event states, since players do not know it for every file; undefined
 * if the file cannot be read.
 */
export async function describeVideo(uri: string): Promise<VideoLoad | undefined> {
  const stated = await module('FFmpeg')
    ?.mediaInformation(uri)
    .catch(() => null);
  if (!stated) return undefined;
  const found = await withoutWrongDuration(uri, withKnownDurations(stated));
  // Recordings of browsers state no duration anywhere.
  const duration = endOfMovie(found) || (await measureLength(uri, found).catch(() => 0));
  if (!duration) return undefined;
  const video = found.streams.find((stream) => stream.codec_type === 'video' && !isCover(stream));
  if (!video) return { duration, naturalSize: { width: 0, height: 0 } };
  const { height = 0 } = video;
  const width = Math.round((video.width ?? 0) * pixelAspectOf(video));
  const isTurned = rotationOf(video) % 180 === 90;
  return {
    duration,
    naturalSize: isTurned ? { width: height, height: width } : { width, height },
  };
}
