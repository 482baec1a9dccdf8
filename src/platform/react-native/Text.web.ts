import { forwardRef, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { TextProps, TextStyle } from 'react-native';
import { Text as Base, StyleSheet } from 'react-native-web';
import { renderOf } from './adapt.web';
import { fitText } from './fitText.web';
import { scaledText } from './fontScale.web';
import { splitLongText } from './longText.web';
import { textLines } from './textLines.web';
import { viewProps } from './viewProps.web';

function useMeasuring(box: { current: HTMLElement | null }, props: TextProps): void {
  const { adjustsFontSizeToFit, minimumFontScale = 0.01, onTextLayout, numberOfLines } = props;
  const told = useRef('');
  useLayoutEffect(() => {
    const text = box.current;
    if (!text || !(adjustsFontSizeToFit || onTextLayout)) return;
    const measure = () => {
      if (adjustsFontSizeToFit) fitText(text, minimumFontScale);
      const lines = onTextLayout && textLines(text, numberOfLines || undefined);
      const state = JSON.stringify(lines);
      if (!lines || state === told.current) return;
      told.current = state;
      onTextLayout({ nativeEvent: { lines, target: 0 } } as never);
    };
    // The observer also reports the first size, before the frame is painted. Measuring here would
    // force a layout for every text.
    const resized = new ResizeObserver(measure);
    resized.observe(text.parentElement ?? text);
    return () => resized.disconnect();
  });
}

function isFlexible(style: unknown): boolean {
  if (Array.isArray(style)) return style.some(isFlexible);
  const { flex, flexShrink } = (style || {}) as TextStyle;
  return !!(flex || flexShrink);
}

// Lets a flexible text wrap long words, as on a phone; by default, a browser lets them overflow the
// row.
const { shrinking } = StyleSheet.create({ shrinking: { minWidth: 0 } });

// Clipped labels make a list scroll slower, so `fitText` clips only those that do not fit. Browsers
// leave out the padding when they measure a text that is not clipped.
const isPadded = (style: unknown) =>
  Object.keys(StyleSheet.flatten(style as TextStyle) ?? {}).some((key) =>
    key.startsWith('padding'),
  );
const { fitting } = StyleSheet.create({
  fitting: { overflow: 'visible', minWidth: 0, minHeight: 0 },
});

const draw = renderOf(Base);

export const Text = forwardRef<unknown, TextProps>(function Text(props, ref) {
  const box = useRef<HTMLElement>(null);
  useImperativeHandle(ref, () => box.current, []);
  useMeasuring(box, props);
  const scaled = scaledText(props);
  const isFitting =
    props.adjustsFontSizeToFit && props.numberOfLines === 1 && !isPadded(props.style);
  const own = isFitting ? fitting : isFlexible(scaled) && shrinking;
  const style = own ? [own, scaled] : scaled;
  return draw(viewProps({ ...props, style, children: splitLongText(props.children) }), box);
});
