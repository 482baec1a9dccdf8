/*
 * Holds the text of the link dialog and writes it to the shared controller on confirmation. The
 * controller's `editingLinkIndex` selects the mode: undefined adds links, a number replaces the
 * link at that place.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Dialog } from '@/components';
import { validateLink } from '@/services/validators';
import { PasteBox } from '../../frame/PasteBox';
import { BatchContentController } from '../store/BatchContentController';
import { linksIn, showInvalidLinkToast } from './usePasteLinks';

/**
 * Saves the edited link or adds new ones. Returns false if the text is invalid or over the limit.
 */
function save(text: string): boolean {
  const controller = BatchContentController.shared();
  const { editingLinkIndex, linkLimit } = controller;
  // Compares with undefined because index 0 is a valid link.
  if (editingLinkIndex === undefined) {
    // Lines without a valid link are dropped, and the toast appears only if none remain.
    const links = linksIn(text);
    if (!links.length) showInvalidLinkToast();
    else if (links.length > linkLimit) controller.tellLimit();
    else controller.addLinks(links);
    // Mirrors the branches above: with a limit of 10, 0 or 11 links give false and 1 to 10 give
    // true.
    return links.length > 0 && links.length <= linkLimit;
  }
  // Here the text is checked and stored as one link, without splitting it into lines.
  if (!validateLink(text)) {
    showInvalidLinkToast();
    return false;
  }
  controller.updateLink(editingLinkIndex, text);
  return true;
}

/** Changes one link, or adds new ones. */
export const LinkEditModal = observer(() => {
  const { isLinkEditModalVisible, editingLinkIndex, editingLink, setLinkEditModalVisible } =
    BatchContentController.shared();
  const [text, setText] = useState('');
  // Visibility is a dependency so that reopening the same link discards an abandoned draft.
  useEffect(() => setText(editingLink ?? ''), [isLinkEditModalVisible, editingLink]);

  return (
    <Dialog
      isVisible={isLinkEditModalVisible}
      title={editingLinkIndex === undefined ? '追加链接' : '编辑链接'}
      extra={
        <PasteBox
          value={text}
          lines={5}
          placeholder="请粘贴追加链接，支持同时添加多个链接一行一个"
          onChangeText={setText}
        />
      }
      // A rejected promise keeps the dialog open.
      onConfirm={() => (save(text) ? undefined : Promise.reject())}
      closeAction={() => setLinkEditModalVisible(false)}
    />
  );
});
