/*
 * Lays out the quality picker: a switch for choosing the best quality by itself, a two-column grid
 * of radio cards, a hint that depends on the codecs in the list, and two switches for merging and
 * converting. The chosen index belongs to the caller: a tap reports a position through `onChoose`,
 * and the new `chosen` comes back as a prop. The switches instead read and write two shared stores
 * directly, so their changes do not pass through the caller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Divider, Grid, Icon, SwitchRow, Text } from '@/components';
import { TranscodingSettingsStore } from '@/screens/download';
import { colors, radius, spacing } from '@/theme';
import type { VideoFpsItem } from '../../model/parseResult';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { FpsSettingModalItem } from './FpsSettingModalItem';
import { hintFor } from './qualityTexts';

export interface FpsSettingsProps {
  fpsList: VideoFpsItem[];
  /**
   * A position in `fpsList`, counted from 0. It is compared with each card's index, so a value
   * outside the list leaves every card unselected.
   */
  chosen: number;
  onChoose(index: number): void;
  /** Sound of the result, for qualities without one. */
  mergeableAudioUri?: string;
}

/** The qualities of a video, and the settings for choosing and saving them. */
export const FpsSettings = observer((props: FpsSettingsProps) => {
  const { fpsList, chosen, onChoose, mergeableAudioUri } = props;
  // The setters of both stores are handed to the switches as bare functions, so they must work
  // without being called on their store.
  const parsing = SourceParseSettingsStore.shared();
  const transcoding = TranscodingSettingsStore.shared();
  // The cards are keyed by position. When the list is replaced, the card at a place is reused with
  // new props, which works because the cards keep no state of their own.
  return (
    <>
      <View style={styles.card}>
        <SwitchRow
          icon="hd_2"
          title="自动选择最佳画质"
          isLarge
          style={styles.row}
          value={parsing.autoSelectBestQuality}
          onValueChange={parsing.setAutoSelectBestQuality}
        />
        <Text
          text="与「我的 → 功能设置 → 转码设置」中的开关同步"
          size="11"
          style={styles.syncNote}
        />
      </View>
      <View style={styles.qualities}>
        <Grid columns={2} gap={8}>
          {fpsList.map((fps, index) => (
            <FpsSettingModalItem
              key={String(index)}
              data={fps}
              selected={index === chosen}
              onPress={() => onChoose(index)}
              mergeableAudioUri={mergeableAudioUri}
            />
          ))}
        </Grid>
      </View>
      <View style={styles.hint}>
        <Icon icon="info_red" size={16} color={colors.caution} />
        <Text text={hintFor(fpsList)} size="12" style={styles.hintText} />
      </View>
      <View style={styles.card}>
        <SwitchRow
          icon="youtube_1"
          title="海外平台自动合并音视频"
          note="可能耗时较长"
          isLarge
          weight="400"
          style={styles.row}
          value={transcoding.autoMergeYoutube}
          onValueChange={transcoding.setAutoMergeYoutube}
        />
        <Divider margin={0} />
        <SwitchRow
          icon="mp4_1"
          title="WEBM自动转MP4"
          isLarge
          weight="400"
          style={styles.row}
          value={transcoding.autoWebmToMp4}
          onValueChange={transcoding.setAutoWebmToMp4}
        />
      </View>
    </>
  );
});

/**
 * The negative top margin of `syncNote` pulls the note up towards the title, since the row above
 * it is at least 64 high. Its bottom padding then closes the card.
 */
const styles = StyleSheet.create({
  card: {
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  row: { minHeight: 64, paddingHorizontal: 0 },
  syncNote: { marginTop: -spacing.$6, paddingBottom: spacing.$12, color: colors.textDim },
  qualities: { marginTop: spacing.$16 },
  hint: {
    flexDirection: 'row',
    gap: spacing.$6,
    marginTop: 24,
    marginBottom: spacing.$12,
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: '#F352521A',
  },
  hintText: { flex: 1, color: colors.caution },
});
