import { getRejectCode } from '@/services/request';

/**
 * Rethrows the error of a request that creates a task. Without a response the task may exist, and
 * a second one would have to be paid for, too.
 */
export function failCreation(error: unknown, records = '「历史记录」'): never {
  if (getRejectCode(error) !== undefined) throw error;
  throw new Error(`网络异常，请先在${records}中确认任务是否已创建，再重试`);
}
