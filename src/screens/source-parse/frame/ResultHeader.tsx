/*
 * Draws the header of a result list, with a title row above a row of actions. `ResultHeader` is
 * the frame, and the small and wide actions are meant as children of its lower row. It keeps no
 * state: `isExpand` comes from the owner and selects the icon, its label and the rounded corners,
 * while a press only calls `onExpand`.
 */
import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Image,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Button, Icon, PressableIcon } from '@/components';
import { colors, radius, scale, spacing } from '@/theme';
import {
  type IconKey,
  IMG_SOURCE_PARSE_BATCH_SOURCE_BG,
  IMG_SOURCE_PARSE_RESULT_TITLE,
} from '@/theme/pictures';

export interface BulkHeaderProps {
  /** Whether the page is scrolled down to the results. */
  isExpand: boolean;
  /**
   * Called without a target state, whether the header is expanded or not, so the owner has to work
   * out the next state from its own.
   */
  onExpand: () => void;
}

interface Props extends BulkHeaderProps {
  /** Summary of the list. */
  middle: ReactNode;
  /** Actions for the list. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Sticks to the top of the page while the results scroll. */
export const ResultHeader = ({ isExpand, onExpand, middle, children, style }: Props) => (
  <View style={[styles.header, !isExpand && styles.rounded, style]}>
    <Image source={IMG_SOURCE_PARSE_BATCH_SOURCE_BG} style={styles.ground} />
    <View style={styles.title}>
      <Icon icon="list_1" size={20} />
      <Image source={IMG_SOURCE_PARSE_RESULT_TITLE} resizeMode="contain" style={styles.words} />
      <View style={styles.middle}>{middle}</View>
      <PressableIcon
        icon={isExpand ? 'expand_2' : 'expand_1'}
        size={20}
        accessibilityLabel={isExpand ? '收起' : '展开'}
        hitSlop={4}
        onPress={onExpand}
      />
    </View>
    <View style={styles.actions}>{children}</View>
  </View>
);

interface SmallActionProps {
  icon: IconKey;
  text: string;
  enableHaptics: boolean;
  onPress: (event: GestureResponderEvent) => void;
}

const SmallAction = ({ icon, ...rest }: SmallActionProps) => (
  <Button
    {...rest}
    type="text"
    vertical
    gap={2}
    iconProps={{ icon, size: 20 }}
    textProps={{ size: '11', style: styles.word }}
    style={styles.small}
  />
);

interface SmallActionsProps {
  enableHaptics?: boolean;
  onLinks: () => void;
  onTexts: () => void;
  /**
   * The only handler here that is typed to take the press event, so the owner can tell where the
   * touch was.
   */
  onCovers: (event: GestureResponderEvent) => void;
  onExport: () => void;
}

/**
 * Apart from `enableHaptics` each prop is a handler, so the rest is gathered in `on`. The one flag
 * applies to all four buttons and is on by default.
 */
export const SmallActions = ({ enableHaptics = true, ...on }: SmallActionsProps) => (
  <>
    <SmallAction enableHaptics={enableHaptics} icon="link_1" text="链接" onPress={on.onLinks} />
    <SmallAction enableHaptics={enableHaptics} icon="copy_2" text="文案" onPress={on.onTexts} />
    <SmallAction
      enableHaptics={enableHaptics}
      icon="image_download"
      text="封面"
      onPress={on.onCovers}
    />
    <SmallAction enableHaptics={enableHaptics} icon="export_1" text="导出" onPress={on.onExport} />
  </>
);

/**
 * The two omitted props are declared again as optional: a wide action may go without an icon, and
 * its haptics are on unless switched off.
 */
interface WideActionProps extends Omit<SmallActionProps, 'icon' | 'enableHaptics'> {
  enableHaptics?: boolean;
  type: 'info' | 'primary-linear-gradient';
  icon?: IconKey;
  /**
   * Share of the width that the small actions and the gaps leave over. Two wide actions with 1 and
   * 2 get a third and two thirds of it.
   */
  flex: number;
}

export const WideAction = ({ icon, flex, enableHaptics = true, ...rest }: WideActionProps) => (
  <Button
    {...rest}
    enableHaptics={enableHaptics}
    iconProps={icon && { icon, size: 16 }}
    textProps={{ size: '14', weight: '600', numberOfLines: 1 }}
    radius={radius.$12}
    style={[styles.wide, { flex }]}
  />
);

/**
 * The background picture is far taller than the header, and `overflow: 'hidden'` crops it, so only
 * its upper part shows. Being absolute, it takes no room in the layout. The small actions have a
 * fixed width of 34, so only the wide ones adapt to the screen.
 */
const styles = StyleSheet.create({
  header: {
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  // Not when expanded: the list would show through the corners as it scrolls below.
  rounded: { borderTopLeftRadius: radius.$16, borderTopRightRadius: radius.$16 },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: 758 * scale },
  title: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    paddingHorizontal: spacing.$12,
  },
  words: { width: 68, height: 18 },
  middle: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    padding: spacing.$10,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  small: { width: 34 },
  word: { color: colors.textSecondary },
  wide: { height: 43, paddingHorizontal: spacing.$6 },
});
