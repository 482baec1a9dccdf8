import type { PendingWork, SourceParseInfo, VideoFpsItem } from '../../model/parseResult';

/** A work of a homepage that has to be parsed separately. */
export interface SourceParsePendingItem {
  pending: PendingWork;
  /** "completed" means that the request has ended, even if it failed. */
  status: 'pending' | 'parsing' | 'completed';
  result?: SourceParseInfo;
  /** Qualities of its first video. */
  fpsList?: VideoFpsItem[];
  selectedFpsIndex?: number;
}

export const pendingItemOf = (pending: PendingWork): SourceParsePendingItem => ({
  pending,
  status: 'pending',
});

export const isSuccess = ({ status, result }: SourceParsePendingItem): boolean =>
  status === 'completed' && !!result?.status;

export const selectedFpsOf = (item: SourceParsePendingItem): VideoFpsItem | undefined =>
  item.fpsList?.[item.selectedFpsIndex ?? 0];
