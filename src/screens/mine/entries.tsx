/*
 * Draws the two remotely configured strips of the page, the tools and the platform section, with
 * optional badges on their entries. Picture proportions are read from the addresses where possible
 * and otherwise fall back to fixed ratios, so space can be reserved before a picture loads. Each
 * strip draws nothing when its essential data is missing.
 */
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import {
  FastImageWithSkeletonOverlay,
  getImageRatioFromUri,
  PictureLink,
  useContentScale,
} from '@/components';
import { DeepLinkControllerStatic, titleOfActions } from '@/services/deepLinks';
import { hapticLight } from '@/services/haptics';
import { colors, spacing } from '@/theme';
import type { MineEntry, PlatformSectionInfo } from './api';

const TOOL_GAP = 8;
const TAG_HEIGHT = 16;

interface TagProps {
  uri?: string;
  height: number;
  defaultRatio: number;
  top: number;
  right: number;
}

/**
 * `box` keeps `height`, `top` and `right`, which go into the style as they are. Without a known
 * ratio, a height of 16 and a default of 2.8 give a width of 44.8.
 */
function Tag({ uri, defaultRatio, ...box }: TagProps) {
  if (!uri) return null;
  const width = box.height * (getImageRatioFromUri(uri) ?? defaultRatio);
  return <Image source={{ uri }} resizeMode="contain" style={[styles.tag, box, { width }]} />;
}

function ToolItem({ entry, ...size }: { entry: MineEntry; width: number; height: number }) {
  return (
    <PictureLink actions={entry.actions} onPress={() => hapticLight()}>
      <FastImageWithSkeletonOverlay
        source={{ uri: entry.image }}
        resizeMode="contain"
        style={size}
      />
      <Tag uri={entry.tag} height={TAG_HEIGHT} defaultRatio={2.8} top={1} right={0} />
    </PictureLink>
  );
}

/** Up to four entries fill the width. More of them scroll. */
export function ToolBar({ entries = [] }: { entries?: MineEntry[] }) {
  // A quarter of the width left by the three gaps: 344 gives (344 - 24) / 4 = 80. The hook must
  // stay above the early return, since React needs the same hooks on each render.
  const width = (useContentScale().width - 3 * TOOL_GAP) / 4;
  if (!entries.length) return null;
  const scrolls = entries.length > 4;
  // At a width of 80 the height is 69. The division by four also holds for fewer entries, so two
  // tiles keep that size. Five fixed tiles need 5 * 76 + 4 * 8 = 412, hence the scrolling.
  const size = scrolls ? { width: 76, height: 66 } : { width, height: (width * 69) / 80 };
  return (
    <ScrollView
      horizontal
      scrollEnabled={scrolls}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tools}
    >
      {entries.map((entry) => (
        <ToolItem key={entry.image} entry={entry} {...size} />
      ))}
    </ScrollView>
  );
}

function PlatformItem({ entry, scale: s }: { entry: MineEntry; scale: number }) {
  // The fallback fills the cell exactly: a height of 42 times 10 / 7 gives its width of 60.
  // `maxWidth` holds wider pictures to the cell.
  const aspectRatio = getImageRatioFromUri(entry.image) ?? 10 / 7;
  return (
    <PictureLink actions={entry.actions} style={{ width: 60 * s, alignItems: 'center' }}>
      <FastImageWithSkeletonOverlay
        source={{ uri: entry.image }}
        resizeMode="contain"
        style={{ height: 42 * s, aspectRatio, maxWidth: '100%' }}
      />
      <Tag uri={entry.tag} height={TAG_HEIGHT * s} defaultRatio={1.7} top={-7 * s} right={-2 * s} />
    </PictureLink>
  );
}

export function PlatformSection({ section }: { section?: PlatformSectionInfo }) {
  const { s } = useContentScale();
  // The background picture is required. Without it the section is left out, even if it has items.
  if (!section?.bg_image) return null;
  const aspectRatio = getImageRatioFromUri(section.bg_image) ?? 355 / 103;
  // The badges reach 7 * s above their items. The vertical padding of 8 * s leaves room for that
  // inside the scroll view, which would otherwise clip them.
  const insets = { gap: 4 * s, paddingHorizontal: 14 * s, paddingVertical: 8 * s };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={titleOfActions(section.actions)}
      style={[styles.section, { aspectRatio, marginTop: 12 * s, borderRadius: 12 * s }]}
      onPress={() => DeepLinkControllerStatic.doActions(section.actions)}
    >
      <Image source={{ uri: section.bg_image }} resizeMode="stretch" style={styles.background} />
      <View style={[styles.box, { minHeight: 59 * s, margin: 5 * s, borderRadius: 12 * s }]}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.platforms, insets]}
        >
          {section.item_list?.map((entry) => (
            <PlatformItem key={entry.image} entry={entry} scale={s} />
          ))}
        </ScrollView>
      </View>
    </Pressable>
  );
}

/**
 * `flexGrow` lets the platforms' container fill the box, so a few items are centred while a longer
 * list can still scroll. `section` aligns to its end, which puts the box at the bottom of the
 * background.
 */
const styles = StyleSheet.create({
  tag: { position: 'absolute' },
  tools: { gap: TOOL_GAP, paddingTop: spacing.$12, paddingHorizontal: spacing.page },
  section: { justifyContent: 'flex-end', overflow: 'hidden', marginHorizontal: spacing.page },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  box: { backgroundColor: colors.white },
  platforms: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
