import type { Params, Routes } from '../host/routes.ts';
import { taskFamily } from '../host/tasks.ts';

const FITTED =
  'scale=640:360:force_original_aspect_ratio=decrease,pad=640:360:-1:-1,setsar=1,fps=25';

/**
 * The app only lists and opens these tasks. Other clients create them. The results have no sound.
 */
const merges = taskFamily({
  name: 'video-merge',
  title: '视频混剪',
  price: 0,
  status: { queued: 0, running: 0, done: 1, failed: 2 },
  input: ({ video_list }) => ({
    video_list: [video_list].flat().map(String),
    config: JSON.stringify({ sort_order: 0, video_quality: 1, video_volume: 0 }),
  }),
  async work({ video_list }, files) {
    const sources = await Promise.all(video_list.map(files.fetchSource));
    const chains = sources.map((_, index) => `[${index}:v]${FITTED}[v${index}];`).join('');
    const joint = `${sources.map((_, index) => `[v${index}]`).join('')}concat=n=${sources.length}`;
    const result_url = await files.produce('mix.mp4', [
      ...sources.flatMap((source) => ['-i', source]),
      ...['-filter_complex', chains + joint, '-an', '-pix_fmt', 'yuv420p', '-preset', 'veryfast'],
    ]);
    return { result_url };
  },
});

export default {
  ...merges.routes('/api/video-merge/task/'),
  // The app also updates its badge without a login.
  '/api/video-merge/task/history': (params: Params) => (params.token ? merges.history(params) : {}),
} satisfies Routes;
