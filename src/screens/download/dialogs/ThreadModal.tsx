/*
 * Connects the thread selector to the controller's visibility state, so that it can open as a
 * sheet on the download screen.
 */
import { observer } from 'mobx-react-lite';
import { DownloadController } from '../manager/DownloadController';
import { SelectorSheet } from '../settings/choices';
import { ThreadSelector } from '../settings/ThreadSelector';

export const ThreadModal = observer(() => {
  const { isThreadModalVisible, setThreadModalVisible } = DownloadController.shared();
  return (
    <SelectorSheet
      isVisible={isThreadModalVisible}
      setVisible={setThreadModalVisible}
      Selector={ThreadSelector}
    />
  );
});
