/*
 * Shows the segments of the selected run as a grid that can be played, reordered and mirrored. It
 * holds no state: it reads the runs of `StoryboardResults` and passes taps and drags back to it,
 * and being an observer it redraws when they change. Mirroring here is a style on the thumbnail,
 * while the files stay as they were cut.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { ICON_WATERMARK_13 } from '@/theme/pictures';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { Pill } from '@/tools/common/controls/Pill';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { SegmentGrid } from '@/tools/common/split/SegmentGrid';
import type { StoryboardResults } from './StoryboardResults';

/**
 * Flips a picture from left to right on the screen alone. The result screen gives the same style
 * to the player, so that thumbnail and video agree.
 */
export const mirrored = { transform: [{ scaleX: -1 }] };

/**
 * Keep `index` and `place` apart. `index` is the number a segment got when it was cut, and it
 * labels the tile; `place` is its position in the current order, and it selects what to play.
 * After a shuffle, the tile labelled 3 may be at place 0. Mirroring goes by `id`, which doesn't
 * depend on the order. The mirror checkbox lies over the tile as its sibling, not inside it, so
 * that a tap on it doesn't also play the segment.
 */
export const SplitResultGrid = observer(({ results }: { results: StoryboardResults }) => {
  // `move` is passed on without its object, so it has to work without being called on `runs`.
  const { segments, position, move } = results.runs;
  // `every` is true for an empty list, so without the check of the length the icon would be
  // highlighted when there are no segments. One unmirrored segment is enough to turn the highlight
  // off.
  const areAllMirrored = segments.length > 0 && segments.every(({ isMirrored }) => isMirrored);
  return (
    <ToolCard>
      <View style={[controlStyles.row, styles.header]}>
        <Text text="分镜结果" size="15" weight="600" />
        <Pill text={segments.length} />
        <View style={$styles.flex1} />
        <Action text="全部镜像" onPress={results.handleMirrorAll}>
          <Image
            source={ICON_WATERMARK_13}
            tintColor={areAllMirrored ? colors.tint : colors.textHint}
            style={styles.icon}
          />
        </Action>
        <Action text="随机排序" onPress={results.handleRandomSort}>
          <Icon icon="refresh_1" size={14} color={colors.textHint} />
        </Action>
      </View>
      <SegmentGrid
        segments={segments}
        columns={4}
        tip="💡 长按拖动可调整顺序"
        empty={{ icon: 'video_1', title: '暂无分镜结果' }}
        onReorder={move}
        renderTile={({ id, index, thumbnailUri: uri, isMirrored }, place, size) => (
          <View>
            <ClipTile
              size={size}
              label={`片段${index}`}
              selected={place === position}
              onPress={() => results.handlePlaySegment(place)}
            >
              {uri ? (
                <Image source={{ uri }} style={[StyleSheet.absoluteFill, isMirrored && mirrored]} />
              ) : (
                <Text text={`片段${index}`} size="10" style={controlStyles.dim} />
              )}
              <ClipBadge corner="bottomLeft" text={index} />
            </ClipTile>
            <Pressable
              accessibilityRole="checkbox"
              accessibilityLabel={`镜像片段${index}`}
              accessibilityState={{ checked: isMirrored }}
              hitSlop={6}
              onPress={() => results.handleToggleMirror(id)}
              style={[controlStyles.row, styles.tag]}
            >
              <Text text="镜像" size="10" style={styles.tagText} />
              <View style={[styles.check, isMirrored && styles.checked]} />
            </Pressable>
          </View>
        )}
      />
    </ToolCard>
  );
});

/**
 * Button of the header, with its icon as children in front of the text.
 */
const Action = (props: { text: string; onPress(): void; children: ReactNode }) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={props.onPress}
    style={[controlStyles.row, styles.action]}
  >
    {props.children}
    <Text text={props.text} size="12" style={controlStyles.label} />
  </TouchableOpacity>
);

/**
 * `tag` needs its absolute position to float over the corner of the tile. `checked` thickens the
 * border of the 10-point circle to 3, which leaves a white centre of 4 points, like a radio
 * button.
 */
const styles = StyleSheet.create({
  header: { flexWrap: 'wrap', gap: spacing.$6 },
  action: {
    height: 28,
    gap: spacing.$4,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$14,
    backgroundColor: colors.fill,
  },
  icon: { width: 14, height: 14 },
  tag: {
    position: 'absolute',
    top: spacing.$4,
    right: spacing.$4,
    gap: spacing.$2,
    paddingHorizontal: spacing.$4,
    paddingVertical: 1,
    borderRadius: radius.$8,
    backgroundColor: colors.scrim,
  },
  tagText: { color: colors.white },
  check: { width: 10, height: 10, borderWidth: 1, borderRadius: 5, borderColor: colors.white },
  checked: { borderWidth: 3, borderColor: colors.success, backgroundColor: colors.white },
});
