import type { StatusBarProps } from 'react-native';

/** The page has no bar above it, so nothing is drawn and no room is kept. */
export const StatusBar = Object.assign((_: StatusBarProps) => null, {
  currentHeight: 0,
  setBackgroundColor: () => {},
  setBarStyle: () => {},
  setHidden: () => {},
  setTranslucent: () => {},
  setNetworkActivityIndicatorVisible: () => {},
  pushStackEntry: (props: StatusBarProps) => props,
  popStackEntry: () => {},
  replaceStackEntry: (_: StatusBarProps, props: StatusBarProps) => props,
});
