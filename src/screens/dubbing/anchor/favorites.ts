import { showToast } from '@/services/overlays';
import { isDialogShown } from '@/services/request';
import { type AnchorListItem, voiceIdOf } from '../model/anchors';
import { favoriteDubbingAnchor, unfavoriteDubbingAnchor } from './api';

/** A list that shows whether voices are favourites. */
export interface MarkedVoices {
  patch(matches: (entry: AnchorListItem) => boolean, changes: Partial<AnchorListItem>): void;
}

/** Changes the favourite mark at once, and reverts it if the request fails. */
export async function runOptimisticVoiceFavorite(entry: AnchorListItem, list: MarkedVoices) {
  const voiceId = voiceIdOf(entry) ?? entry.id;
  const nextFavorited = !entry.is_favorite;
  const mark = (is_favorite: boolean) =>
    list.patch((other) => (voiceIdOf(other) ?? other.id) === voiceId, { is_favorite });
  mark(nextFavorited);
  if (nextFavorited) showToast('已收藏', { type: 'success' });
  try {
    await (nextFavorited ? favoriteDubbingAnchor : unfavoriteDubbingAnchor)(voiceId);
  } catch (error) {
    mark(!nextFavorited);
    if (!isDialogShown(error)) showToast('操作失败', { type: 'error' });
  }
}
