/*
 * Mounts the three setting sheets side by side and ties each to its own flag and setter on the
 * shared `DownloadSettingController`. Nothing here opens a sheet: that takes a flag set to true on
 * the controller, on which this observer renders again. `SelectorSheet` closes it by passing false
 * to the setter.
 */
import { observer } from 'mobx-react-lite';
import { SelectorSheet } from './choices';
import { DownloadSettingController } from './DownloadSettingController';
import { NameRuleSelector } from './NameRuleSelector';
import { RecordRetentionSelector } from './RecordRetentionSelector';
import { ThreadSelector } from './ThreadSelector';

export const SettingSheets = observer(() => {
  const controller = DownloadSettingController.shared();
  return (
    <>
      <SelectorSheet
        isVisible={controller.isThreadModalVisible}
        setVisible={controller.setThreadModalVisible}
        Selector={ThreadSelector}
      />
      <SelectorSheet
        isVisible={controller.isRecordRetentionModalVisible}
        setVisible={controller.setRecordRetentionModalVisible}
        Selector={RecordRetentionSelector}
      />
      <SelectorSheet
        isVisible={controller.isNameRuleModalVisible}
        setVisible={controller.setNameRuleModalVisible}
        Selector={NameRuleSelector}
      />
    </>
  );
});
