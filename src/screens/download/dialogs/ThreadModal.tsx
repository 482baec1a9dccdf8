import { observer } from 'mobx-react-lite';
import { Modal } from '@/components';
import { DownloadController } from '../manager/DownloadController';
import { ThreadSelector } from '../settings/ThreadSelector';

export const ThreadModal = observer(() => {
  const { isThreadModalVisible, setThreadModalVisible } = DownloadController.shared();
  const close = () => setThreadModalVisible(false);
  return (
    <Modal isVisible={isThreadModalVisible} model="sheet" onBackdropPress={close}>
      <ThreadSelector onClose={close} />
    </Modal>
  );
});
