/*
 * Draws a full-width button with the summary of the selected quality, and supplies the summary
 * function and the props that the compact pill shares. The summary is worked out from the quality,
 * the tab's audio address and the current merge switch, so the text follows the setting as well as
 * the selection.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, PressableButton, Text } from '@/components';
import { TranscodingSettingsStore } from '@/screens/download';
import { colors, radius, spacing } from '@/theme';
import type { VideoFpsItem } from '../../model/parseResult';
import { formatVideoFpsSummaryLine, resolveMergeableAudioUriForFps } from '../../model/qualities';

export interface FpsButtonProps {
  style?: StyleProp<ViewStyle>;
  /**
   * While this is undefined the summary text is undefined too, but the label and icons still show.
   */
  selectedFps?: VideoFpsItem;
  mergeableAudioUri?: string;
  /**
   * The pill reads a missing handler as a sign to be a plain view.
   */
  onPress?(): void;
}

/**
 * Reads the store at the time of the call. Call it while an `observer` component renders, or the
 * text will not follow the merge switch.
 */
export const fpsSummary = (fps: VideoFpsItem, tabAudioUri?: string): string =>
  formatVideoFpsSummaryLine(fps, {
    autoMergeYoutube: TranscodingSettingsStore.shared().autoMergeYoutube,
    mergeableAudioUri: resolveMergeableAudioUriForFps(fps, tabAudioUri),
  });

/** Shows the selected quality and opens the sheet for choosing another. */
export const SourceContentVideoFpsSettingButton = observer(
  ({ style, selectedFps, mergeableAudioUri, onPress }: FpsButtonProps) => (
    <PressableButton onPress={onPress} style={[styles.button, style]}>
      <Icon icon="hd_1" size={16} />
      <Text text="清晰度设置" size="13" weight="500" style={styles.label} />
      <Text
        text={selectedFps && fpsSummary(selectedFps, mergeableAudioUri)}
        size="13"
        numberOfLines={1}
        style={styles.summary}
      />
      <Icon icon="arrow_blue" size={14} />
    </PressableButton>
  ),
);

/**
 * The summary takes all the width left over, which keeps the arrow at the right edge however short
 * the text is.
 */
const styles = StyleSheet.create({
  button: {
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    marginTop: spacing.$12,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: '#3D8AFF1A',
  },
  label: { color: colors.text },
  summary: { flex: 1, textAlign: 'right', color: colors.textDim },
});
