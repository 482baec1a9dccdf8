/*
 * Shows the sheet for choosing background music and setting its volumes, fades, blank parts and
 * looping. MusicSettings works on a draft: it copies the store's values when it mounts and writes
 * them back only on saving. The music itself is picked on another screen, which answers with the
 * dubbingMusicChange event. The outer component listens for that event, opens the sheet and passes
 * the pick down, where an effect puts it on top of the draft.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, Card, Divider, PressableIcon, Switch, Text } from '@/components';
import { type AppEvents, emitter } from '@/services/emitter';
import { navigate } from '@/services/navigation';
import { spacing } from '@/theme';
import { ActionRow } from '../components/ActionRow';
import { DubbingSheet } from '../components/DubbingSheet';
import { SettingsModalItem } from '../components/SettingsModalItem';
import { defaultSettings } from '../model/settings';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { TrialButton } from '../workspace/TrialButton';
import { BackgroundMusicSettingsModalItem } from './BackgroundMusicSettingsModalItem';

type MusicPick = AppEvents['dubbingMusicChange'];

/**
 * Determines what the draft copies from the store and what saving writes back, so a setting
 * missing here cannot be edited in the form. The loop setting is a number, which the switch
 * converts to a boolean and back to 0 or 1.
 */
const fields = [
  'volume_rate',
  'background_music_volume',
  'bg_fade_in_duration',
  'bg_fade_out_duration',
  'bg_start_delay',
  'bg_end_early',
  'bg_loop',
  'bg_start_time',
  'bg_end_time',
] as const;
type Field = (typeof fields)[number];

/**
 * Takes a snapshot, not a live view. It is passed to useState as a function, so it runs for the
 * initial state and not on every render.
 */
function startValues() {
  const { settings } = DubbingContentController.shared().voice;
  return Object.fromEntries(fields.map((key) => [key, settings[key]])) as Record<Field, number>;
}

const MusicSettings = observer(({ pick }: { pick?: MusicPick }) => {
  const store = DubbingContentController.shared();
  const [music, setMusic] = useState(store.voice.selectedBackgroundMusic);
  const [values, setValues] = useState(startValues);
  useEffect(() => {
    // Opened without a pick, the form keeps the values copied from the store.
    if (!pick) return;
    const { volume, start, end } = pick;
    // A pick carries only these three settings. Fades, blank parts, looping and the voice volume
    // stay as they are in the draft.
    const picked = { background_music_volume: volume, bg_start_time: start, bg_end_time: end };
    setMusic(pick.music);
    setValues((last) => ({ ...last, ...picked }));
  }, [pick]);

  // Builds on the last state instead of the rendered one, so that several changes before the next
  // render do not overwrite each other.
  const set = (key: Field, value: number) => setValues((last) => ({ ...last, [key]: value }));
  const bind = (key: Field) => ({
    value: values[key],
    onValueChange: (value: number) => set(key, value),
  });
  // Both volumes share the range from 0 to 200. Resetting puts the default into the draft; the
  // store still changes only on saving.
  const volume = (key: Field) => ({
    min: 0,
    max: 200,
    step: 1,
    ...bind(key),
    onReset: () => set(key, defaultSettings[key]),
  });
  // Removing the music is also saved here: music is then undefined, and that replaces the stored
  // selection.
  function save() {
    store.voice.setSelectedBackgroundMusic(music);
    store.voice.setSettings(values);
    store.setBackgroundMusicModalVisible(false);
  }

  // The trial button gets the draft values and the draft's music id, so unsaved changes can be
  // heard before they are stored.
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
        <Card style={styles.row}>
          <Text text="选择音乐" size="14" weight="500" />
          <View style={styles.music}>
            <Button
              type="text"
              text={music?.title ?? '选取背景音乐'}
              textProps={{ size: '14', numberOfLines: 1, style: styles.shrinking }}
              rightIconProps={{ icon: music ? 'change_1' : 'arrow_blue', size: 16 }}
              hitSlop={10}
              style={styles.shrinking}
              onPress={() => navigate('DubbingBackgroundMusic')}
            />
            {music && <Divider vertical />}
            {music && (
              <PressableIcon
                icon="delete_gray"
                size={18}
                accessibilityLabel="移除音乐"
                onPress={() => setMusic(undefined)}
              />
            )}
          </View>
        </Card>
        <Card>
          <SettingsModalItem title="主播音量" {...volume('volume_rate')} />
          <SettingsModalItem title="背景音乐音量" {...volume('background_music_volume')} />
        </Card>
        <Card>
          <BackgroundMusicSettingsModalItem
            title="背景音乐淡入时间（s）"
            {...bind('bg_fade_in_duration')}
          />
          <BackgroundMusicSettingsModalItem
            title="背景音乐淡出时间（s）"
            {...bind('bg_fade_out_duration')}
          />
        </Card>
        <Card>
          <BackgroundMusicSettingsModalItem
            title="开头添加空白音（s）"
            {...bind('bg_start_delay')}
          />
          <BackgroundMusicSettingsModalItem title="末尾添加空白音（s）" {...bind('bg_end_early')} />
        </Card>
        <Card style={styles.row}>
          <Text text="背景音乐循环播放" size="14" weight="500" />
          <Switch
            value={!!values.bg_loop}
            accessibilityLabel="背景音乐循环播放"
            onValueChange={(isOn) => set('bg_loop', Number(isOn))}
          />
        </Card>
      </ScrollView>
      <ActionRow text="保存配置" onPress={save}>
        <TrialButton getOverrides={() => ({ ...values, background_music_id: music?.source_id })} />
      </ActionRow>
    </>
  );
});

export const BackgroundMusicSettingsModal = observer(() => {
  const store = DubbingContentController.shared();
  // Kept outside the form because the event can arrive while the sheet is closed. It is cleared
  // once the sheet is hidden; otherwise the next opening would apply an old pick over the stored
  // settings.
  const [pick, setPick] = useState<MusicPick>();
  // Closing writes neither music nor settings to the store.
  const close = () => store.setBackgroundMusicModalVisible(false);

  // Only this sheet opens the library, so every choice there is meant for it.
  useEffect(() => {
    const reopen = (picked: MusicPick) => {
      // Set together with the visibility, so the form receives the pick as the sheet opens. The
      // form's effect depends on the identity of this object.
      setPick(picked);
      store.setBackgroundMusicModalVisible(true);
    };
    emitter.on('dubbingMusicChange', reopen);
    return () => emitter.off('dubbingMusicChange', reopen);
  }, []);

  return (
    <DubbingSheet
      title="背景音乐"
      isVisible={store.isBackgroundMusicModalVisible}
      onClose={close}
      onModalHide={() => setPick(undefined)}
    >
      <MusicSettings pick={pick} />
    </DubbingSheet>
  );
});

const styles = StyleSheet.create({
  cards: { gap: spacing.$8 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  music: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  shrinking: { flexShrink: 1 },
});
