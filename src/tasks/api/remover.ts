import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

// One service removes both watermarks from videos and text from pictures.

export const REMOVER_MEDIA_TYPES = { video: 0, image: 1 } as const;
export type RemoverMedium = keyof typeof REMOVER_MEDIA_TYPES;

/** Whole pixels, in the frame as displayed. */
export type RemoverArea = [top: number, bottom: number, left: number, right: number];

export interface RemoverInput {
  /** Also holds the URL of a picture. */
  video_url: string;
  media_type: (typeof REMOVER_MEDIA_TYPES)[RemoverMedium];
  /** Areas of a video to clean; without them, the server detects the watermarks itself. */
  sub_areas?: RemoverArea[];
  /** Duration of a video in seconds. */
  duration?: number;
}

export interface RemoverTask extends ToolTaskRecord, Partial<RemoverInput> {
  /** If this is blank although the task is done, the task has failed. */
  remover_result?: string;
  media_kind?: RemoverMedium;
}

const calls = toolTaskCalls<RemoverInput & { channel: string }, RemoverTask>(
  '/api/voice-remover/task/',
);

export const createVideoWatermarkRemoverTask = (params: RemoverInput) =>
  calls.create({ channel: 'Channelone', ...params });

export const {
  query: fetchVideoWatermarkRemoverTask,
  history: fetchVideoWatermarkRemoverHistory,
  remove: deleteVideoWatermarkRemoverTask,
} = calls;

/** Cursor of the only page that the app shows: for one medium, or for both. */
export const removerCursor = (medium?: RemoverMedium) => ({
  page_index: 1,
  page_count: 100,
  ...(medium && { media_type: REMOVER_MEDIA_TYPES[medium] }),
});

export function removerMediumOf(task: RemoverTask): RemoverMedium {
  const { media_kind, media_type, video_url = '' } = task;
  if (media_kind === 'image' || media_type === REMOVER_MEDIA_TYPES.image) return 'image';
  if (media_kind === 'video' || media_type === REMOVER_MEDIA_TYPES.video) return 'video';
  return /^[^?]*\.(jpe?g|png|gif|webp|hei[cf]|bmp)(\?|$)/i.test(video_url) ? 'image' : 'video';
}
