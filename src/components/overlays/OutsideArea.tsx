import { Pressable, StyleSheet } from 'react-native';

/** Takes the taps beside an overlay. Screen readers and the tab key skip it. */
export const OutsideArea = ({ onPress }: { onPress(): void }) => (
  <Pressable
    accessible={false}
    tabIndex={-1}
    style={StyleSheet.absoluteFill}
    onPress={() => onPress()}
  />
);
