/*
 * Renders the button that leads to the download screen and reflects whether downloads are running
 * or waiting. The count from DownloadStore switches the background, the label and the mark
 * together, and the observer renders the button again when it changes. The button also measures
 * itself and reports its centre in window coordinates, by default to `reportDownloadTarget`. That
 * happens after each layout, and once more a frame after mounting.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { colors } from '@/theme';
import {
  IMG_DOWNLOAD_MANAGE_BUTTON_BG_1,
  IMG_DOWNLOAD_MANAGE_BUTTON_BG_2,
  IMG_DOWNLOAD_MANAGE_BUTTON_ICON,
  IMG_DOWNLOAD_MANAGE_BUTTON_SPEAKER,
} from '@/theme/pictures';
import { DownloadStore } from '../queue/DownloadStore';
import { type Point, reportDownloadTarget } from './downloadTarget';

/**
 * Colour of the label while there are downloads to count.
 */
const BUSY = '#8A5300';

/**
 * Records the entry point before it navigates.
 */
function open(): void {
  UmengHelper.onEvent(UmengEventId.EventEnterDownloadPage, { entry_from: 'source_parse_header' });
  navigate('Download');
}

interface Props {
  /**
   * Receives the centre of the button in the window, which is the target of the download animation.
   */
  onTargetPositionChange?: (point: Point) => void;
}

/** Opens the download manager, and shows the number of running downloads. */
export const DownloadManageButton = observer(
  ({ onTargetPositionChange = reportDownloadTarget }: Props) => {
    // Includes the waiting tasks, so the button still looks busy when none has begun. Zero selects
    // the idle look.
    const { downloadingAndPendingCount: count } = DownloadStore.shared();
    const button = useRef<View>(null);

    // The measurement arrives in a callback, and nothing happens if the button is not mounted. A
    // button at (260, 50) with a size of 100 by 28 reports the centre (310, 64).
    const measure = () =>
      button.current?.measureInWindow((x, y, width, height) =>
        onTargetPositionChange({ x: x + width / 2, y: y + height / 2 }),
      );

    // `onLayout` does not fire when just the receiver changes, so a new callback gets the position
    // from here. Cancelling the frame keeps an unmounted button or an outdated callback from being
    // measured for.
    useEffect(() => {
      const frame = requestAnimationFrame(measure);
      return () => cancelAnimationFrame(frame);
    }, [onTargetPositionChange]);

    return (
      <TouchableOpacity
        ref={button}
        accessibilityRole="button"
        accessibilityLabel="下载管理"
        activeOpacity={0.5}
        style={styles.button}
        onLayout={measure}
        onPress={open}
      >
        <Image
          source={count ? IMG_DOWNLOAD_MANAGE_BUTTON_BG_2 : IMG_DOWNLOAD_MANAGE_BUTTON_BG_1}
          style={styles.background}
        />
        <Image source={IMG_DOWNLOAD_MANAGE_BUTTON_SPEAKER} style={styles.speaker} />
        <Text
          {...shrinkToFit}
          text={count ? '下载中...' : '下载管理'}
          size="12"
          weight="600"
          style={[styles.label, { color: count ? BUSY : colors.tint }]}
        />
        {count ? (
          <View style={[styles.mark, styles.badge]}>
            <Text text={count} size="10" weight="600" style={styles.count} />
          </View>
        ) : (
          <Image source={IMG_DOWNLOAD_MANAGE_BUTTON_ICON} style={[styles.mark, styles.icon]} />
        )}
      </TouchableOpacity>
    );
  },
);

/**
 * `mark` gives the badge and the idle icon the same place, so one takes over from the other
 * without moving the label. The background repeats the size of the button.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 100,
    height: 28,
    borderRadius: 14,
    boxShadow: '0px 2px 8px rgba(35, 136, 255, 0.25)',
  },
  background: { ...StyleSheet.absoluteFill, width: 100, height: 28 },
  speaker: { width: 39, height: 28 },
  label: { flex: 1, marginRight: 8 },
  mark: { position: 'absolute', left: 21, bottom: -2 },
  icon: { width: 16, height: 16 },
  badge: {
    minWidth: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: 8,
    backgroundColor: colors.error,
  },
  count: { lineHeight: 14, color: colors.white },
});
