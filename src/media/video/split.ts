/*
 * Cuts a video into one MP4 file and one thumbnail per segment, working through the segments in
 * order. The source is described once, then replaced by a seekable version where possible, and the
 * same description serves every cut. Results keep the order of the request, and a failed file
 * becomes an empty path instead of an exception. Only a full storage is deliberately passed on,
 * which ends the whole run without results.
 */
import { isStorageFull } from '@/services/storageFull';
import { type ExecuteOptions, produce } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { normalizeVideoFilters } from '../input/normalize';
import { withSeekable } from '../input/produceFrom';
import { inRange } from '../input/range';
import { extractSegmentThumbnail } from './frames';
import { partArguments } from './trim';

/** All times are in milliseconds. */
interface Segment {
  startTime: number;
  endTime: number;
}

export interface SplitOptions extends Omit<ExecuteOptions, 'onProgress'> {
  inputPath: string;
  /** An existing folder. */
  outputDir: string;
  segments: Segment[];
  videoEncoder?: string;
  audioBitrate?: number;
  thumbnailQuality?: number;
  onSegmentProgress?(done: number, total: number): void;
}

export interface SplitSegmentResult extends Segment {
  /** Starting at 1. */
  index: number;
  duration: number;
  /** Both paths are '' if the file could not be written. */
  outputPath: string;
  thumbnailPath: string;
  success: boolean;
}

/**
 * Splits a video into files. If a segment fails, the others are still written, unless the storage is
 * full.
 */
export async function splitVideo(options: SplitOptions): Promise<SplitSegmentResult[]> {
  const input = await describeInput(options.inputPath);
  return (
    withSeekable(input, options, (seekable) => cutAll(seekable, options))
      // If the seekable copy cannot be made, cut the original, so that every segment gets a result.
      .catch((error) => {
        // Cutting the original would need storage as well, so a second pass is pointless here.
        if (isStorageFull(error)) throw error;
        return cutAll(input, options);
      })
  );
}

async function cutAll(input: MediaInput, options: SplitOptions): Promise<SplitSegmentResult[]> {
  const { segments, outputDir, thumbnailQuality } = options;
  const results: SplitSegmentResult[] = [];
  for (const { startTime, endTime } of segments) {
    // Failed segments are pushed too, so numbers match positions in the request: if the second
    // fails, the third is still segment_003.mp4.
    const index = results.length + 1;
    const number = `${index}`.padStart(3, '0');
    const picture = `${outputDir}/thumb_${number}.jpg`;
    const video = `${outputDir}/segment_${number}.mp4`;
    const thumbnailPath = await pathOf(
      picture,
      extractSegmentThumbnail(input.path, picture, startTime, thumbnailQuality, options),
    );
    const outputPath = await pathOf(video, cut(input, options, { startTime, endTime }, video));
    // Depends on the video alone; a segment without a thumbnail still counts as a success.
    const success = outputPath !== '';
    const duration = endTime - startTime;
    results.push({ index, startTime, endTime, duration, outputPath, thumbnailPath, success });
    options.onSegmentProgress?.(index, segments.length);
  }
  return results;
}

const pathOf = (path: string, written: Promise<void>): Promise<string> =>
  written.then(
    () => path,
    (error) => {
      if (isStorageFull(error)) throw error;
      return '';
    },
  );

const cut = (
  input: MediaInput,
  options: SplitOptions,
  { startTime, endTime }: Segment,
  path: string,
): Promise<void> =>
  produce(
    path,
    (output) => {
      // Milliseconds become seconds: a segment from 1500 to 4000 gives start 1.5 and length 2.5.
      const range = { start: startTime / 1000, length: (endTime - startTime) / 1000 };
      const part = inRange(input, range);
      return partArguments(part, normalizeVideoFilters(part, { keepHdr: true }), options, output);
    },
    { ...options, onProgress: undefined },
  );
