import { StyleSheet } from 'react-native';

export const $styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  flex1: { flex: 1 },
  flexWrap: { flexWrap: 'wrap' },
  /** A tab that has hidden the bar gives it this look back. */
  tabBar: { elevation: 0, boxShadow: 'none' },
});
