import type { DownloadTaskStore } from './DownloadTaskStore';

/** What support has to know of a failed task. */
export const buildErrorLog = (task: DownloadTaskStore): string =>
  [
    '[下载失败日志]',
    `标题: ${task.title}`,
    `类型: ${task.type}`,
    `格式: ${task.format}`,
    `错误: ${task.errorMessage || '未知错误'}`,
    `地址: ${task.uri}`,
  ].join('\n');
