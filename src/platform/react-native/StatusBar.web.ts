import type { StatusBarProps } from 'react-native';

/** The page has no status bar, so this renders nothing and has no height. */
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
