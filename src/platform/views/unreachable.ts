import type { ViewProps } from 'react-native';

/** Props of a view that screen readers skip while it is covered. */
export const unreachable = (isCovered: boolean): ViewProps => ({
  importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
});
