/*
 * Edits the settings of a voice in local state and hands them out in two ways: the save button
 * passes them to the parent, while the trial button reads them unsaved. The sliders, the emotion
 * grid and the advanced tab write to the same state, so switching tabs loses no edit. The values
 * that are displayed, tried and saved have first gone through fitToVoice. When the parent passes
 * different values or another emotion, these replace the local edits.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card, Grid, Text } from '@/components';
import { spacing } from '@/theme';
import { ActionRow } from '../components/ActionRow';
import { EmotionItem } from '../components/EmotionItem';
import { SettingsModalItem } from '../components/SettingsModalItem';
import { defaultSettings, formatSpeed } from '../model/settings';
import type { DubbingEmotion, VoiceInfo } from '../model/types';
import { TrialButton } from '../workspace/TrialButton';
import { AdvancedSettings } from './AdvancedSettings';
import {
  describePitch,
  describeSpeed,
  fitToVoice,
  toSettings,
  toValues,
  type VoiceSettingsValues,
} from './voiceSettings';

const defaults = toValues(defaultSettings);

interface Props {
  /** 0 shows the voice, 1 the advanced settings. */
  tabIndex: number;
  /** The voice that is being set, also used for the trial. */
  voice?: VoiceInfo;
  values: VoiceSettingsValues;
  selectedEmotion?: DubbingEmotion;
  onSave(values: VoiceSettingsValues, emotion: DubbingEmotion | undefined): void;
}

/**
 * Content of a sheet with voice settings. Edits a copy, which is discarded when the sheet closes.
 */
export function SettingsContent({ tabIndex, voice, values: given, ...props }: Props) {
  const [working, setWorking] = useState(given);
  const [emotion, setEmotion] = useState(props.selectedEmotion);
  const [minHeight, setMinHeight] = useState(0);
  // Compares the single values, because the parent may build a new object on each render, as
  // SettingsModal does with toValues. Depending on the object itself would throw the edits away at
  // every such render. The number of keys has to stay constant, since React expects a dependency
  // list of fixed length.
  useEffect(() => setWorking(given), Object.values(given));
  useEffect(() => setEmotion(props.selectedEmotion), [props.selectedEmotion]);

  // The state keeps the raw choice and only this copy is limited. A quality of 1 reads as 0 while
  // the voice lacks 48000, and comes back as 1 with a voice that has it.
  const values = fitToVoice(working, voice);
  // Merges into the latest state, so two changes made before the next render both survive.
  const change = (changes: Partial<VoiceSettingsValues>) =>
    setWorking((last) => ({ ...last, ...changes }));
  const bind = (key: 'speed' | 'volume' | 'pitch') => ({
    value: values[key],
    onValueChange: (value: number) => change({ [key]: value }),
    onReset: () => change({ [key]: defaults[key] }),
  });
  // The trial uses the rates, voice and emotion of the current edit. Quality, subtitles, audio
  // type and narration mode are not among the overrides.
  function getOverrides() {
    const { speed_rate, volume_rate, pitch_rate } = toSettings(values);
    const chosen = { voice_id: voice?.voice_id, emotion_id: emotion?.emotion_id };
    return { speed_rate, volume_rate, pitch_rate, ...chosen };
  }

  // The emotion samples take fractions: a speed of 150 plays at 1.5 and a volume of 100 at 0.5.
  // Volumes from 200 to 300 all give 1, the upper bound set here.
  const voiceTab = (
    <>
      <Card>
        <SettingsModalItem
          title="语速"
          min={50}
          max={300}
          step={10}
          {...bind('speed')}
          valueFormatter={formatSpeed}
          description={describeSpeed(values.speed)}
        />
        <SettingsModalItem title="主播音量" min={0} max={300} step={1} {...bind('volume')} />
        <SettingsModalItem
          title="语调"
          min={-10}
          max={10}
          step={1}
          {...bind('pitch')}
          description={describePitch(values.pitch)}
        />
      </Card>
      {!!voice?.emotion_list?.length && (
        <Card>
          <Text text="情绪" size="14" weight="500" />
          <Grid columns={4} gap={{ x: 0, y: 8 }}>
            {voice.emotion_list.map((item) => (
              <EmotionItem
                key={item.emotion_id}
                data={item}
                isSelected={item.emotion_id === emotion?.emotion_id}
                playSpeed={values.speed / 100}
                playVolume={Math.min(values.volume / 200, 1)}
                onSelect={() => setEmotion(item)}
              />
            ))}
          </Grid>
        </Card>
      )}
    </>
  );

  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>
        {/* Keeps the height of the taller tab, so the sheet doesn't shrink on switching. */}
        <View
          style={[styles.cards, { minHeight }]}
          onLayout={({ nativeEvent }) => setMinHeight(nativeEvent.layout.height)}
        >
          {tabIndex ? (
            <AdvancedSettings voice={voice} values={values} onChange={change} />
          ) : (
            voiceTab
          )}
        </View>
      </ScrollView>
      <ActionRow text="保存配置" onPress={() => props.onSave(values, emotion)}>
        <TrialButton getOverrides={getOverrides} />
      </ActionRow>
    </>
  );
}

const styles = StyleSheet.create({ cards: { gap: spacing.$10 } });
