/*
 * Shows the clips of the transition tool as a strip, with a button for the transition behind each
 * clip that has a successor. It keeps no state: tiles and gaps read the tool's observable state,
 * and taps call its methods, whose changes then redraw the strip.
 */
import { observer } from 'mobx-react-lite';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_EFFECT_FADE } from '@/theme/pictures';
import { STRIP_TILE } from '@/tools/common/clips/ClipStrip';
import { ClipBadge } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { VideoStrip, VideoTile } from '../common/VideoStrip';
import { TRANSITION_PRESETS } from './presets';
import type { TransitionTool } from './TransitionTool';

export const TransitionVideoList = observer(({ tool }: { tool: TransitionTool }) => {
  // Undefined while a transition is being edited, so no tile is highlighted then.
  const { selectedIndex } = tool;
  const { items } = tool.clips;
  // With a single clip, there is no transition to hint at, and the tile gets no delete handler, in
  // line with `deleteVideo`, which refuses to remove the last clip.
  const hasGaps = items.length > 1;
  return (
    <VideoStrip
      visit={tool.visit}
      hint={hasGaps ? '点击转场图标修改效果' : undefined}
      items={items}
      renderItem={(clip, index) => (
        <>
          <VideoTile
            index={index}
            length={clip.duration}
            thumbnailUri={clip.thumbnailUri}
            selected={index === selectedIndex}
            onPress={() => tool.selectVideo(index)}
            onDelete={hasGaps ? () => tool.deleteVideo(index) : undefined}
          >
            <ClipBadge corner="topLeft" text={index + 1} />
          </VideoTile>
          <Gap tool={tool} index={index} />
        </>
      )}
    />
  );
});

/**
 * Rendered after every clip, including the last, and decides for itself whether there is something
 * to show. It is an observer of its own because it reads the transitions and their selection,
 * which the list doesn't.
 */
const Gap = observer(({ tool, index }: { tool: TransitionTool; index: number }) => {
  const type = tool.transitions[index]?.type;
  // There is one transition fewer than clips. With three clips, the indexes 0 and 1 have one, and
  // index 2 renders nothing.
  if (!type) return null;
  const selected = index === tool.selectedTransitionIndex;
  // A type that isn't among the presets has no picture here and gets the one for fading below.
  const picture = TRANSITION_PRESETS.find((preset) => preset.type === type)?.iconSource;
  // Deleting a transition only sets its type to `none`. The gap stays and can be tapped to choose
  // another effect, but its delete button disappears. That button passes `index` explicitly,
  // because `changeTransition` would otherwise change the selected gap: with gap 0 selected,
  // deleting gap 1 would hit gap 0.
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`转场${index + 1}`}
        accessibilityState={{ selected }}
        onPress={() => tool.selectTransition(index)}
        style={[controlStyles.centered, styles.gap, selected && styles.selectedGap]}
      >
        <View style={styles.line} />
        <Image
          source={picture ?? IMG_EFFECT_FADE}
          style={[styles.picture, selected && styles.selectedPicture]}
        />
        <View style={styles.line} />
      </Pressable>
      {type !== 'none' && (
        <PressableIcon
          icon="close_1"
          size={8}
          color={colors.white}
          accessibilityLabel={`删除转场${index + 1}`}
          hitSlop={8}
          onPress={() => tool.changeTransition({ type: 'none' }, index)}
          containerStyle={[controlStyles.centered, styles.delete]}
        />
      )}
    </View>
  );
});

/**
 * A gap takes its height from the strip's tiles, so both stay aligned if that changes. The radii
 * of the picture and the delete button are half their sides, 16 of 32 and 7 of 14, which makes
 * them circles.
 */
const styles = StyleSheet.create({
  gap: { width: 40, height: STRIP_TILE.height, gap: spacing.$4, borderRadius: radius.$8 },
  selectedGap: { backgroundColor: colors.tintFill },
  line: { width: 1, height: 14, backgroundColor: colors.palette.neutral500 },
  picture: { width: 32, height: 32, borderWidth: 2, borderRadius: 16, borderColor: colors.border },
  selectedPicture: { borderColor: colors.tint },
  delete: {
    position: 'absolute',
    top: spacing.$4,
    right: 0,
    width: 14,
    height: 14,
    borderRadius: 7,
    backgroundColor: colors.palette.neutral500,
  },
});
