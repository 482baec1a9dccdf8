import { readFileSync } from 'node:fs';
import { EVEN_SIZE, evenFrames } from '../../src/platform/videoFilters.ts';
import { pageOf } from '../host/pages.ts';
import type { Params, Routes } from '../host/routes.ts';
import type { TaskFiles } from '../host/taskResults.ts';
import { taskFamily } from '../host/tasks.ts';

const BY_DURATION = 3;
/** Minimum difference between two frames for a cut, from 0 to 1, by type of split. */
const THRESHOLDS: Record<number, number> = { 1: 0.2, 2: 0.35 };
const SHORTEST_SHOT_MS = 500;

interface Frame {
  track: number;
  /** In seconds. */
  start: number;
  length: number;
}

/** Returns the frames that these arguments select. The picture is track 0, and the sound 1. */
async function framesOf(files: TaskFiles, name: string, args: string[]): Promise<Frame[]> {
  await files.produce(name, [...args, '-f', 'framecrc']);
  const text = readFileSync(files.pathOf(name), 'utf8');
  const units = [...text.matchAll(/^#tb \d+: (\d+)\/(\d+)/gm)].map(
    ([, above, below]) => Number(above) / Number(below),
  );
  return [...text.matchAll(/^(\d+), *\S+, *(\S+), *(\d+),/gm)].map(([, track, start, length]) => {
    const unit = units[Number(track)]!;
    return { track: Number(track), start: Number(start) * unit, length: Number(length) * unit };
  });
}

const inMs = (seconds: number) => Math.round(seconds * 1000);

async function sceneChanges(files: TaskFiles, source: string, threshold = 0.3): Promise<number[]> {
  const filter = `scale=160:-2,select='eq(n,0)+gt(scene,${threshold})'`;
  const frames = await framesOf(files, 'changes.txt', [
    '-i',
    source,
    '-vf',
    filter,
    '-fps_mode',
    'vfr',
    '-map',
    '0:V:0',
  ]);
  return frames.map(({ start }) => inMs(start));
}

/** Returns the boundaries from 0 to the end, without cuts that would create very short shots. */
function boundariesOf(cuts: number[], length: number): number[] {
  const kept = [0];
  for (const cut of cuts) {
    if (Math.min(cut - kept.at(-1)!, length - cut) >= SHORTEST_SHOT_MS) kept.push(cut);
  }
  return [...kept, length];
}

const splits = taskFamily({
  name: 'video-split',
  title: 'AI视频分镜',
  price: 5,
  status: { queued: 0, running: 0, done: 1, failed: 2 },
  input: ({ video_url, duration, split_type, split_duration }) => ({
    video_url: String(video_url),
    duration: Number(duration),
    split_type: Number(split_type),
    split_duration: Math.max(1, Number(split_duration) || 30),
  }),
  async work({ video_url, split_type, split_duration }, files) {
    const source = await files.fetchSource(video_url);
    const tracks = ['-map', '0:V:0', '-map', '0:a:0?', '-c', 'copy'];
    const frames = await framesOf(files, 'frames.txt', ['-i', source, ...tracks]);
    const length = frames.reduce((end, one) => Math.max(end, inMs(one.start + one.length)), 0);
    const shortest = frames
      .filter(({ track }) => track === 0)
      .reduce((least, one) => Math.min(least, one.length || least), 1);
    const fps = Math.min(60, 1 / shortest);
    const piece = split_duration * 1000;
    const cuts =
      split_type === BY_DURATION
        ? Array.from({ length: Math.ceil(length / piece) }, (_, index) => index * piece)
        : await sceneChanges(files, source, THRESHOLDS[split_type]);
    const boundaries = boundariesOf(cuts, length);
    const split_result = [];
    for (const [i, end] of boundaries.slice(1).entries()) {
      const start = boundaries[i]!;
      // A screen recording has no frames while nothing changes, so a shot may begin or end with an
      // earlier frame. Starts 1 ms earlier, because a start that was rounded up would skip the
      // shot's first frame, and its end would include the next shot's.
      const filters = [evenFrames(fps), EVEN_SIZE];
      const url = await files.produce(`shot-${i + 1}.mp4`, [
        ...['-noaccurate_seek', '-ss', `${Math.max(0, start - 1)}ms`, '-i', source],
        ...['-vf', filters.join(','), '-af', 'aresample=async=1:first_pts=0'],
        ...['-t', `${end - start - 1}ms`, '-pix_fmt', 'yuv420p'],
        ...['-preset', 'veryfast', '-movflags', '+faststart'],
      ]);
      split_result.push({ url, start, end });
    }
    return { split_result };
  },
});

/** Filters by type of split. The app also requests this without a login. */
function history(params: Params) {
  const tasks = params.token ? splits.list(params) : [];
  return pageOf(
    tasks.filter(({ split_type }) => split_type === params.split_type),
    params.cursor,
  );
}

export default {
  ...splits.routes('/api/video-split/task/'),
  '/api/video-split/task/history': history,
} satisfies Routes;
