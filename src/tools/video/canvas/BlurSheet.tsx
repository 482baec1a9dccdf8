/*
 * Sheet for the strength of the background blur, with a slider for any whole percentage and tiles
 * for common ones. Both report to the same callback and show the same `selectedBlur`, so a slider
 * value that equals a preset also marks its tile.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import { IMG_VIDEO_CANVAS_BLUR_NONE } from '@/theme/pictures';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';

/**
 * Ten values fill two rows of five tiles.
 */
const BLUR_PRESETS = [0, 1, 3, 5, 7, 9, 14, 20, 30, 50];

interface BlurSheetProps {
  visible: boolean;
  selectedBlur: number;
  thumbnailUri?: string;
  onSelectBlur(value: number): void;
  onClose(): void;
}

/**
 * For 30, the frame is drawn with a blur radius of 15 under a white layer of opacity 0.09. Without
 * a frame, a block of opacity 0.7 stands for the strength instead, and 0 shows an icon in either
 * case.
 */
function Sample({ value, uri }: { value: number; uri?: string }) {
  if (!value) return <Image source={IMG_VIDEO_CANVAS_BLUR_NONE} style={styles.none} />;
  if (!uri) return <View style={[styles.block, { opacity: 1 - value / 100 }]} />;
  return (
    <>
      <Image source={{ uri }} blurRadius={value * 0.5} style={StyleSheet.absoluteFill} />
      <View style={[styles.overlay, { opacity: (value / 100) * 0.3 }]} />
    </>
  );
}

/**
 * `visible` and `onClose` reach the sheet through the remaining props.
 */
export const BlurSheet = ({
  selectedBlur,
  thumbnailUri,
  onSelectBlur,
  ...sheet
}: BlurSheetProps) => (
  <ToolSheet {...sheet} title="模糊填充" hasBackdrop={false}>
    <SliderRow
      label="模糊度"
      value={selectedBlur}
      min={0}
      max={100}
      step={1}
      onValueChange={onSelectBlur}
    />
    <OptionTiles
      options={BLUR_PRESETS}
      columns={5}
      labelOf={(value) => (value ? `${value}%` : '无模糊')}
      isSelected={(value) => value === selectedBlur}
      onSelect={onSelectBlur}
      renderPicture={(value) => <Sample value={value} uri={thumbnailUri} />}
    />
  </ToolSheet>
);

const styles = StyleSheet.create({
  none: { width: 24, height: 24 },
  block: { width: 32, height: 32, backgroundColor: colors.textHint },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.white },
});
