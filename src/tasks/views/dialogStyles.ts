import { StyleSheet } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** Styles shared by the waiting and the failure dialog. */
export const dialogStyles = StyleSheet.create({
  banner: { width: 277, maxWidth: '100%', height: 114 },
  title: { textAlign: 'center', color: colors.text },
  button: { alignSelf: 'stretch', height: 48, marginTop: spacing.$10, borderRadius: radius.$12 },
  link: { height: 32, paddingHorizontal: spacing.$8 },
});
