/*
 * Draws the top bar of a GIF tool and opens the width menu beneath its button. The chosen width
 * lives in the parent: it comes in as `selectedResolution`, and a choice goes back through
 * `onResolutionChange`. The only local state is the anchor, which is set by measuring the button
 * on a press and cleared by a choice or by the menu's `onClose`.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, PressableIcon, shrinkToFit, Text, useSafeAreaInsetsStyle } from '@/components';
import { hapticMedium, hapticSelection } from '@/services/haptics';
import { $styles, colors, spacing } from '@/theme';
import { IMG_VIDEO_GIF_DOWN_ARROW } from '@/theme/pictures';
import { controlStyles } from '../controls/look';
import { type MenuAnchor, ResolutionMenu } from './ResolutionMenu';
import type { GifResolution } from './resolutions';

interface GifHeaderProps {
  title: string;
  selectedResolution: GifResolution;
  onResolutionChange(resolution: GifResolution): void;
  onBack(): void;
  /**
   * Without a handler, a press gives only the haptic feedback.
   */
  onExport?(): void;
  /**
   * Disables back, width and export alike, so that neither the screen nor the width changes
   * through this bar during an export.
   */
  exporting?: boolean;
}

/** Header of the GIF tools, with a menu for the width beside the export button. */
export function GifHeader({ title, selectedResolution, exporting, ...props }: GifHeaderProps) {
  // Needed only to measure where the button is in the window.
  const button = useRef<View>(null);
  // Doubles as the open flag: undefined means closed, and a value mounts the menu and turns the
  // arrow.
  const [anchor, setAnchor] = useState<MenuAnchor>();
  // The measurement arrives in a callback, so the menu is mounted only once its position is known.
  // A button at x 200, y 50 that is 80 wide and 30 high gives the anchor 240, 80.
  const openMenu = () =>
    button.current?.measureInWindow((x, y, width, height) =>
      setAnchor({ x: x + width / 2, y: y + height }),
    );
  // Clearing the anchor here unmounts the menu at once. Its closing animation runs only when it is
  // dismissed without a choice.
  function choose(resolution: GifResolution) {
    hapticSelection();
    props.onResolutionChange(resolution);
    setAnchor(undefined);
  }
  function startExport() {
    hapticMedium();
    props.onExport?.();
  }
  return (
    <View style={useSafeAreaInsetsStyle(['top'])}>
      <View style={[controlStyles.row, styles.bar]}>
        <PressableIcon
          icon="back_small"
          disabled={exporting}
          hitSlop={10}
          accessibilityLabel="返回"
          onPress={props.onBack}
        />
        <Text {...shrinkToFit} text={title} size="16" weight="600" style={$styles.flex1} />
        <TouchableOpacity
          ref={button}
          accessibilityRole="button"
          accessibilityLabel="分辨率"
          disabled={exporting}
          onPress={openMenu}
          style={[controlStyles.row, styles.button, styles.resolution]}
        >
          <Text text={selectedResolution.label} size="13" weight="500" />
          <Image
            source={IMG_VIDEO_GIF_DOWN_ARROW}
            resizeMode="contain"
            style={[styles.arrow, anchor && styles.turned]}
          />
        </TouchableOpacity>
        <Button
          text="导出"
          disabled={exporting}
          textProps={{ size: '14', weight: '500', style: styles.exportText }}
          onPress={startExport}
          style={[styles.button, styles.export, exporting && controlStyles.disabled]}
        />
      </View>
      {anchor && (
        <ResolutionMenu
          anchor={anchor}
          selected={selectedResolution}
          onSelect={choose}
          onClose={() => setAnchor(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, gap: spacing.$8, paddingHorizontal: spacing.$10 },
  button: { height: 30, paddingHorizontal: spacing.$14, borderRadius: 15 },
  resolution: { gap: spacing.$4, backgroundColor: colors.white },
  arrow: { width: 12, height: 12 },
  turned: { transform: [{ rotate: '180deg' }] },
  export: { backgroundColor: colors.tint },
  exportText: { color: colors.white },
});
