/*
 * Switches between the dubbing and the clone page and offers the matching records at the right.
 * Actions that would leave the clone page during a recording go through guardRecording first,
 * which runs them at once if nothing is being recorded. Buttons that open another screen are
 * wrapped in leaveTo, which adds closing the toolbar and the login check. The active page comes
 * from the shared controller, so a change made elsewhere is reflected here.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Header, Icon, ImageButton, PressableIcon } from '@/components';
import { handlers } from '@/services/handlers';
import { navigate } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { UserStore } from '@/services/user';
import { RecordsButton } from '@/tasks';
import { spacing } from '@/theme';
import {
  IMG_DUBBING_CLONE_RECORDS_BUTTON,
  IMG_DUBBING_RECORDS_BUTTON,
  IMG_DUBBING_TAB_CLONE_OFF,
  IMG_DUBBING_TAB_CLONE_ON,
  IMG_DUBBING_TAB_DUBBING_OFF,
  IMG_DUBBING_TAB_DUBBING_ON,
} from '@/theme/pictures';
import { KeyboardToolBarController } from '../keyboard-toolbar/KeyboardToolBarController';
import { DubbingController, TabPage } from '../model/DubbingController';
import { DubbingRecordsController } from '../records/DubbingRecordsController';

/** Asks before stopping a recording, because leaving the clone page ends it. */
function guardRecording(description: string, action: () => void) {
  // Without a recording the action runs synchronously and no dialog appears.
  if (!handlers.isRecordingVoice()) return action();
  showConfirmModal({
    title: '正在录音中',
    description,
    // Stops the recording before the action runs, so the page isn't left with the recording still
    // going. If the user doesn't confirm, neither call is made and the recording continues.
    onConfirm() {
      handlers.stopRecordingVoice();
      action();
    },
  });
}

/**
 * Returns a press handler instead of acting directly. The order is: confirm, hide the toolbar,
 * check the login, open. If the check returns false nothing opens, though by then the recording
 * has been stopped and the toolbar hidden.
 */
const leaveTo = (open: () => void) => () =>
  guardRecording('离开页面将停止录音，确认离开吗？', () => {
    KeyboardToolBarController.shared().hideToolbar();
    if (UserStore.shared().checkLogin()) open();
  });

export const DubbingHeader = observer(() => {
  const { tabActiveIndex, setTabActiveIndex } = DubbingController.shared();
  const isClonePage = tabActiveIndex === TabPage.clone;
  // The image of the active tab is wider, 55 instead of 36 and 94 instead of 72, so width and
  // source depend on the same test. Only the dubbing button asks about a recording, because the
  // clone button doesn't lead away from the clone page.
  const pages = (
    <View style={styles.row}>
      <ImageButton
        source={isClonePage ? IMG_DUBBING_TAB_DUBBING_OFF : IMG_DUBBING_TAB_DUBBING_ON}
        accessibilityLabel="配音页"
        width={isClonePage ? 36 : 55}
        height={36}
        onPress={() =>
          guardRecording('切换页面将停止录音，确认切换吗？', () =>
            setTabActiveIndex(TabPage.dubbing),
          )
        }
      />
      <ImageButton
        source={isClonePage ? IMG_DUBBING_TAB_CLONE_ON : IMG_DUBBING_TAB_CLONE_OFF}
        accessibilityLabel="声音克隆页"
        width={isClonePage ? 94 : 72}
        height={36}
        onPress={() => setTabActiveIndex(TabPage.clone)}
      />
    </View>
  );
  const cloneRecords = (
    <ImageButton
      source={IMG_DUBBING_CLONE_RECORDS_BUTTON}
      accessibilityLabel="克隆记录"
      width={92}
      height={31}
      onPress={leaveTo(() => navigate('DubbingAnchor', { cateType: 'clone' }))}
    />
  );
  // The count is read while rendering, so the observer updates the button when records start or
  // finish processing.
  const scriptsAndRecords = (
    <View style={styles.row}>
      <PressableIcon
        icon="edit_5"
        size={24}
        hitSlop={6}
        accessibilityLabel="云端脚本"
        onPress={leaveTo(() => navigate('DubbingScript'))}
      />
      <RecordsButton
        label="配音记录"
        count={DubbingRecordsController.shared().processingCount}
        idleImage={IMG_DUBBING_RECORDS_BUTTON}
        idleIcon={<Icon icon="audio_5" size={16} />}
        onOpen={leaveTo(() => navigate('DubbingRecords'))}
      />
    </View>
  );
  return (
    <Header
      LeftActionComponent={pages}
      RightActionComponent={isClonePage ? cloneRecords : scriptsAndRecords}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12 },
});
