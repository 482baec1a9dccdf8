import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import { type PollEnd, pollTask } from '../pollTask';
import type { CreatedTask } from './toolTasks';

export const AiImageStatus = { QUEUED: 0, GENERATING: 1, DONE: 2, FAILED: 3, DELETED: 4 } as const;
export const AI_IMAGE_TASK_STATUS_FAILED = AiImageStatus.FAILED;

export interface AiImageTask {
  task_id: string;
  task_type?: string;
  status?: number;
  /** The task's input and output. Their fields depend on the type and age of the task. */
  content?: Record<string, unknown>;
  result?: Record<string, unknown>;
  /** Unix seconds. */
  create_time?: number;
}

const call = <Answer>(path: string, params: object, silent?: boolean) =>
  request<Answer>({ api: `/api/ai-tools/ai-image/${path}`, requestParams: { ...params }, silent });

export const submitAiImageTask = (params: { task_type: string; content: object }) =>
  call<CreatedTask>('submit', params);

export const fetchAiImageTaskQuery = (
  params: { task_id: string },
  options?: { silent?: boolean },
) => call<AiImageTask>('query', params, options?.silent);

export const fetchAiImageTaskHistory = (params: { task_type: string; cursor: PageCursor }) =>
  call<{ task_list?: AiImageTask[] }>('history', params);

/** Removes the task from the history. */
export const hideAiImageTask = (params: { task_id: string }) => call<unknown>('hide', params);

const finalStatuses: unknown[] = [AiImageStatus.DONE, AiImageStatus.FAILED, AiImageStatus.DELETED];

/**
 * Polls until the task is done or has failed. A timeout or a deleted task ends as "failed", with a
 * message for the user.
 */
export async function pollAiImageTaskUntilTerminal(
  task_id: string,
  signal?: AbortSignal,
): Promise<PollEnd<AiImageTask>> {
  const polled = await pollTask({
    query: () => fetchAiImageTaskQuery({ task_id }, { silent: true }),
    isFinal: ({ status }) => finalStatuses.includes(status),
    intervalMs: 2000,
    deadlineMs: 480_000,
    retryOn: 'all',
    signal,
  });
  if (polled.end === 'timeout') {
    return { end: 'failed', error: new Error('任务等待超时，请在历史记录中查看') };
  }
  const isDeleted = polled.end === 'final' && polled.task.status === AiImageStatus.DELETED;
  return isDeleted ? { end: 'failed', error: new Error('任务已删除') } : polled;
}
