import { StyleSheet } from 'react-native';

export const $styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  flex1: { flex: 1 },
  flexWrap: { flexWrap: 'wrap' },
});
