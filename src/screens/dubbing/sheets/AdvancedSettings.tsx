/*
 * Renders the cards for sound quality, subtitles, audio format and narration mode. The component
 * keeps no state: it shows what is in values and reports each press through onChange as an object
 * with just the changed key, which the parent has to merge. The chosen voice decides which options
 * are available, and the notes under the cards change with it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Switch, Text } from '@/components';
import { showToast } from '@/services/overlays';
import { colors, spacing } from '@/theme';
import { ChipRow, ValueChip } from '../components/ValueChip';
import type { VoiceInfo } from '../model/types';
import { allows48K, type VoiceSettingsValues } from './voiceSettings';

/**
 * The keys are also the list of formats on offer: they are passed on as audioType, shown in upper
 * case on the chips, and their order is the order of the chips.
 */
const formatNotes: Record<string, string> = {
  wav: '无损格式，音质最佳，文件体积较大',
  mp3: '通用压缩格式，兼容性好，文件体积小',
  pcm: '原始音频数据，无压缩无封装，适合专业后期处理',
};
/**
 * Indexed by the quality setting: 0 is the standard 24K note, 1 the 48K note.
 */
const qualityNotes = [
  '标准音质，适合一般场景，文件体积较小',
  '高清音质，音色更细腻清晰，适合专业配音场景',
];

const ChoiceCard = (props: { title: string; note?: string; children: ReactNode }) => (
  <Card>
    <Text text={props.title} size="14" weight="500" />
    <ChipRow>{props.children}</ChipRow>
    <Text text={props.note} size="12" style={styles.note} />
  </Card>
);

interface SwitchCardProps {
  title: string;
  note: string;
  /**
   * Undefined counts as unsupported, so both switches are disabled while there is no voice.
   */
  isSupported?: boolean;
  value: boolean;
  onValueChange(value: boolean): void;
}

/**
 * The remaining props, value and onValueChange, go straight to the switch. An unsupported setting
 * still shows its stored value, but the note gives the reason why it cannot be changed.
 */
const SwitchCard = ({ title, note, isSupported, ...toggle }: SwitchCardProps) => (
  <Card style={!isSupported && styles.unsupported}>
    <View style={styles.row}>
      <Text text={title} size="14" weight="500" style={!isSupported && styles.note} />
      <Switch {...toggle} disabled={!isSupported} accessibilityLabel={title} />
    </View>
    <Text text={isSupported ? note : `当前主播不支持${title}`} size="12" style={styles.note} />
  </Card>
);

interface Props {
  voice?: VoiceInfo;
  values: VoiceSettingsValues;
  onChange(changes: Partial<VoiceSettingsValues>): void;
}

export function AdvancedSettings({ voice, values, onChange }: Props) {
  const canBeHd = allows48K(voice);
  // The 48K chip is only dimmed, not disabled, so that a press on it can explain why the voice
  // does not allow it. The setting stays unchanged in that case.
  const chooseHd = () =>
    canBeHd ? onChange({ quality: 1 }) : showToast('当前主播不支持高清 48K，请使用标准音质');
  return (
    <>
      <ChoiceCard
        title="音质"
        note={canBeHd ? qualityNotes[values.quality] : '当前主播仅支持标准音质'}
      >
        <ValueChip
          label="标准 24K"
          isSelected={!values.quality}
          onPress={() => onChange({ quality: 0 })}
        />
        <ValueChip
          label="高清 48K"
          isSelected={values.quality === 1}
          style={!canBeHd && styles.unavailable}
          onPress={chooseHd}
        />
      </ChoiceCard>
      <SwitchCard
        title="生成字幕"
        note="开启后将同步生成SRT字幕文件，可在合成结果页下载"
        isSupported={voice?.support_srt}
        value={values.genSrt}
        onValueChange={(genSrt) => onChange({ genSrt })}
      />
      <ChoiceCard title="音频格式" note={formatNotes[values.audioType]}>
        {Object.keys(formatNotes).map((audioType) => (
          <ValueChip
            key={audioType}
            label={audioType.toUpperCase()}
            isSelected={audioType === values.audioType}
            onPress={() => onChange({ audioType })}
          />
        ))}
      </ChoiceCard>
      <SwitchCard
        title="影视解说模式"
        note="开启后停顿大幅减少，听感更紧凑，适合影视解说场景"
        isSupported={voice?.support_narration_mode}
        value={values.narrationMode === 'open'}
        onValueChange={(isOn) => onChange({ narrationMode: isOn ? 'open' : 'close' })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.$8,
  },
  note: { color: colors.textDim },
  unsupported: { opacity: 0.55 },
  unavailable: { opacity: 0.4 },
});
