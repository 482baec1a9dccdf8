/*
 * Lets the user choose how the video is split and, for splitting by duration, how long each
 * segment is. A tap passes the split type to the tool, and the observed change redraws the
 * description, the highlighted option and the row for the length. That row edits the tool's own
 * segment length, so the value outlives the row when another mode hides it.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, TextInput, View } from 'react-native';
import { Button, shrinkToFit, Text } from '@/components';
import {
  SPLIT_TYPE_LABELS,
  VIDEO_SPLIT_TYPE_DURATION,
  VIDEO_SPLIT_TYPE_SCENE,
  VIDEO_SPLIT_TYPE_TRANSITION,
} from '@/tasks';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  IMG_VIDEO_GRID_ICON_IMAGE,
  IMG_VIDEO_GRID_ICON_SHEAR,
  IMG_VIDEO_GRID_ICON_TRANSITION,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { Options } from '@/tools/common/controls/Options';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { AiStoryboard } from './AiStoryboard';
import type { SegmentLength } from './SegmentLength';

/**
 * The order here is the order on the screen. Titles are looked up once, when the module loads, so
 * each split type used here needs a label.
 */
const AI_STORYBOARD_MODES = [
  {
    splitType: VIDEO_SPLIT_TYPE_TRANSITION,
    description: '识别镜头转场精准分割视频',
    icon: IMG_VIDEO_GRID_ICON_TRANSITION,
  },
  {
    splitType: VIDEO_SPLIT_TYPE_SCENE,
    description: '依据场景变化拆分视频',
    icon: IMG_VIDEO_GRID_ICON_IMAGE,
  },
  {
    splitType: VIDEO_SPLIT_TYPE_DURATION,
    description: '按设定时长自动分割视频',
    icon: IMG_VIDEO_GRID_ICON_SHEAR,
  },
].map((mode) => ({ ...mode, title: SPLIT_TYPE_LABELS[mode.splitType]! }));

/**
 * In seconds, for one press of a step button.
 */
const STEP = 5;

/** Choice of the three split modes, with the segment length for the last one. */
export const ModeCard = observer(({ tool }: { tool: AiStoryboard }) => {
  // This is the array's own object, so the options can be compared by identity below. An unknown
  // split type would select nothing and leave the description empty.
  const chosen = AI_STORYBOARD_MODES.find(({ splitType }) => splitType === tool.splitType);
  return (
    <ToolCard>
      <Text text={chosen?.description} size="14" style={[controlStyles.label, styles.centered]} />
      <Options
        options={AI_STORYBOARD_MODES}
        columns={AI_STORYBOARD_MODES.length}
        labelOf={({ title }) => title}
        isSelected={(mode) => mode === chosen}
        onSelect={({ splitType }) => tool.selectMode(splitType)}
        renderOption={({ title, icon }, selected) => (
          <View style={[styles.mode, selected && styles.selected]}>
            <View style={[controlStyles.centered, styles.disc]}>
              <Image source={icon} tintColor={colors.tint} style={styles.icon} />
            </View>
            <Text {...shrinkToFit} text={title} size="13" weight={selected ? '600' : '400'} />
          </View>
        )}
      />
      {tool.splitType === VIDEO_SPLIT_TYPE_DURATION && <LengthRow length={tool.segmentLength} />}
    </ToolCard>
  );
});

/**
 * Text and seconds are separate, so the field can show unfinished input while typing. Committing
 * happens on submit and on blur, and one edit can trigger both, so a repeated commit must do no
 * harm.
 */
const LengthRow = observer(({ length }: { length: SegmentLength }) => {
  // Steps start from the seconds and not from the typed text: 20 becomes 15 or 25. No limit is
  // applied here, so at 3 the minus button passes -2 to the setter.
  const stepButton = (text: string, step: number) => (
    <Button
      type="secondary"
      text={text}
      textProps={{ size: '18' }}
      onPress={() => length.set(length.seconds + step)}
      style={styles.step}
    />
  );
  // Three characters allow input up to 999, so the field alone does not keep to the range named in
  // the placeholder.
  return (
    <View style={[controlStyles.row, styles.row]}>
      <Text text="每段时长（秒）" size="14" style={$styles.flex1} />
      {stepButton('−', -STEP)}
      <TextInput
        accessibilityLabel="每段时长（秒）"
        value={length.text}
        keyboardType="number-pad"
        returnKeyType="done"
        maxLength={3}
        placeholder="1–300"
        placeholderTextColor={colors.textHint}
        onChangeText={length.type}
        onBlur={length.commitSplitDuration}
        onSubmitEditing={length.commitSplitDuration}
        style={[styles.centered, styles.field]}
      />
      {stepButton('+', STEP)}
    </View>
  );
});

/**
 * Both states of a mode have the same border width, so selecting one changes its colour without
 * moving the layout. The field's zero padding replaces the platform's default, which could clip
 * the text at this height.
 */
const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
  mode: {
    alignItems: 'center',
    gap: spacing.$8,
    paddingVertical: spacing.$14,
    paddingHorizontal: spacing.$4,
    borderWidth: 1.5,
    borderRadius: radius.$12,
    borderColor: colors.border,
  },
  selected: { borderColor: colors.tint },
  disc: { width: 48, height: 48, borderRadius: 24, backgroundColor: colors.tintFill },
  icon: { width: 26, height: 26 },
  row: { gap: spacing.$8 },
  step: { width: 36, height: 36, borderRadius: radius.$8 },
  field: {
    width: 64,
    height: 36,
    padding: 0,
    borderRadius: radius.$8,
    fontSize: 15,
    color: colors.text,
    backgroundColor: colors.fill,
  },
});
