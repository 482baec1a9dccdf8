/*
 * Adds pulling to refresh to the scroll view that it wraps. `listenToPulling` reports the
 * distance, which moves the spinner by writing to its element's style, without rendering. Once the
 * owner sets `refreshing`, rendering puts the spinner in its resting place.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import type { RefreshControlProps, StyleProp, ViewStyle } from 'react-native';
import { ActivityIndicator, View } from 'react-native-web';
import { listenToPulling } from './pull.web';

const clip: ViewStyle = { flexGrow: 1, flexShrink: 1, overflow: 'hidden' };
const disc: ViewStyle = {
  padding: 8,
  borderRadius: 20,
  backgroundColor: '#fff',
  boxShadow: '0 1px 4px #0004',
};
/**
 * Without an offset, the disc's top is then at 8 - 56 = -48 px, where `clip` hides it.
 */
const hidden = 'translateY(-56px)';

interface Props extends RefreshControlProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Wraps the scroll view and shows a spinner above it. */
export function RefreshControl({ progressViewOffset = 0, colors, tintColor, ...props }: Props) {
  const { refreshing, enabled = true, style, children } = props;
  const root = useRef<HTMLElement>(null);
  const ring = useRef<HTMLDivElement>(null);
  const latest = useRef(props);
  // The effect only runs again when `enabled` changes, so its callbacks read the current props
  // from here.
  latest.current = props;
  useEffect(() => {
    if (!enabled) return;
    // The scroll view must stay the first child, before the spinner.
    const scroller = root.current!.firstElementChild as HTMLElement;
    return listenToPulling(root.current!, scroller, {
      isIdle: () => !latest.current.refreshing,
      refresh: () => latest.current.onRefresh?.(),
      show(distance) {
        const { style: look } = ring.current!;
        look.transition = distance === null ? 'transform 0.2s' : 'none';
        // A distance of 20 gives -36px; at 56, the spinner reaches its resting place. Null slides
        // it back out of sight, and only then is the movement animated, as otherwise it would lag
        // behind the pull.
        look.transform = distance === null ? hidden : `translateY(${distance - 56}px)`;
      },
    });
  }, [enabled]);
  return (
    <View ref={root as never} style={[clip, style]}>
      {children}
      <div
        ref={ring}
        style={{
          position: 'absolute',
          top: progressViewOffset + 8,
          left: 0,
          right: 0,
          display: 'flex',
          justifyContent: 'center',
          pointerEvents: 'none',
          transform: refreshing ? 'none' : hidden,
        }}
      >
        <View accessibilityRole="progressbar" aria-hidden={!refreshing} style={disc}>
          <ActivityIndicator
            animating={refreshing}
            hidesWhenStopped={false}
            color={colors?.[0] ?? tintColor}
          />
        </View>
      </div>
    </View>
  );
}
