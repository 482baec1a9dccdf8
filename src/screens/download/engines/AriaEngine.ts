import { module } from '@/platform/module';
import { NativeEngine } from './NativeEngine';

export const AriaEngine = new NativeEngine({
  native: module('RNAria'),
  event: 'aria_event',
  missing: 'Aria 不可用',
  refused: 'Aria 任务创建失败',
  pass({ taskId, begin, progress, complete, error }, report) {
    const { type, fileSize = 0, percent = 0, speed = 0 } = report;
    if (type === 'onTaskStart') begin({ taskId, size: fileSize, source: report.source });
    if (type === 'onTaskRunning') progress({ taskId, progress: percent / 100, speed });
    if (type === 'onTaskComplete') complete({ taskId });
    if (type === 'onTaskFail') error({ taskId, errorMessage: 'Aria 下载失败' });
    return type === 'onTaskComplete';
  },
});
