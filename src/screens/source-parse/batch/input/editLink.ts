import { BatchContentController } from '../BatchContentController';

/** Opens the dialog for a link of the list, or for new ones. */
export function editLink(index?: number): void {
  const { setEditingLinkIndex, setLinkEditModalVisible } = BatchContentController.shared();
  setEditingLinkIndex(index);
  setLinkEditModalVisible(true);
}
