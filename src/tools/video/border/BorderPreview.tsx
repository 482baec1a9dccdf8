/*
 * Imitates the border with two nested views instead of running the real filter. The outer view
 * carries the band, and for a frame the inner view adds a line along the band's inner edge. Widths
 * are worked out in pixels of the video and then scaled to points.
 */
import { StyleSheet, View } from 'react-native';
import { drawnBorderWidth, frameLineColor, type VideoBorderSettings } from '@/media';
import type { Size } from '@/tools/common/geometry';
import { videoToolPreviewStyles } from '../common/previewStyles';

interface BorderPreviewProps {
  settings: VideoBorderSettings;
  /** In pixels. */
  videoSize: Size;
  /** Points per pixel of the video. */
  scale: number;
}

const FAINT_GREY = 'rgba(128, 128, 128, 0.3)';

/** Approximate preview of the border, over the edges of the picture. */
export function BorderPreview({ settings, videoSize, scale }: BorderPreviewProps) {
  const { type, color } = settings;
  const width = drawnBorderWidth(settings, videoSize.width, videoSize.height);
  if (!width) return null;
  const band = {
    borderWidth: width * scale,
    borderColor: type === 'mirror' ? FAINT_GREY : color,
  };
  // A tenth of the border, but at least 2 pixels of the video and at least 1 point on the screen.
  // A width of 50 at a scale of 0.5 gives 2.5 points; a width of 10 at 0.2 would give 0.4 and is
  // raised to 1.
  const line = {
    borderWidth: Math.max(1, Math.max(2, width * 0.1) * scale),
    borderColor: frameLineColor(color),
  };
  return (
    <View style={[videoToolPreviewStyles.edge, band]}>
      {type === 'frame' && <View style={[styles.line, line]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1 },
});
