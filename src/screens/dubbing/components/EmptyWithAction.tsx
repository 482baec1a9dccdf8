/*
 * Puts the text of an empty list above a main button, and leaves what the button does to
 * `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { type IconProps, ListEmpty } from '@/components';
import { colors, spacing } from '@/theme';
import { MainButton } from './ActionRow';

interface Props {
  text: string;
  actionText: string;
  icon: IconProps['icon'];
  onPress(): void;
}

/** Empty list with a button for adding the first entry. */
export const EmptyWithAction = ({ text, actionText, icon, onPress }: Props) => (
  <View style={styles.column}>
    <ListEmpty text={text} />
    <MainButton
      text={actionText}
      iconProps={{ icon, size: 18, color: colors.white }}
      style={styles.button}
      onPress={onPress}
    />
  </View>
);

/**
 * `MainButton` merges this width with its own style, so its height and rounded corners stay.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing.$24 },
  button: { width: 160 },
});
