import { View, type ViewStyle } from 'react-native';
import { type BlurViewProps, tints } from './blurProps';

/** Less than 1 in a low window, which the phone's frame is scaled to. */
const frameScale = () =>
  (globalThis.frameElement?.getBoundingClientRect().width ?? innerWidth) / innerWidth;

/** For a backdrop: Chromium mirrors parts of the page into a blur that is scaled down. */
const unscaled = (scale: number): ViewStyle => ({
  right: 'auto',
  bottom: 'auto',
  width: `${scale * 100}%`,
  height: `${scale * 100}%`,
  transform: [{ scale: 1 / scale }],
  transformOrigin: '0 0',
});

export function BlurView({ amount = 10, type = 'light', style, ...props }: BlurViewProps) {
  const scale = props.children ? 1 : frameScale();
  const backdropFilter = amount ? `blur(${amount * scale}px)` : undefined;
  const blur = { backgroundColor: tints[type], backdropFilter } as ViewStyle;
  return <View {...props} style={[blur, style, scale < 1 && unscaled(scale)]} />;
}
