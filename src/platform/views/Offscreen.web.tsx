import type { PropsWithChildren } from 'react';
import { View, type ViewStyle } from 'react-native';

/** A browser goes on painting what is covered. Unlike `display: none`, this keeps the layout for the return. */
export const Offscreen = ({ isHidden, children }: PropsWithChildren<{ isHidden: boolean }>) => (
  <View style={{ flex: 1, contentVisibility: isHidden ? 'hidden' : 'visible' } as ViewStyle}>
    {children}
  </View>
);
