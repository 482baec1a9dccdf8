import { navigate } from '@/services/navigation';
import { SourceParseController } from '../../SourceParseController';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';

/** Shows media on the whole screen; a sheet that they are shown in has to go first, or it would lie above them. */
export function openSourcePreview(activeIndex: number, listOf: () => SourcePreviewSource[]): void {
  const controller = SourceParseController.shared();
  const open = () => navigate('SourcePreview', { activeIndex, sourceList: listOf() });
  if (controller.isPreviewModalVisible) {
    controller.pendingPreviewModalHideAction = open;
    controller.setPreviewModalVisible(false);
  } else open();
}
