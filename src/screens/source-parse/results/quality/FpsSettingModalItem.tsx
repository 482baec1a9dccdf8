/*
 * Draws one quality as a radio card: name and size on top, chips for format and sound below, then
 * a notice if there is one. Both the sound tag and the notice are resolved from the same options,
 * which join the merge switch in the shared transcoding store with the audio address found for
 * this quality. The results select the look: the tag's variant picks icon and colours, and the
 * notice's wording picks its colour.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Divider, Icon, PressableButton, Text } from '@/components';
import { TranscodingSettingsStore } from '@/screens/download';
import { formatFileSize } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import type { VideoFpsItem } from '../../model/parseResult';
import {
  formatVideoFpsShortLabel,
  resolveMergeableAudioUriForFps,
  resolveVideoFpsAudioTag,
  resolveVideoFpsNotice,
} from '../../model/qualities';
import { toneOf } from './qualityTexts';

const green = '#68B368';
/**
 * The keys are the results of `toneOf`, so a tone added there needs a colour here.
 */
const noticeColors = { bad: colors.caution, good: green, neutral: colors.textDim };
/**
 * The keys are the variants of the resolved sound tag. The ending 1A is an alpha of 26 out of 255,
 * about 10%, which leaves a faint tint behind the icon and text.
 */
const soundLooks = {
  hasTrack: { icon: 'voice_1', color: green, backgroundColor: '#65C4661A' },
  mergeOnSave: { icon: 'voice_1', color: colors.tint, backgroundColor: '#3D8AFF1A' },
  noTrack: { icon: 'voice_2', color: colors.caution, backgroundColor: '#F352521A' },
} as const;

interface Props {
  data: VideoFpsItem;
  selected: boolean;
  onPress(): void;
  /** Sound of the result, for qualities without one. */
  mergeableAudioUri?: string;
}

/** One quality to choose. */
export const FpsSettingModalItem = observer((props: Props) => {
  const { data, selected, onPress } = props;
  // Built while rendering, so that `observer` sees the read of the merge switch; a read moved into
  // a callback would not be tracked.
  const options = {
    autoMergeYoutube: TranscodingSettingsStore.shared().autoMergeYoutube,
    mergeableAudioUri: resolveMergeableAudioUriForFps(data, props.mergeableAudioUri),
  };
  const sound = resolveVideoFpsAudioTag(data, options);
  const look = soundLooks[sound.variant];
  // Without a notice the last text is left out. `toneOf` tests for the slow wording first, so a
  // notice that both warns and recommends gets the caution colour.
  const notice = resolveVideoFpsNotice(data, options);
  return (
    <PressableButton
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      onPress={onPress}
      style={[styles.card, selected && styles.selected]}
    >
      <View style={styles.top}>
        <Text
          text={formatVideoFpsShortLabel(data.quality)}
          size="18"
          weight="500"
          numberOfLines={1}
          style={styles.quality}
        />
        {!!data.size && <Text text={formatFileSize(data.size, 1)} size="13" style={styles.size} />}
      </View>
      <Divider margin={6} />
      <View style={styles.chips}>
        {!!data.format && (
          <View style={styles.chip}>
            <Text text={data.format.toUpperCase()} size="12" style={styles.size} />
          </View>
        )}
        <View style={[styles.chip, { backgroundColor: look.backgroundColor }]}>
          <Icon icon={look.icon} size={12} color={look.color} />
          <Text text={sound.text} size="12" style={{ color: look.color }} />
        </View>
      </View>
      {notice && (
        <Text
          text={notice}
          size="11"
          weight="500"
          style={[styles.notice, { color: noticeColors[toneOf(notice)] }]}
        />
      )}
    </PressableButton>
  );
});

/**
 * The unselected card already has a border of width 2 in its own background colour. Selecting it
 * changes just the colour, so nothing in the grid moves.
 */
const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    padding: spacing.$10,
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  selected: { borderColor: colors.tint },
  top: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  quality: { flex: 1, color: colors.text },
  size: { color: colors.textDim },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$6 },
  chip: {
    height: 23,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$4,
    backgroundColor: colors.palette.neutral150,
  },
  notice: { marginTop: spacing.$8 },
});
