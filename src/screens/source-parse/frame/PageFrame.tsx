/*
 * Puts the input, a sticky header and the results into one scroll view and draws the overlays
 * after it, on top. It keeps no state: measured heights go to the owner's state setter, scroll
 * offsets to `onScroll`, and the owner can scroll through `ref`.
 */
import type { Dispatch, ReactNode, Ref, SetStateAction } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';

export const UNMEASURED = { page: 0, input: 0, header: 0 };
type PageHeights = typeof UNMEASURED;

interface Props {
  ref: Ref<ScrollView>;
  input: ReactNode;
  /** Stays visible while the results scroll. */
  header: ReactNode;
  results: ReactNode;
  /** Overlays of the page. */
  children: ReactNode;
  onMeasure: Dispatch<SetStateAction<PageHeights>>;
  onScroll: (offset: number) => void;
}

/** Page with the input above and the results below. */
export function PageFrame({ ref, input, header, results, children, onMeasure, onScroll }: Props) {
  // Makes a layout handler for one part, so three views can fill one object. An unchanged height
  // returns the same object, which lets React skip a needless update.
  const measure =
    (part: keyof PageHeights) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const { height } = nativeEvent.layout;
      onMeasure((known) => (known[part] === height ? known : { ...known, [part]: height }));
    };
  // The sticky index 1 counts the scroll view's direct children, so the header's wrapper must stay
  // second, after the input.
  return (
    <View style={styles.page} onLayout={measure('page')}>
      <ScrollView
        ref={ref}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
      >
        <View style={styles.input} onLayout={measure('input')}>
          {input}
        </View>
        <View onLayout={measure('header')}>{header}</View>
        {results}
      </ScrollView>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  input: {
    gap: spacing.$10,
    paddingTop: spacing.$8,
    paddingBottom: spacing.$10,
    paddingHorizontal: spacing.page,
  },
});
