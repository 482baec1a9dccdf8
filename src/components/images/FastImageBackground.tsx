/*
 * Places a covering image behind its children, which come later and so are painted over it. A
 * missing or blank URI leaves just the container and the children.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface FastImageBackgroundProps {
  uri?: string | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function FastImageBackground({ uri, style, children }: FastImageBackgroundProps) {
  const address = uri?.trim();
  return (
    <View style={style}>
      {!!address && (
        <Image source={{ uri: address }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      )}
      {children}
    </View>
  );
}
