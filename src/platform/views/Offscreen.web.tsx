import type { PropsWithChildren } from 'react';
import { View, type ViewStyle } from 'react-native';

/** Stops the browser from painting a covered tab. Unlike `display: none`, this keeps its layout. */
export const Offscreen = ({ isHidden, children }: PropsWithChildren<{ isHidden: boolean }>) => (
  <View style={{ flex: 1, contentVisibility: isHidden ? 'hidden' : 'visible' } as ViewStyle}>
    {children}
  </View>
);
