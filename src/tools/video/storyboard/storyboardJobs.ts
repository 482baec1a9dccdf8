/*
 * Defines the jobs that cut a video into segments, save these separately and join them into one
 * video. Cutting yields `StoryboardSegment`s, which the user then reorders and marks as mirrored;
 * the other two jobs take that list in its current order. Mirroring is carried out as late as
 * this, by `asShown`, which both of them call for each segment. A segment without a file has an
 * empty `outputPath`.
 */
import {
  fileUri,
  getFileName,
  getVideoEncoderWithQuality,
  produce,
  saveToAlbum,
  splitVideo,
} from '@/media';
import { toAlbum } from '@/tools/common/export/deliveries';
import { type ExportFiles, type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import type { Segment } from '@/tools/common/split/SplitPoints';
import type { SplitResults } from '@/tools/common/split/SplitRuns';
import { concatSegments, saveEachJob, splitJob } from '@/tools/common/split/splitJobs';

export interface StoryboardSegment extends Segment {
  /** '' if there is none. */
  thumbnailUri: string;
  /** Only applied when the segment is saved or joined. */
  isMirrored: boolean;
}

/**
 * Adds the route to the app's list, so that the parameters given to `navigate` are checked.
 */
declare module '@/services/routes' {
  interface Routes {
    VideoStoryboardResult: SplitResults<StoryboardSegment> | undefined;
  }
}

/**
 * Result n of `splitVideo` is merged with planned segment n, so it must return as many results as
 * planned, in the same order.
 */
export const cutJob = (planned: Segment[], onCut: (run: StoryboardSegment[]) => void): ExportJob =>
  splitJob({
    name: 'storyboard_output',
    onCut,
    async cut({ inputPath, outputPath, signal, setProgress }) {
      const results = await splitVideo({
        inputPath,
        outputDir: outputPath,
        segments: planned,
        thumbnailQuality: 5,
        signal,
        // Whole percents, rounded down: 1 of 3 segments gives 33.
        onSegmentProgress: (done, total) => setProgress(Math.floor((done / total) * 100)),
      });
      // This `outputPath` is the file of one segment and hides the outer one, which is the folder.
      // Without a thumbnail, the empty path is kept rather than made into a URI.
      return results.map(({ outputPath, thumbnailPath }, place) => ({
        ...planned[place]!,
        outputPath,
        thumbnailUri: thumbnailPath && fileUri(thumbnailPath),
        isMirrored: false,
      }));
    },
  });

/**
 * Returns the segment's file, or a mirrored copy with the same encoding, so that both can be joined
 * without re-encoding.
 */
async function asShown(segment: StoryboardSegment, copy: string, files: ExportFiles) {
  // This is the original file, not a copy, so callers must not change or delete it.
  if (!segment.isMirrored) return segment.outputPath;
  // Only the picture needs encoding again; the sound is copied.
  await produce(
    copy,
    (output) => [
      ...['-i', segment.outputPath, '-vf', 'hflip', ...getVideoEncoderWithQuality(5).split(' ')],
      ...['-c:a', 'copy', '-y', output],
    ],
    { signal: files.signal },
  );
  return copy;
}

export const saveAllJob = (segments: StoryboardSegment[]): ExportJob =>
  saveEachJob(segments, {
    async prepare(segment, files) {
      // The copy keeps the name of the segment's file, so two segments with equal names would
      // write to the same path.
      const copy = `${files.outputPath}/${getFileName(segment.outputPath)}`;
      return { ...segment, outputPath: await asShown(segment, copy, files) };
    },
    save: ({ outputPath }) => saveToAlbum({ path: outputPath }),
    success: (count) => `已保存 ${count} 个分镜到相册`,
  });

/** Re-encodes the sound. When copied, the padding of each segment would accumulate and delay it. */
const JOIN_CODECS = [
  ...['-c:v', 'copy', '-af', 'aresample=async=1:min_hard_comp=0.01:first_pts=0'],
  ...['-c:a', 'aac', '-b:a', '128k'],
];

/**
 * Segments without a file are left out and counted, and those present keep their order.
 */
export function joinJob(segments: StoryboardSegment[]): ExportJob {
  const present = segments.filter(({ outputPath }) => outputPath);
  const missing = segments.length - present.length;
  return {
    name: 'exported_video',
    madeFrom: present.map(({ outputPath }) => outputPath),
    async make(files) {
      // Collects the files in the order in which they are to be joined, so the mirroring runs one
      // segment after the other.
      const paths: string[] = [];
      for (const [place, segment] of present.entries()) {
        paths.push(await asShown(segment, files.workPath('export_mirrored', '.mp4'), files));
        // Mirroring fills the first half of the progress: four segments give 12, 25, 37 and 50.
        files.setProgress(Math.floor(((place + 1) / present.length) * 50));
      }
      // The picture is copied here, so all paths must have the same encoding.
      await concatSegments(paths, files, JOIN_CODECS);
    },
    async deliver(path, options) {
      const saved = await toAlbum({ success: '视频已导出到相册' })(path, options);
      // By now the video is in the album. The notice doesn't undo that; it replaces the success
      // message with one that tells how many segments are missing.
      if (missing) throw new ExportNotice(`${saved}，缺少 ${missing} 个分镜`, 'info');
      return saved;
    },
  };
}
