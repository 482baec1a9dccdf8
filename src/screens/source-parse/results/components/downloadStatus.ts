import type { DownloadStatus } from '@/screens/download';
import { clamp } from '@/services/clamp';

export type DownloadButtonStatus = 'default' | 'downloading' | 'processing' | 'completed';

const shown: Partial<Record<DownloadStatus, DownloadButtonStatus>> = {
  pending: 'downloading',
  downloading: 'downloading',
  transcoding: 'downloading',
  converting: 'processing',
  md5ing: 'processing',
  merging: 'processing',
  completed: 'completed',
};

/**
 * Maps a download's status to that of the save button. Only paused and failed downloads can be
 * started again.
 */
export const downloadButtonStatus = (status?: DownloadStatus): DownloadButtonStatus =>
  (status && shown[status]) ?? 'default';

export interface DownloadLabel {
  status: DownloadButtonStatus;
  /** 0 to 1. */
  progress: number;
  /** Name of the place where the file is saved. */
  to: string;
  targetLabelSuffix?: string;
}

export const percentOf = (progress: number): number => Math.floor(clamp(progress, 0, 1) * 100);

export function downloadLabel({ status, progress, to, targetLabelSuffix }: DownloadLabel): string {
  const percent = percentOf(progress);
  if (status === 'downloading') return `保存中...${percent}%`;
  if (status === 'processing') return percent ? `处理中...${percent}%` : '处理中...';
  if (status === 'completed') return `已保存至${to}`;
  const suffix = targetLabelSuffix?.trim();
  return suffix ? `保存${suffix}` : `保存到${to}`;
}
