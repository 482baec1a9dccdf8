import type { ViewStyle } from 'react-native';

/** Hides a view that keeps its state. Unlike `display: none`, this keeps scroll positions. */
export const concealed: ViewStyle = { opacity: 0, pointerEvents: 'none' };
