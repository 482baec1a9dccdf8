import type { ViewStyle } from 'react-native';

/** Unlike `pointerEvents`, this also keeps the keyboard and screen readers out. */
export const concealed = { visibility: 'hidden' } as ViewStyle;
