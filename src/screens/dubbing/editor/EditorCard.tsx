import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, radius, spacing } from '@/theme';

/** The white card that holds the editor of a screen of its own, and keeps it above the keyboard. */
export function EditorCard({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', (event) =>
        setKeyboardHeight(event.endCoordinates.height),
      ),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  const paddingBottom = Math.max(0, keyboardHeight - bottom);
  return <View style={[styles.card, { paddingBottom }]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    marginTop: spacing.$10,
    paddingTop: spacing.$12,
    paddingHorizontal: spacing.$16,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
});
