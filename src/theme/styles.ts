import { StyleSheet } from 'react-native';

export const $styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  flex1: { flex: 1 },
  flexWrap: { flexWrap: 'wrap' },
  /** Restores the tab bar after a tab has hidden it. */
  tabBar: { elevation: 0, boxShadow: 'none' },
});
