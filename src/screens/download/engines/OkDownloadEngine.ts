import { module } from '@/platform/module';
import { NativeEngine } from './NativeEngine';

const asFraction = (progress: number): number => (progress > 1 ? progress / 100 : progress);

export const OkDownloadEngine = new NativeEngine({
  native: module('RNOkDownload'),
  event: 'okdownload_event',
  missing: 'OkDownload 不可用',
  pass({ taskId, begin, progress, complete, error }, report) {
    const { type, fileSize = 0, speed = 0, causeName } = report;
    if (type === 'infoReady') begin({ taskId, size: fileSize, source: report.source });
    if (type === 'progress') {
      progress({ taskId, progress: asFraction(report.progress ?? 0), speed });
    }
    // "CANCELED" is also sent after a pause or a removal, and needs no handling.
    if (type !== 'taskEnd' || causeName === 'CANCELED') return false;
    const isComplete = causeName === 'COMPLETED';
    if (isComplete) complete({ taskId });
    else error({ taskId, errorMessage: causeName || '下载失败' });
    return isComplete;
  },
});
