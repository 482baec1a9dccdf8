/*
 * Shows a notice as a coloured strip, which can be pressed if the notice carries actions.
 * `resolveTabNoticeTip` turns both forms of a tab's notice into one shape, which callers pass on
 * to `Warning`. Blank text yields no strip at all.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, RichText } from '@/components';
import { radius, spacing } from '@/theme';
import type { NoticeTip, SourceInfoItem } from '../../model/parseResult';
import { leaveByActions } from '../../stores/leavePreview';

/** Returns the warning of a tab. The rich notice takes precedence over the plain one. */
export function resolveTabNoticeTip(item?: SourceInfoItem): NoticeTip | undefined {
  // Text of only spaces counts as missing, so the plain notice still gets its chance.
  if (item?.notice_tip?.text?.trim()) return item.notice_tip;
  return item?.notice?.trim() ? { text: item.notice } : undefined;
}

export interface WarningProps {
  style?: StyleProp<ViewStyle>;
  /**
   * Must be "#RRGGBB", because the alpha for the info icon is appended to it.
   */
  color?: string;
  backgroundColor?: string;
  text?: string;
  /** Takes precedence over `text`. With actions, the strip is a button. */
  noticeTip?: NoticeTip;
}

export function Warning({
  style,
  color = '#912525',
  backgroundColor = '#FFF2DD',
  text = '',
  noticeTip,
}: WarningProps) {
  // `text` is used only when the notice has no text at all. An empty string in `noticeTip` still
  // wins and hides the strip.
  const shown = (noticeTip?.text ?? text).trim();
  const actions = noticeTip?.dp_actions;
  if (!shown) return null;
  const strip = [styles.strip, { backgroundColor }, style];
  const content = (
    <>
      <Icon icon="info_red" size={14} color={`${color}A6`} containerStyle={styles.icon} />
      <RichText text={shown} style={styles.text} textStyle={[styles.label, { color }]} />
    </>
  );
  // A missing, empty or malformed action list gives a plain view, without button role or arrow.
  if (!Array.isArray(actions) || !actions.length) return <View style={strip}>{content}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => leaveByActions(actions)}
      style={({ pressed }) => [strip, pressed && styles.pressed]}
    >
      {content}
      <Icon icon="arrow_blue" size={14} color={color} containerStyle={styles.icon} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: spacing.$4,
    padding: spacing.$6,
    borderRadius: radius.$8,
  },
  icon: { marginTop: 2 },
  text: { flex: 1 },
  label: { fontSize: 11, fontWeight: '500', lineHeight: 16 },
  pressed: { opacity: 0.75 },
});
