/*
 * Draws the mixing screen from the state of a `MixTool`. The tool has no access to the player: it
 * sets `playerRequest`, and an effect here calls the method of that name on the player's handle.
 * The player, the timeline, the track list and the totals appear with the first track, while
 * exporting and the save location need two.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { AudioQuickPlayer, type AudioQuickPlayerHandle } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { ICONS } from '@/theme/pictures';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioSaveLocation, AudioToolFrame } from '../common/AudioToolFrame';
import { SoundSources } from '../common/SoundSources';
import { MixAudioList } from './MixAudioList';
import { MixTimeline } from './MixTimeline';
import { MixTool } from './MixTool';

/**
 * The limit of 200% repeats the maximum of the volume slider in `MixAudioList`, so the two have to
 * change together.
 */
const NOTES = [
  '• 音量：调节每个音频的音量（0-200%）',
  '• 偏移：设置音频开始播放的时间点',
  '• 多个音频会在时间轴上叠加混合',
];

/** Mixes sounds, each with its own start time and volume. */
export const AudioMixScreen = toolScreen(
  ({ audioPaths }: ToolRouteParams<'AudioMix'>) => new MixTool(audioPaths),
  ({ tool }) => {
    const { playerRequest } = tool;
    // One track is enough for the player and a preview, but `exportMix` refuses fewer than two,
    // which the disabled export button mirrors.
    const count = tool.clips.items.length;
    const player = useRef<AudioQuickPlayerHandle>(null);
    // Each command is a new object, so two pauses in a row both change the dependency and run the
    // effect twice. With a plain string the second one would be skipped.
    useEffect(() => {
      // The handle is null while there are no tracks, because `PlayerCard` is not mounted then. A
      // command given at that time is dropped.
      if (playerRequest) player.current?.[playerRequest.action]();
    }, [playerRequest]);

    // The picker offers videos, so files without sound can be chosen, and the tool's list skips
    // them. The frame's own save location is off, because `AudioSaveLocation` is placed here once
    // there are two tracks.
    return (
      <AudioToolFrame
        tool={tool}
        title="音频混音"
        exportTitle="音频混音中"
        exportDisabled={count < 2}
        onExport={tool.exportMix}
        picker={{ assetType: 'Videos', selectionMode: 'multiple', minSelectCount: 1 }}
        hasSaveLocation={false}
      >
        <SoundSources sounds={tool.sounds} hint="至少添加2个音频进行混音" />
        {count > 0 && (
          <>
            <PlayerCard tool={tool} player={player} />
            <MixTimeline tool={tool} />
            <MixAudioList tool={tool} />
            <ToolCard>
              <InfoRow
                divided
                valueFirst
                items={[
                  { label: '音频数量', value: count, highlighted: true },
                  {
                    label: '混音时长',
                    value: formatDuration(tool.length / 1000),
                    highlighted: true,
                  },
                ]}
              />
            </ToolCard>
          </>
        )}
        {count > 1 && <AudioSaveLocation />}
        <ToolCard title="使用说明" icon={ICONS.warning_1}>
          <Text text={NOTES.join('\n')} size="13" style={styles.notes} />
        </ToolCard>
      </AudioToolFrame>
    );
  },
);

/**
 * Being an observer of its own, the card follows the mode, the selected track and `isGenerating`
 * without the screen reading them. The handle comes in as the prop `player`, so that the screen
 * can command a player nested in this card.
 */
const PlayerCard = observer(
  ({ tool, player }: { tool: MixTool; player: Ref<AudioQuickPlayerHandle> }) => {
    const isSingle = tool.mode === 'single';
    // The spinner replaces both the icon and the text, so the button relies on its fixed
    // accessibility label for a name meanwhile.
    const face = tool.isGenerating
      ? { LeftActionComponent: <ActivityIndicator size={16} color={colors.white} /> }
      : ({
          text: '生成混音预览',
          iconProps: { icon: 'play_1', size: 14, color: colors.white },
        } as const);
    // In mixed mode `playerPath` is undefined until the first preview has been written, so the
    // player has no source until then.
    return (
      <ToolCard>
        <View style={[controlStyles.row, styles.header]}>
          <View style={[controlStyles.row, styles.source]}>
            <Text
              text={isSingle ? '当前选中 (单曲)' : '混音预览 (已设置)'}
              size="14"
              weight="600"
            />
            {isSingle && (
              <Text
                text={tool.clips.selected?.name}
                size="13"
                numberOfLines={1}
                style={controlStyles.dim}
              />
            )}
          </View>
          <Button
            {...face}
            type="primary"
            accessibilityLabel="生成混音预览"
            disabled={tool.isGenerating}
            textProps={{ size: '12', weight: '500' }}
            onPress={tool.generateMixPreview}
            style={styles.generate}
          />
        </View>
        <AudioQuickPlayer ref={player} audioPath={tool.playerPath ?? ''} />
      </ToolCard>
    );
  },
);

const styles = StyleSheet.create({
  header: { gap: spacing.$6 },
  source: { flex: 1, flexWrap: 'wrap', columnGap: spacing.$6 },
  generate: { width: 112, height: 30, borderRadius: 15 },
  notes: { lineHeight: 22, color: colors.textSecondary },
});
