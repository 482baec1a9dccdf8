/*
 * Lists the tracks of a mix as cards with controls to select, play, delete and adjust them.
 * Selecting goes through `MixTool`, which also commands the player, while slider values and
 * removals go straight to the shared clip list. The length of the mix and the timeline are derived
 * from that list, so they follow a drag as it happens. The only state kept here is the range of an
 * offset slider during a drag.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Button, confirmRemoval, Icon, PressableIcon, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { $styles, colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { MixTool } from './MixTool';
import { type MixAudioItem, trackColor } from './tracks';

/**
 * Cards are keyed by id, so a held slider range stays with its track when an earlier one is
 * removed. `nestedScrollEnabled` lets Android scroll this list inside another scrolling view.
 */
export const MixAudioList = observer(({ tool }: { tool: MixTool }) => {
  const { items } = tool.clips;
  return (
    <ToolCard
      title="音频轨道"
      accessory={<Text text={`共${items.length}个`} size="13" style={controlStyles.dim} />}
    >
      <ScrollView nestedScrollEnabled style={styles.scroller} contentContainerStyle={styles.list}>
        {items.map((track, index) => (
          <MixAudioItemCard key={track.id} tool={tool} track={track} index={index} />
        ))}
      </ScrollView>
      <Button
        type="text"
        text="添加更多音频"
        iconProps={{ icon: 'plus_1', size: 16, color: colors.tint }}
        textProps={{ size: '14' }}
        onPress={tool.addMore}
        style={styles.add}
      />
    </ToolCard>
  );
});

/**
 * Volumes are stored in percent already, so 150 becomes "150%" without conversion.
 */
const formatVolume = (percent: number) => `${percent}%`;

/**
 * `index` is the current position in the list. It decides the number, the colour and the
 * selection, and shifts when an earlier track is removed.
 */
interface CardProps {
  tool: MixTool;
  track: MixAudioItem;
  index: number;
}

const MixAudioItemCard = observer(({ tool, track, index }: CardProps) => {
  const { id, name, duration, volume, offset } = track;
  const { clips } = tool;
  // The colour goes by position: after the second of three tracks is deleted, the third one takes
  // over the second colour and the number 2, but keeps its name.
  const color = trackColor(index);
  // Keeps the slider's range while dragging, because the last track's offset changes the duration
  // of the mix.
  const [heldMax, setHeldMax] = useState<number>();
  // A 3 s track in a 10 s mix can be moved up to 10 s, and a 6 s track on its own up to 12 s. The
  // range can grow between drags: with that 6 s track at 12 s the mix lasts 18 s, so the next drag
  // reaches 18 s.
  const maxOffset = heldMax ?? Math.max(2 * duration, tool.length);
  // `remove` takes the position, while the updates by the sliders take the id.
  const handleDeletePress = () =>
    confirmRemoval(`确定要删除"${name}"吗？`, '删除', () => clips.remove(index));
  // Shared by both sliders. The minimum of 0 also means that no track can start before the mix
  // does.
  const slider = { min: 0, minimumTrackTintColor: color };
  // The selecting `Pressable` fills the card and must stay the first child. Later siblings lie
  // above it, so the icons and sliders get their own touches and the rest of the card selects the
  // track.
  return (
    <View style={[styles.card, index === clips.selectedIndex && styles.selected]}>
      <Pressable
        accessibilityLabel={`选择${name}`}
        onPress={() => tool.select(index)}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.edge, { backgroundColor: color }]} />
      <View style={[controlStyles.row, styles.header]}>
        <View style={[controlStyles.row, styles.title]}>
          <View style={[controlStyles.centered, styles.badge, { backgroundColor: color }]}>
            <Text text={index + 1} size="12" weight="600" style={styles.number} />
          </View>
          <Text text={name} size="14" weight="500" numberOfLines={1} style={$styles.flex1} />
          <Text text={formatDuration(duration / 1000)} size="12" style={controlStyles.dim} />
        </View>
        <PressableIcon
          icon="play_1"
          size={18}
          color={color}
          hitSlop={8}
          accessibilityLabel={`播放${name}`}
          onPress={() => tool.select(index, 'play')}
        />
        <PressableIcon
          icon="delete_1"
          size={18}
          color={colors.error}
          hitSlop={8}
          accessibilityLabel={`删除${name}`}
          onPress={handleDeletePress}
        />
      </View>
      <SliderRow
        {...slider}
        label="音量"
        icon={<Icon icon="audio_fill" size={14} color={colors.textHint} />}
        value={volume}
        max={200}
        step={5}
        format={formatVolume}
        onValueChange={(value) => clips.update(id, { volume: value })}
      />
      <SliderRow
        {...slider}
        label="偏移"
        icon={<Icon icon="clock_1" size={14} color={colors.textHint} />}
        value={offset}
        max={maxOffset}
        step={100}
        format={(time) => formatDuration(time / 1000)}
        onSlidingStart={() => setHeldMax(maxOffset)}
        onValueChange={(value) => clips.update(id, { offset: value })}
        onSlidingComplete={() => setHeldMax(undefined)}
      />
    </View>
  );
});

/**
 * The transparent border of a card is as wide as the selected one, so selecting doesn't shift the
 * content. `overflow` clips the coloured edge to the rounded corners.
 */
const styles = StyleSheet.create({
  // Cuts off the third card, to indicate that the list scrolls.
  scroller: { maxHeight: 344 },
  list: { gap: spacing.$10 },
  add: {
    height: 44,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.$10,
    borderColor: colors.tint,
  },
  card: {
    overflow: 'hidden',
    paddingTop: spacing.$12,
    paddingBottom: spacing.$4,
    paddingLeft: spacing.$14,
    paddingRight: spacing.$12,
    borderWidth: 1,
    borderRadius: radius.$10,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  selected: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  edge: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4 },
  // Lets a tap on the title reach the card.
  header: { gap: spacing.$16, marginBottom: spacing.$4, pointerEvents: 'box-none' },
  title: { flex: 1, gap: spacing.$8, pointerEvents: 'none' },
  badge: { width: 22, height: 22, borderRadius: 11 },
  number: { color: colors.white },
});
