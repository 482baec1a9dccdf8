/*
 * Connects the preview sheet to the shared SourceParseController. Flag and list are read during
 * render, so a change to either draws the sheet again.
 */
import { observer } from 'mobx-react-lite';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseInfoPreviewSheet } from './SourceParseInfoPreviewSheet';

/** Previews one of many posts. */
export const PreviewModal = observer(() => {
  const controller = SourceParseController.shared();
  return (
    <SourceParseInfoPreviewSheet
      visible={controller.isPreviewModalVisible}
      infoList={controller.previewSourceList}
      onClose={() => controller.setPreviewModalVisible(false)}
    />
  );
});
