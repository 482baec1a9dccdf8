import type { PageCursor } from '@/services/PagedList';
import { request, type TextFields } from '@/services/request';
import type { CreatedTask } from './toolTasks';

export const TextParseStatus = { RUNNING: 1, DONE: 2, FAILED: 3 } as const;

export interface TextParseLine {
  /** Milliseconds. */
  start_time: number;
  end_time: number;
  text: string;
  speaker_id?: number | string;
}

export interface TextParseTask {
  task_id: string;
  task_title?: string;
  /** "video", "audio", "link", or "float" for a screen recording. */
  task_type?: string;
  task_status?: number;
  /** Unix seconds. */
  create_time?: number;
  cover_url?: string;
  /** URL of the uploaded file, or the link. */
  source_url?: string;
  /** Seconds. */
  source_duration?: number;
  is_subtitle?: number;
  is_speaker_separate?: number;
  result_ori_text?: string;
  /** Fallback if `result_ori_text` is empty. */
  result_correction_text?: string;
  result_srt?: TextParseLine[];
  result_speaker_text?: TextParseLine[];
  /** For a link, the result of its extraction. */
  source_info?: unknown;
  /** Why the task has failed. */
  reason?: string;
}

export interface TextParseTaskPage {
  list?: TextParseTask[];
  cursor?: PageCursor;
}

interface TextParseSettings {
  source_lan: string;
  is_subtitle?: 0 | 1;
  is_speaker_separate: 0 | 1;
}

export interface TextParseLinkInput extends TextParseSettings {
  /** The user's whole input, not only the link in it. */
  content: string;
}

export interface TextParseAudioInput extends TextParseSettings {
  source_url: string;
  /** Seconds; 0 when unknown. */
  source_duration: number;
  /** Bytes. */
  source_file_size: number;
  task_type: 'video' | 'audio' | 'float';
  task_title?: string;
}

type CallOptions = { silent?: boolean };

const call = <Answer>(
  path: string,
  params: object,
  options: CallOptions & { texts?: TextFields<Answer> } = {},
) => request<Answer>({ api: `/api/text-parse/${path}`, requestParams: { ...params }, ...options });

const texts = ['task_title', 'text', 'result_ori_text', 'result_correction_text'] as const;

export const createTextParseLinkTask = (params: TextParseLinkInput, options?: CallOptions) =>
  call<CreatedTask>('task-url/create', params, options);

export const createTextParseAudioTask = (
  { task_title, ...params }: TextParseAudioInput,
  options?: CallOptions,
) =>
  call<CreatedTask>('task-video/create', task_title ? { ...params, task_title } : params, options);

export const fetchTextParseTask = (task_id: string) =>
  call<TextParseTask>('task/query', { task_id }, { texts });

export const fetchTextParseTaskQuerySilent = (task_id: string) =>
  call<TextParseTask>('task/query', { task_id }, { texts, silent: true });

/** Lists the records of these types; an empty list means all. */
export const fetchTextParseTaskList = (
  cursor: PageCursor | null = null,
  task_type_list: string[] = [],
) => call<TextParseTaskPage>('task/record/list', { cursor, task_type_list }, { texts });

export const deleteTextParseTask = (task_id: string) =>
  call<unknown>('task/record/delete', { task_id });
