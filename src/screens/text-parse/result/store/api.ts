/*
 * Wraps the server calls for AI tasks and subtitles. Plain calls return the request's promise and
 * may reject, whereas the stream reports through callbacks.
 */
import { errorMessage, request, requestStream } from '@/services/request';
import type { TextParseLine } from '@/tasks';
import { consumeSseStream, type StreamCallbacks } from './eventStream';

export type AiTaskType =
  'rewrite' | 'guide' | 'summary' | 'mindmap' | 'translation' | 'speech_summary';

/**
 * GENERATING is the one status that keeps the controller polling; a missing status ends it too.
 */
export const AiStatus = { GENERATING: 1, DONE: 2, FAILED: 3 } as const;

export interface TextParseAiTask {
  status?: number;
  /** A string, except for the guide (an object) and the speech summary (a list). */
  content?: unknown;
}

export const queryAiTask = (task_id: string, task_type: AiTaskType) =>
  request<TextParseAiTask>({
    api: '/api/text-parse/ai-task/query',
    requestParams: { task_id, task_type },
  });

/**
 * Streams the result of an AI task. Calls either `onDone` or `onError` at the end, and never
 * rejects.
 */
export async function streamAiTask(
  task_id: string,
  task_type: AiTaskType,
  callbacks: StreamCallbacks,
  params?: object,
): Promise<void> {
  // Covers both opening the request and reading it, so a connection lost halfway also reaches
  // `onError`, after the pieces already delivered.
  try {
    const answer = await requestStream({
      api: '/api/text-parse/ai-task/stream',
      requestParams: { task_id, task_type, ...(params && { params }) },
    });
    // A status outside 200–299 is not read as a stream. With an empty status text, the fallback
    // message is used.
    if (answer.status >= 200 && answer.status < 300) await consumeSseStream(answer, callbacks);
    else callbacks.onError(answer.statusText || '请求失败');
  } catch (error) {
    callbacks.onError(errorMessage(error, '网络异常，请重试'));
  }
}

/**
 * `silent` defaults to false; repeated polls and background saves set it.
 */
export const queryTextParseTaskSrt = (task_id: string, { silent = false } = {}) =>
  request<{ content?: TextParseLine[] }>({
    api: '/api/text-parse/asr/subtitle/query',
    requestParams: { task_id },
    texts: ['text'],
    silent,
  });

/**
 * `index` is the line's position in the subtitle list, not an id, so it must match the server's
 * order.
 */
export const updateTextParseTaskSrt = (
  line: { task_id: string; index: number; text: string },
  { silent = false } = {},
) => request<unknown>({ api: '/api/text-parse/task/srt/update', requestParams: line, silent });
