/*
 * Wraps the server calls for the dubbing config, tasks, scripts and voice templates, one function
 * per endpoint. Each hands its parameters to `request` and returns the promise, without keeping
 * state or handling errors. A task is first created, which yields a `task_id`, and then queried
 * with it.
 */
import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type { DubbingSettings } from './settings';
import type { DubbingConfig, DubbingScript, DubbingTask, Page } from './types';

/**
 * The settings are partial, so a caller can leave out those it does not want to send.
 */
export interface DubbingTaskRequest extends Partial<DubbingSettings> {
  peiyin_type: 'peiyin';
  /** The script with its tags. */
  text: string;
  is_trial: 0 | 1;
  voice_id: string;
  emotion_id?: string;
  background_music_id?: number;
  background_music_name?: string;
}

/** "async" means that the task takes so long that the user should come back later. */
export type TaskMode = 'sync' | 'async';

/**
 * Two minutes, passed for creating a task only; the other requests here set no timeout.
 */
export const CREATE_TIMEOUT_MS = 120_000;

export const fetchDubbingConfig = () =>
  request<DubbingConfig>({ api: '/api/peiyin/config', texts: ['title'] });

export const createDubbingTask = (params: DubbingTaskRequest) =>
  request<{ task_id?: string; mode?: TaskMode }>({
    api: '/api/peiyin/task/create',
    requestParams: { ...params },
    timeout: CREATE_TIMEOUT_MS,
  });

/**
 * Asks once for the current state; repeating the query until the task is no longer generating is
 * up to the caller.
 */
export const queryDubbingTask = (task_id: string) =>
  request<DubbingTask>({
    api: '/api/peiyin/task/query',
    requestParams: { task_id },
    texts: ['text'],
  });

interface Silence {
  silent?: boolean;
}

export const fetchDubbingScriptList = (cursor: PageCursor | null, options?: Silence) =>
  request<Page<DubbingScript>>({
    api: '/api/peiyin/text/record/list',
    requestParams: { cursor },
    texts: ['text'],
    ...options,
  });

/** Updates a script; without `text_id`, creates one. */
export function updateDubbingScript(script: DubbingScript, options?: Silence) {
  // Picks the fields to send, so `voice_info` and `update_time` stay out of the request.
  const { text_id, text, voice_id, emotion_id, speed_rate, volume_rate, pitch_rate } = script;
  return request<{ text_id?: string }>({
    api: '/api/peiyin/text/update',
    requestParams: { text_id, text, voice_id, emotion_id, speed_rate, volume_rate, pitch_rate },
    ...options,
  });
}

export const deleteDubbingScript = (text_id: string | undefined) =>
  request({ api: '/api/peiyin/text/delete', requestParams: { text_id } });

/** Updates a template; without `template_id`, creates one. */
export const updateDubbingTemplateAnchor = (
  params: Partial<DubbingSettings> & {
    template_id?: string;
    voice_id: string;
    emotion_id?: string | null;
  },
) => request({ api: '/api/peiyin/template/voice/update', requestParams: { ...params } });
