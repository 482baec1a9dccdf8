import { StyleSheet } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';

/** A hint in a tool's panel. */
export const PanelNote = ({ text }: { text: string }) => (
  <Text text={text} size="13" style={styles.note} />
);

/** Layout of the controls in a panel. */
export const panelStyles = StyleSheet.create({
  section: { gap: spacing.$8, paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
});

const styles = StyleSheet.create({
  note: { padding: spacing.$14, textAlign: 'center', color: colors.textDim },
});
