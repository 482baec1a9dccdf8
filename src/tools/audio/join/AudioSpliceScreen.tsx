import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, Text } from '@/components';
import type { AudioQuickPlayerHandle } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { ClipStrip } from '@/tools/common/clips/ClipStrip';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioSaveLocation, AudioToolFrame } from '../common/AudioToolFrame';
import { SoundPlayer } from '../common/SoundPlayer';
import { SoundSources } from '../common/SoundSources';
import { JoinTool } from './JoinTool';

const TILE = { width: 70, height: 90 };

/** Puts sounds end to end, in the order that the user drags them into. */
export const AudioSpliceScreen = toolScreen(
  ({ audioPaths }: ToolParams<'AudioSplice'>) => new JoinTool(audioPaths),
  ({ tool }) => {
    const { sounds } = tool;
    const { clips } = sounds;
    const { items, selected, selectedIndex } = clips;
    const paddingBottom = useSafeAreaInsets().bottom + spacing.$4;
    const player = useRef<AudioQuickPlayerHandle>(null);
    const afterPausing = (action: () => unknown) => () => {
      player.current?.pause();
      action();
    };

    const footer = (
      <View style={[styles.panel, { paddingBottom }]}>
        <ClipStrip
          {...{ items, selectedIndex }}
          title="音频列表："
          tileSize={TILE}
          onReorder={clips.move}
          onAdd={afterPausing(() => sounds.setMenuOpen(true))}
          renderItem={({ name, duration }, index) => (
            <ClipTile
              size={TILE}
              label={name}
              selected={index === selectedIndex}
              onPress={afterPausing(() => clips.select(index))}
              onDelete={() => clips.remove(index)}
            >
              <Icon
                icon="audio_6"
                size={18}
                color={colors.tint}
                containerStyle={[controlStyles.centered, styles.disc]}
              />
              <Text text={name} size="10" numberOfLines={1} style={styles.name} />
              <ClipBadge corner="bottomLeft" text={formatDuration(duration / 1000)} />
            </ClipTile>
          )}
        />
        {items.length > 1 && <AudioSaveLocation />}
      </View>
    );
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
            <SoundPlayer ref={player} path={selected.input.path} />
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
  disc: { width: 30, height: 30, borderRadius: 15, backgroundColor: colors.tint10 },
  name: {
    maxWidth: 60,
    marginTop: spacing.$2,
    marginBottom: spacing.$6,
    color: colors.textSecondary,
  },
});
