/*
 * Shows a horizontal row and sets its scroll position from two measurements, the visible width and
 * the content width. Each change of either one repeats the decision.
 */
import { useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

type Props = Pick<
  ScrollViewProps,
  'style' | 'contentContainerStyle' | 'showsHorizontalScrollIndicator' | 'children'
>;

/** A row of buttons, the most important last: when they do not all fit, that end shows. */
export function SourceParseResultFooterScroll({
  showsHorizontalScrollIndicator = false,
  ...props
}: Props) {
  const view = useRef<ScrollView>(null);
  // A ref and not state, since the widths only steer scrolling and need no new render.
  const widths = useRef({ view: 0, content: 0 });
  const measured = (width: Partial<typeof widths.current>) => {
    Object.assign(widths.current, width);
    const { view: visible, content } = widths.current;
    // Zero means not measured yet; whichever event comes first just stores its width.
    if (!visible || !content) return;
    // With 300 visible and 420 of content, the first 120 are scrolled out of view.
    if (content > visible) view.current?.scrollToEnd({ animated: false });
    else view.current?.scrollTo({ x: 0, animated: false });
  };
  return (
    <ScrollView
      {...props}
      ref={view}
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
      onLayout={({ nativeEvent }) => measured({ view: nativeEvent.layout.width })}
      onContentSizeChange={(content) => measured({ content })}
    />
  );
}
