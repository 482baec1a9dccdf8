import {
  type MediaInput,
  produce,
  saveLocalAudioFileToUserVisibleDirectory,
  withoutSurround,
  withSeekable,
} from '@/media';
import { toPublicFolder } from '@/tools/common/export/deliveries';
import {
  type ExportFiles,
  type ExportJob,
  throwIfStorageFull,
} from '@/tools/common/export/exportJob';
import type { Segment } from '@/tools/common/split/SplitPoints';
import { concatSegments, saveEachJob, splitJob } from '@/tools/common/split/splitJobs';
import { mp3Encoding, seconds } from '../common/encoding';

/**
 * At lower sample rates, MP3 doesn't support 192k, and the padding of each segment, which remains
 * when joining, is twice as long.
 */
const LOWEST_RATE = 32_000;

const padded = (number: number, digits: number) => `${number}`.padStart(digits, '0');

async function cut(plan: Segment[], input: MediaInput, files: ExportFiles): Promise<Segment[]> {
  const run: Segment[] = [];
  const resampling = (input.sounds[0]?.sampleRate ?? 0) < LOWEST_RATE ? ['-ar', '44100'] : [];
  const mixed = withoutSurround(input.sounds).join(',');
  for (const segment of plan) {
    if (files.signal.aborted) break;
    const path = `${files.outputPath}/segment_${padded(segment.index, 3)}.mp3`;
    // Takes everything that is left for the last segment, because the duration of a file without an
    // index is an estimate.
    const length = segment === plan.at(-1) ? [] : ['-t', seconds(segment.duration)];
    const outputPath = await produce(
      path,
      (output) => [
        ...['-ss', seconds(segment.startTime), '-i', input.path],
        // Segments are joined without re-encoding, so none may have a cover (`-vn`).
        ...[...length, '-vn', ...(mixed ? ['-af', mixed] : []), ...resampling],
        ...[...mp3Encoding(), '-y', output],
      ],
      { signal: files.signal, onProgress: (time) => files.onProgress(segment.startTime + time) },
    ).then(
      () => path,
      (error) => {
        throwIfStorageFull(error);
        return '';
      },
    );
    run.push({ ...segment, outputPath });
  }
  return run;
}

export const cutJob = (plan: Segment[], onCut: (run: Segment[]) => void): ExportJob =>
  splitJob({
    name: 'subsection_output',
    cut: (files) => withSeekable(files.input, files, (input) => cut(plan, input, files)),
    onCut,
  });

export function saveAllJob(segments: Segment[]): ExportJob {
  const stamp = Date.now();
  return saveEachJob(segments, {
    save: ({ outputPath, index }) =>
      saveLocalAudioFileToUserVisibleDirectory(
        outputPath,
        `音频分割_${stamp}_${padded(index, 2)}.mp3`,
      ),
    success: (count) => `已保存 ${count} 个音频片段`,
  });
}

export function rejoinJob(segments: Segment[]): ExportJob {
  const paths = segments.map(({ outputPath }) => outputPath).filter(Boolean);
  return {
    name: 'exported_audio',
    madeFrom: paths,
    make: (files) => concatSegments(paths, files),
    deliver: toPublicFolder('audio', {
      prefix: '音频合成',
      success: '音频已导出',
      failure: '导出失败',
    }),
  };
}
