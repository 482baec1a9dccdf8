/*
 * Connects the voice settings sheet to the store. It turns the stored settings into sheet values,
 * lets SettingsContent edit them, and converts them back when the user saves. Closing without
 * saving only clears the visibility flag, so the stored settings remain as they were.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SegmentedControl, Text } from '@/components';
import { type FeatureSwitchPreferences, writeVipSwitchPreferencesMerge } from '@/services/features';
import { colors } from '@/theme';
import { DubbingSheet } from '../components/DubbingSheet';
import type { DubbingEmotion } from '../model/types';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { SettingsContent } from './SettingsContent';
import { toSettings, toValues, type VoiceSettingsValues } from './voiceSettings';

/**
 * The order matters: the index is passed on as tabIndex, where 0 selects the voice sliders and any
 * other value the advanced settings.
 */
const tabs = ['声音设置', '高级设置'];

export const SettingsModal = observer(() => {
  const store = DubbingContentController.shared();
  const [tabIndex, setTabIndex] = useState(0);
  const close = () => store.setSettingsModalVisible(false);

  // Receives values that are already limited to what the voice supports. Four of them are also
  // written to the feature preferences, with a quality of 1 becoming true for HD audio and 0
  // becoming false. Speed, volume and pitch go to the voice store alone.
  function save(values: VoiceSettingsValues, emotion: DubbingEmotion | undefined) {
    store.voice.setSettings(toSettings(values));
    writeVipSwitchPreferencesMerge({
      dubbing_audio_type: values.audioType,
      dubbing_narration_mode: values.narrationMode,
      dubbing_gen_srt: values.genSrt,
      dubbing_use_hd_audio: values.quality === 1,
    } as FeatureSwitchPreferences);
    store.voice.setSelectedEmotion(emotion);
    close();
  }

  return (
    <DubbingSheet isVisible={store.isSettingsModalVisible} onClose={close}>
      <SegmentedControl
        values={tabs}
        selectedIndex={tabIndex}
        onChange={setTabIndex}
        renderItem={({ item, index }) => (
          <Text text={item} size="14" weight="500" style={index !== tabIndex && styles.otherTab} />
        )}
        style={styles.tabs}
      />
      <SettingsContent
        tabIndex={tabIndex}
        voice={store.voice.selectedAnchor}
        values={toValues(store.voice.settings)}
        selectedEmotion={store.voice.selectedEmotion}
        onSave={save}
      />
    </DubbingSheet>
  );
});

const styles = StyleSheet.create({
  tabs: { alignSelf: 'center', width: 220, height: 38, backgroundColor: colors.border },
  otherTab: { color: colors.textDim },
});
