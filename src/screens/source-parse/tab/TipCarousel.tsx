import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import {
  Animated,
  Image,
  StyleSheet,
  TouchableOpacity,
  useAnimatedValue,
  useWindowDimensions,
  View,
} from 'react-native';
import {
  CreditsCountButton,
  computeTipCarouselLayout,
  TIP_CAROUSEL_SLOT_HEIGHT,
  type TipLayout,
} from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { timing } from '@/theme';
import type { SourceParseTipConfigItem } from '../model/configuration';

const TURN_MS = 5000;

function Tip({ tip, layout }: { tip: SourceParseTipConfigItem; layout: TipLayout }) {
  const open = () => void DeepLinkControllerStatic.doActions(tip.dp_actions ?? []);
  if (tip.item_type === 'credits') return <CreditsCountButton onPress={open} />;
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.5} onPress={open}>
      <Image
        source={{ uri: tip.image_url }}
        resizeMode="contain"
        style={{ width: layout.displayW, height: layout.displayH }}
      />
    </TouchableOpacity>
  );
}

/** Slides one place up every few seconds, for ever. */
function useTurning(count: number, height: number) {
  const [turn, setTurn] = useState(0);
  const shift = useAnimatedValue(0);
  // The next tip has become the first one: in the same frame the row jumps back to its start.
  useLayoutEffect(() => shift.setValue(0), [turn]);
  useEffect(() => {
    if (count < 2) return;
    const timer = setInterval(() => {
      Animated.timing(shift, {
        toValue: -height,
        duration: timing.quick,
        useNativeDriver: true,
      }).start(({ finished }) => finished && setTurn((current) => current + 1));
    }, TURN_MS);
    return () => clearInterval(timer);
  }, [count, height]);
  return { turn, shift };
}

interface Props {
  tips: SourceParseTipConfigItem[];
  /** Width that belongs to the buttons on the right. */
  reservedRightWidth: number;
}

/** The server's tips at the left of a tab's header, one at a time. */
export function TipCarousel({ tips, reservedRightWidth }: Props) {
  const { width } = useWindowDimensions();
  const layout = computeTipCarouselLayout(tips, TIP_CAROUSEL_SLOT_HEIGHT, width, {
    reservedRightWidth,
  });
  const { carouselWidth, carouselHeight: height } = layout;
  const { turn, shift } = useTurning(tips.length, height);

  const slide = (at: number): ReactNode => {
    const index = (turn + at) % tips.length;
    return (
      <View key={turn + at} aria-hidden={at > 0} style={[styles.slide, { height }]}>
        <Tip tip={tips[index]!} layout={layout.itemLayouts[index]!} />
      </View>
    );
  };
  return (
    <View style={[styles.frame, { width: carouselWidth, height }]}>
      <Animated.View style={{ transform: [{ translateY: shift }] }}>
        {tips.length > 0 && slide(0)}
        {tips.length > 1 && slide(1)}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  slide: { alignItems: 'flex-start', justifyContent: 'center' },
});
