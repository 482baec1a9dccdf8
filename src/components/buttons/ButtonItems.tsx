import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Icon, type IconProps } from '../Icon';
import { shrinkToFit, Text, type TextProps } from '../Text';

export interface ButtonItemsProps {
  text?: string | number | null;
  /** Size, weight, style and line limit of the label. */
  textProps?: TextProps;
  iconProps?: IconProps;
  rightIconProps?: IconProps;
  /** Space between the items. */
  gap?: number;
  /** Arranges the items in a column. */
  vertical?: boolean;
  /** Centres the label in the whole button, regardless of the items beside it. */
  centerLabel?: boolean;
  LeftActionComponent?: ReactNode;
  RightActionComponent?: ReactNode;
}

/** With an action component, the items get a row of their own in which a long label can shrink. */
export const isSharedRow = (props: ButtonItemsProps) =>
  !props.vertical && !!(props.LeftActionComponent || props.RightActionComponent);

interface Props extends ButtonItemsProps {
  labelStyle: StyleProp<TextStyle>;
  /** The button has a fixed height, which would cut a second line of the label. */
  isFixed: boolean;
}

export function ButtonItems(props: Props) {
  const { text, textProps, iconProps, rightIconProps, gap, labelStyle } = props;
  const { LeftActionComponent: left, RightActionComponent: right } = props;
  const isShared = isSharedRow(props);
  const isAlone = !left && !right && !iconProps && !rightIconProps;

  const hasLabel = text !== undefined && text !== null && text !== '';
  const label = hasLabel && (
    <Text
      {...(props.isFixed && shrinkToFit)}
      {...textProps}
      text={text}
      style={[labelStyle, props.isFixed && styles.fitted, textProps?.style]}
    />
  );
  const placedLabel = () => {
    if (!label) return null;
    if (isShared) return <View style={styles.yielding}>{label}</View>;
    if (!props.centerLabel) return label;
    return (
      <View pointerEvents="none" style={isAlone ? styles.over : styles.remaining}>
        {label}
      </View>
    );
  };
  const items = (
    <>
      {left}
      {iconProps && <Icon {...iconProps} />}
      {placedLabel()}
      {right}
      {rightIconProps && <Icon {...rightIconProps} />}
    </>
  );
  return isShared ? <View style={[styles.row, { gap }]}>{items}</View> : items;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 1,
    maxWidth: '100%',
  },
  yielding: { flexShrink: 1, minWidth: 0 },
  fitted: { flexShrink: 1 },
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  remaining: { flex: 1, minWidth: 0, alignItems: 'center', justifyContent: 'center' },
});
