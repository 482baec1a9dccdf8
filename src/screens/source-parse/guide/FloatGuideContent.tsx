/*
 * Slides a panel of guides sideways over the lower part of a page. The parent owns `expand`: both
 * tabs only request the opposite value, and the effect animates the panel once the prop has
 * changed. The handle hangs outside the panel's right edge, so it is off the screen while the
 * panel is open and comes into view when the panel moves left.
 */
import { useEffect } from 'react';
import {
  Animated,
  Image,
  Pressable,
  StyleSheet,
  useAnimatedValue,
  useWindowDimensions,
  View,
} from 'react-native';
import { videoPlayerEvent } from '@/media/player';
import { colors, radius, timing } from '@/theme';
import { IMG_SOURCE_PARSE_EXPAND, IMG_SOURCE_PARSE_GUIDE_SLOGAN } from '@/theme/pictures';
import type { SourceInfoItem } from '../model/parseResult';
import { GuideContent } from './GuideContent';

interface Props {
  data?: SourceInfoItem[];
  expand: boolean;
  onExpand: (expand: boolean) => void;
  contentHeight: number;
}

/** Guides in a panel over the lower part of a page. When collapsed, a handle stays at the edge. */
export function FloatGuideContent({ data, expand, onExpand, contentHeight }: Props) {
  const { width } = useWindowDimensions();
  const translateX = useAnimatedValue(0);
  useEffect(() => {
    // Pause the video of a collapsed guide.
    if (!expand) videoPlayerEvent.pause();
    // With a window 375 wide, a collapsed panel moves to -375. The handle starts at 100% of the
    // panel's width, so it lands at the left edge of the screen. The effect depends on `width` as
    // well, so a collapsed panel moves again when the window's width changes.
    const toValue = expand ? 0 : -width;
    Animated.timing(translateX, {
      toValue,
      duration: timing.quick,
      useNativeDriver: true,
    }).start();
  }, [expand, width]);

  // Comes after the hooks because React needs the same hooks in the same order on every render,
  // also when the list is empty.
  if (!data?.length) return null;
  const toggle = () => onExpand(!expand);
  return (
    <Animated.View style={[styles.panel, { height: contentHeight, transform: [{ translateX }] }]}>
      <GuideContent data={data} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="收起攻略"
        onPress={toggle}
        style={[styles.tab, styles.collapse]}
      >
        <Image source={IMG_SOURCE_PARSE_EXPAND} style={[styles.arrow, styles.turned]} />
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="展开攻略"
        onPress={toggle}
        style={styles.handle}
      >
        <Image source={IMG_SOURCE_PARSE_GUIDE_SLOGAN} style={styles.slogan} />
        <View style={[styles.tab, styles.expand]}>
          <Image source={IMG_SOURCE_PARSE_EXPAND} style={styles.arrow} />
        </View>
      </Pressable>
    </Animated.View>
  );
}

/**
 * The handle's height of 101 is the tab's top of 44 plus its height of 57, so the tab overlaps the
 * lower 16 of the slogan, which is 60 high. Both tabs use the same arrow picture, turned by 180
 * degrees on the one that collapses the panel.
 */
const styles = StyleSheet.create({
  panel: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  tab: {
    position: 'absolute',
    width: 20,
    height: 57,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.border,
    backgroundColor: colors.white,
  },
  collapse: {
    right: 0,
    bottom: 180,
    borderTopLeftRadius: radius.$12,
    borderBottomLeftRadius: radius.$12,
  },
  handle: { position: 'absolute', left: '100%', bottom: 180, width: 82, height: 101 },
  slogan: { width: 82, height: 60 },
  expand: {
    top: 44,
    left: 0,
    borderTopRightRadius: radius.$12,
    borderBottomRightRadius: radius.$12,
  },
  arrow: { width: 7.3, height: 20 },
  turned: { transform: [{ rotate: '180deg' }] },
});
