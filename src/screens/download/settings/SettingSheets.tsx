import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { Modal } from '@/components';
import { DownloadSettingController } from './DownloadSettingController';
import { NameRuleSelector } from './NameRuleSelector';
import { RecordRetentionSelector } from './RecordRetentionSelector';
import { ThreadSelector } from './ThreadSelector';

interface SheetProps {
  isVisible: boolean;
  setVisible: (isVisible: boolean) => void;
  Selector: ComponentType<{ onClose: () => void }>;
}

function Sheet({ isVisible, setVisible, Selector }: SheetProps) {
  const close = () => setVisible(false);
  return (
    <Modal isVisible={isVisible} model="sheet" onBackdropPress={close}>
      <Selector onClose={close} />
    </Modal>
  );
}

export const SettingSheets = observer(() => {
  const controller = DownloadSettingController.shared();
  return (
    <>
      <Sheet
        isVisible={controller.isThreadModalVisible}
        setVisible={controller.setThreadModalVisible}
        Selector={ThreadSelector}
      />
      <Sheet
        isVisible={controller.isRecordRetentionModalVisible}
        setVisible={controller.setRecordRetentionModalVisible}
        Selector={RecordRetentionSelector}
      />
      <Sheet
        isVisible={controller.isNameRuleModalVisible}
        setVisible={controller.setNameRuleModalVisible}
        Selector={NameRuleSelector}
      />
    </>
  );
});
