/*
 * Builds the screen for joining sounds around a `JoinTool`. The strip in the footer selects,
 * reorders and removes clips, and the content shows a player and details for the selected one,
 * plus the count and total length. While the list is empty, `SoundSources` offers the ways to fill
 * it. Selecting, adding and exporting first pause the player.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AudioQuickPlayer, type AudioQuickPlayerHandle } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioSaveLocation, AudioToolFrame } from '../common/AudioToolFrame';
import { SoundSources } from '../common/SoundSources';
import { AudioThumbnailList } from './AudioThumbnailList';
import { JoinTool } from './JoinTool';

/** Joins sounds in the order to which the user drags them. */
export const AudioSpliceScreen = toolScreen(
  ({ audioPaths }: ToolRouteParams<'AudioSplice'>) => new JoinTool(audioPaths),
  ({ tool }) => {
    const { sounds } = tool;
    const { clips } = sounds;
    const { items, selected } = clips;
    // The footer reaches the bottom edge, so the safe area is added to keep the strip clear of
    // system controls.
    const paddingBottom = useSafeAreaInsets().bottom + spacing.$4;
    // Null while no clip is selected, because the player is not mounted then; hence the optional
    // call below.
    const player = useRef<AudioQuickPlayerHandle>(null);
    // Wraps an action so that playback stops before it runs, and passes its arguments on, such as
    // the index for `clips.select`. Without it, the old sound could play on beneath the menu or
    // during an export.
    const afterPausing =
      <Args extends unknown[]>(action: (...args: Args) => unknown) =>
      (...args: Args) => {
        player.current?.pause();
        action(...args);
      };

    // The save location appears here from the second clip on, when exporting becomes possible, so
    // the frame is told not to show its own.
    const footer = (
      <View style={[styles.panel, { paddingBottom }]}>
        <AudioThumbnailList
          audios={clips}
          onSelect={afterPausing(clips.select)}
          onAddMore={afterPausing(() => sounds.setMenuOpen(true))}
        />
        {items.length > 1 && <AudioSaveLocation />}
      </View>
    );
    // Lengths in the tool are in milliseconds and `formatDuration` takes seconds, hence the
    // divisions by 1000. Exporting stays disabled below two clips.
    return (
      <AudioToolFrame
        tool={tool}
        title="音频拼接"
        exportTitle="音频拼接中"
        exportDisabled={items.length < 2}
        onExport={afterPausing(() => tool.exportSplice())}
        picker={{ assetType: 'All', selectionMode: 'multiple', minSelectCount: 2 }}
        hasSaveLocation={false}
        footer={footer}
      >
        <SoundSources sounds={sounds} hint="请选择音频文件进行拼接" />
        {selected && (
          <>
            <AudioQuickPlayer ref={player} audioPath={selected.input.path} />
            <ToolCard>
              <InfoRow
                divided
                items={[
                  { label: '当前音频', value: selected.name },
                  { label: '时长', value: formatDuration(selected.duration / 1000) },
                ]}
              />
            </ToolCard>
            <ToolCard>
              <InfoRow
                divided
                valueFirst
                items={[
                  { label: '音频数量', value: items.length, highlighted: true },
                  { label: '总时长', value: formatDuration(tool.length / 1000), highlighted: true },
                ]}
              />
            </ToolCard>
          </>
        )}
      </AudioToolFrame>
    );
  },
);

const styles = StyleSheet.create({
  panel: { paddingTop: spacing.$16, backgroundColor: colors.white },
});
