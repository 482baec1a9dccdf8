import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';

/** Used by all media tools on the server. */
export const ToolTaskStatus = { PROCESSING: 0, DONE: 1, FAILED: 2 } as const;

/** Fields that the records of all these tools share. */
export interface ToolTaskRecord {
  task_id: string;
  status?: number;
  /** Unix seconds. */
  create_time?: number;
}

export interface CreatedTask {
  task_id?: string;
}

export interface ToolTaskHistory<Task> {
  task_list?: Task[];
  cursor?: PageCursor;
}

export const countProcessing = (rows: readonly ToolTaskRecord[] | undefined): number =>
  (rows ?? []).filter((row) => row?.status === ToolTaskStatus.PROCESSING).length;

/** Whether polling can stop; an unknown or missing status counts as running. */
export const isDoneOrFailed = ({ status }: ToolTaskRecord): boolean =>
  status === ToolTaskStatus.DONE || status === ToolTaskStatus.FAILED;

/** Creates the four API calls of a tool below its path prefix. Each response may lack its data. */
export function toolTaskCalls<Input extends object, Task, History = ToolTaskHistory<Task>>(
  prefix: string,
) {
  const call = <Answer>(path: string, params: object) =>
    request<Answer>({ api: prefix + path, requestParams: { ...params } });
  return {
    create: (params: Input) => call<CreatedTask>('create', params),
    query: (params: { task_id: string }) => call<Task>('query', params),
    history: (params: { cursor?: PageCursor } = {}) => call<History>('history', params),
    remove: (params: { task_id: string }) => call<unknown>('delete', params),
  };
}
