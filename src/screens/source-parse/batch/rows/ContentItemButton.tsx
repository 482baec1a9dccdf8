/*
 * A compact button for a result row, built on the shared `Button`. `isMain` switches it to the
 * secondary type with bolder text and a minimum width; the other props pass through, but the look
 * set here comes after them and wins.
 */
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { radius, scale, spacing } from '@/theme';

type Icon = NonNullable<ButtonProps['iconProps']>['icon'];

interface Props extends Pick<ButtonProps, 'text' | 'onPress' | 'enableHaptics'> {
  icon: Icon;
  /** What the row is there for. */
  isMain?: boolean;
}

export const ContentItemButton = ({ icon, isMain = false, ...rest }: Props) => (
  <Button
    {...rest}
    type={isMain ? 'secondary' : 'assistant'}
    textProps={{ size: '12', weight: isMain ? '600' : '400', numberOfLines: 1 }}
    iconProps={{ icon, size: 14 }}
    radius={radius.$8}
    style={[styles.button, isMain && styles.main]}
  />
);

const styles = StyleSheet.create({
  button: { height: 32, paddingHorizontal: spacing.$8 },
  main: { minWidth: 82 * scale },
});
