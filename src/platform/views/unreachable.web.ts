import type { ViewProps } from 'react-native';

/** Props of a view that the keyboard and screen readers skip while it is covered. */
export const unreachable = (isCovered: boolean) => ({ inert: isCovered }) as ViewProps;
