/*
 * Turns the state of a task into the line shown beside its progress; a hint from the task usually
 * replaces the standard wording.
 */
import { formatFileSize } from '@/services/formatters';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

const withSpeed = (text: string, { speed }: DownloadTaskStore): string =>
  `${text}  ${formatFileSize(speed)}/s`;

/** Describes the current step of an unfinished task. */
export function statusText(task: DownloadTaskStore): string {
  const { status, statusHint, speed, size } = task;
  switch (status) {
    case 'pending':
      return '等待中...';
    case 'downloading':
      return statusHint || withSpeed('下载中...', task);
    case 'transcoding':
      // Speed goes first, even before a hint. Without speed, a size of 0 means still connecting;
      // with a size, the amount so far follows the text.
      if (speed > 0) return withSpeed('M3U8 下载中...', task);
      if (!size) return `M3U8 ${statusHint || '连接中...'}`;
      // Between the segments of a broadcast, it is normal that nothing arrives.
      return `M3U8 ${statusHint || (task.hasRecording ? '下载中...' : '等待服务器响应...')}  ${formatFileSize(size)}`;
    case 'md5ing':
      return '修改MD5中...';
    case 'converting':
      // `saveType` is the target: "audio" means that a video is being converted.
      return task.saveType === 'audio' ? '正在转换视频为音频...' : '正在转换音频为视频...';
    case 'merging':
      return statusHint || '正在合并音视频...';
    case 'paused':
      return '已暂停';
    default:
      return '';
  }
}
