/*
 * Provides the arrow that unfolds a voice's emotions and the panel that lists them. Both are
 * controlled from outside: the parent passes whether the arrow is expanded and which emotion is
 * chosen, and gets taps back through callbacks.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, useAnimatedValue, View } from 'react-native';
import { Grid, PressableIcon, Triangle } from '@/components';
import { hapticSelection } from '@/services/haptics';
import { colors, radius, spacing, timing } from '@/theme';
import { EmotionItem } from '../components/EmotionItem';
import type { DubbingEmotion } from '../model/types';

export function EmotionArrow(props: { name: string; expand: boolean; onPress(): void }) {
  const { expand } = props;
  // Starts at the current state, so an arrow that is mounted expanded already points the right way
  // without a visible turn.
  const opened = useAnimatedValue(Number(expand));
  useEffect(() => {
    const turn = { toValue: Number(expand), duration: timing.quick, useNativeDriver: true };
    Animated.timing(opened, turn).start();
  }, [expand]);
  // Collapsed is 0 and gives 90 degrees, expanded is 1 and gives -90, so the arrow passes through
  // 0 degrees halfway. Only the transform is animated, which the native driver supports.
  const rotate = opened.interpolate({ inputRange: [0, 1], outputRange: ['90deg', '-90deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <PressableIcon
        icon="arrow_blue"
        size={18}
        containerStyle={styles.arrow}
        hitSlop={8}
        accessibilityLabel={`${props.name}的情绪`}
        accessibilityState={{ expanded: expand }}
        onPress={props.onPress}
      />
    </Animated.View>
  );
}

interface Props {
  emotions: DubbingEmotion[];
  chosen: DubbingEmotion | undefined;
  onChoose(emotion: DubbingEmotion): void;
}

/**
 * Emotions are compared by id, so `chosen` may be a different object from the one in the list.
 */
export const EmotionPanel = ({ emotions, chosen, onChoose }: Props) => (
  <View style={styles.panel}>
    <Triangle direction="up" width={14} height={7} color={colors.fill} style={styles.pointer} />
    <Grid columns={4} gap={4}>
      {emotions.map((emotion) => (
        <EmotionItem
          key={emotion.emotion_id}
          data={emotion}
          isSelected={emotion.emotion_id === chosen?.emotion_id}
          onSelect={() => {
            hapticSelection();
            onChoose(emotion);
          }}
        />
      ))}
    </Grid>
  </View>
);

/**
 * The pointer's offset of -7 equals the triangle's height, so its base touches the upper edge of
 * the panel.
 */
const styles = StyleSheet.create({
  panel: {
    marginTop: spacing.$10,
    padding: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  arrow: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  pointer: { position: 'absolute', top: -7, left: spacing.$18 },
});
