/*
 * Shows one of two views depending on whether `link` is empty: a large paste area with a hint, or
 * the link itself with a button to clear it. The pane keeps no state and does not read the
 * clipboard; a press only calls the parent, and the view changes when a new `link` arrives.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { Icon } from '../Icon';
import { Text } from '../Text';

export interface LinkPaneProps {
  link: string;
  /** Text below the paste button; hidden once there is a link. */
  hint: string;
  /**
   * Blocks pasting and clearing alike, whichever view is shown.
   */
  disabled?: boolean;
  /**
   * Gets no text: the parent has to obtain the link and pass it back as `link`.
   */
  onPaste(): void;
  /**
   * The paste view returns once the parent has made `link` empty.
   */
  onClear(): void;
}

/** Content of a `SourceCard` that takes a link from the clipboard. */
export const LinkPane = ({ link, hint, disabled, onPaste, onClear }: LinkPaneProps) =>
  link ? (
    <View style={styles.filled}>
      <Text text={link} size="14" numberOfLines={4} style={styles.link} />
      <Button
        type="info"
        text="清除"
        textProps={{ size: '13' }}
        disabled={disabled}
        style={styles.clear}
        onPress={() => onClear()}
      />
    </View>
  ) : (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="粘贴链接"
      disabled={disabled}
      style={styles.empty}
      onPress={() => onPaste()}
    >
      <View style={styles.pill}>
        <Icon icon="dubbing_17" size={18} color={colors.tint} />
        <Text text="粘贴链接" size="15" weight="500" style={styles.tinted} />
      </View>
      <Text text={hint} size="12" style={styles.hint} />
    </TouchableOpacity>
  );

/**
 * Both views have `flex: 1` and so need a parent with a height, such as the 185-point pane of
 * `SourceCard`; swapping them then leaves the layout around them unchanged.
 */
const styles = StyleSheet.create({
  filled: { flex: 1, justifyContent: 'space-between', padding: spacing.$16 },
  link: { lineHeight: 24 },
  clear: { alignSelf: 'flex-end', width: 56, height: 28, borderRadius: radius.$14 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$14 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    height: 40,
    paddingHorizontal: spacing.$20,
    borderRadius: radius.$20,
    backgroundColor: colors.tint10,
  },
  tinted: { color: colors.tint },
  hint: { paddingHorizontal: spacing.$12, textAlign: 'center', color: colors.textDim },
});
