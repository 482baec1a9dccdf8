import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

// One service erases marks from videos and text from pictures.

export const REMOVER_MEDIA_TYPES = { video: 0, image: 1 } as const;
export type RemoverMedium = keyof typeof REMOVER_MEDIA_TYPES;

/** Whole pixels of the upright frame. */
export type RemoverArea = [top: number, bottom: number, left: number, right: number];

export interface RemoverInput {
  /** A picture's address too. */
  video_url: string;
  media_type: (typeof REMOVER_MEDIA_TYPES)[RemoverMedium];
  /** Of a video; without them the server looks for the marks itself. */
  sub_areas?: RemoverArea[];
  /** Seconds of a video. */
  duration?: number;
}

export interface RemoverTask extends ToolTaskRecord, Partial<RemoverInput> {
  /** A finished task whose result is blank has failed. */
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

/** Asks for the one page that is ever shown: of that medium, or of both. */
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
