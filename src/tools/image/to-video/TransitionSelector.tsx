/*
 * Card that shows the current transition, opens a sheet to choose another and adjusts its
 * duration. Both values live in the slideshow's settings and are changed through
 * `slideshow.change`, which updates the expected video length too; only the sheet's visibility is
 * local.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, TouchableOpacity } from 'react-native';
import { Divider, Icon, Text } from '@/components';
import { spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_TRANSITION } from '@/theme/pictures';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { ChoiceSheet } from './ChoiceSheet';
import { TRANSITION_DURATION, TRANSITION_EFFECTS } from './choices';
import type { Slideshow } from './Slideshow';

export const TransitionSelector = observer(({ slideshow }: { slideshow: Slideshow }) => {
  const [isChoosing, setChoosing] = useState(false);
  // Renamed because the sheet's callback below uses `selectedTransition` for the newly chosen
  // effect.
  const { selectedTransition: transition, transitionDuration } = slideshow.settings;
  const chosen = (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="转场效果"
      hitSlop={10}
      onPress={() => setChoosing(true)}
      style={[controlStyles.row, styles.chosen]}
    >
      <Image source={transition.icon} resizeMode="contain" style={styles.picture} />
      <Text text={transition.label} size="14" style={controlStyles.label} />
      <Icon icon="arrow_black" size={14} />
    </TouchableOpacity>
  );
  // A cut has no FFmpeg filter and thus nothing to time, so a hint replaces the slider. The
  // duration is kept meanwhile: 1.2 seconds set for a fade are back after switching to a cut and
  // then to another effect.
  return (
    <ToolCard title="转场效果" icon={IMG_VIDEO_GRID_ICON_TRANSITION} accessory={chosen}>
      <Divider />
      {transition.ffmpegFilter ? (
        <LimitsSlider
          {...TRANSITION_DURATION}
          label="转场时长"
          value={transitionDuration}
          valueText={`${transitionDuration.toFixed(1)}秒`}
          format={(seconds) => `${seconds}s`}
          onValueChange={(transitionDuration) => slideshow.change({ transitionDuration })}
        />
      ) : (
        <Text text="选择转场效果后可调整时长" size="13" style={controlStyles.dim} />
      )}
      <ChoiceSheet
        isInsistent
        visible={isChoosing}
        title="选择转场效果"
        options={TRANSITION_EFFECTS}
        selected={transition}
        onSelect={(selectedTransition) => slideshow.change({ selectedTransition })}
        onClose={() => setChoosing(false)}
      />
    </ToolCard>
  );
});

/**
 * The picture is slightly smaller than the 36 used for the same icons in the sheet, to fit the
 * card's heading.
 */
const styles = StyleSheet.create({
  chosen: { gap: spacing.$6 },
  picture: { width: 22, height: 22 },
});
