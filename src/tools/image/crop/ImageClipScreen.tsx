/*
 * Builds the screen that crops, rotates and mirrors a picture. One ImageCrop holds the transform,
 * the crop box and the grid switch; the controls call its methods, and the preview and sizes are
 * drawn from it. The preview merely styles the picture on the stage, whereas an export hands the
 * crop in pixels and the same transform to cropJob.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { type ImageStyle, StyleSheet, View } from 'react-native';
import { Switch, Text } from '@/components';
import { isTransparent } from '@/media';
import { quietly } from '@/services/quietly';
import { spacing } from '@/theme';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { CropOverlay } from '@/tools/common/crop/CropOverlay';
import { RatioTiles } from '@/tools/common/crop/RatioTiles';
import { ToolPanel } from '@/tools/common/frame/ToolFrame';
import type { Size } from '@/tools/common/geometry';
import { ImageStage } from '../common/ImageStage';
import type { ImageTool } from '../common/ImageTool';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { cropJob, croppedFormat, type ImageTransform, turned } from './cropJob';
import { ImageCrop } from './ImageCrop';
import { TransformToolbar } from './TransformToolbar';

type Props = { tool: ImageTool; crop: ImageCrop };

/** Transforms are applied from last to first. */
const previewStyle = (box: Size, { rotation, flipH, flipV }: ImageTransform): ImageStyle => ({
  ...turned(box, rotation),
  transform: [{ scaleX: flipH ? -1 : 1 }, { scaleY: flipV ? -1 : 1 }, { rotate: `${rotation}deg` }],
});

/**
 * As an observer of its own, it can redraw for a new crop area without rendering the whole screen.
 */
const Box = observer(({ tool, crop }: Props) => (
  <CropOverlay
    stageSize={tool.stageSize}
    pictureSize={crop.turnedSize}
    cropArea={crop.box.area}
    ratio={crop.box.selectedRatio}
    showGrid={crop.showGrid}
    onCropChange={crop.box.draw}
  />
));

/** The format of the saved file. Until it is known, a picture with an alpha channel counts as PNG. */
function useFormat({ source, input }: ImageTool): string {
  // Undefined means not checked yet, which `??` below keeps apart from a finished check that found
  // no transparency.
  const [isClear, setClear] = useState<boolean>();
  // An alpha channel alone doesn't decide the format, so the picture itself is checked. If
  // `describe` finds nothing, it counts as opaque.
  useEffect(() => {
    if (source?.hasAlpha) {
      quietly(
        input!.describe().then(async (found) => setClear(!!found && (await isTransparent(found)))),
      );
    }
  }, [source]);
  // An opaque PNG with an alpha channel thus shows PNG at first and JPG after the check.
  return croppedFormat(isClear ?? !!source?.hasAlpha);
}

/**
 * The output size refers to the turned picture: 4000 × 3000 turned by 90 degrees, with the box
 * around all of it, reads 3000×4000.
 */
const Sizes = observer(({ tool, crop: { pixels } }: Props) => {
  const { source } = tool;
  const format = useFormat(tool);
  return (
    <View style={styles.sizes}>
      {source && (
        <InfoRow
          items={[
            { label: '格式', value: format },
            { label: '原尺寸', value: source.resolution },
            { label: '输出尺寸', value: `${pixels.width}×${pixels.height}`, highlighted: true },
            { label: '大小', value: source.fileSize },
          ]}
        />
      )}
    </View>
  );
});

/** Crops, rotates and mirrors a picture. */
export const ImageClipScreen = imageToolScreen({}, ({ tool }) => {
  // The initializer runs once, so the crop and transform survive later renders.
  const [crop] = useState(() => new ImageCrop(tool));
  const { transform, box } = crop;
  // The stage fits the turned size, and `previewStyle` swaps the sides back before rotating: in a
  // fitted box of 300 × 400 at 90 degrees, the picture is laid out as 400 × 300 and fills the box
  // once rotated. `crop.pixels` is read on export, not on render, so the latest box counts.
  return (
    <ImageToolFrame
      tool={tool}
      title="裁切图片"
      exportTitle="图片裁切中"
      onExport={() => tool.export(cropJob(crop.pixels, transform))}
      stage={false}
    >
      <View style={controlStyles.stage}>
        <ImageStage
          tool={tool}
          pictureSize={crop.turnedSize}
          pictureStyle={(fitted) => previewStyle(fitted, transform)}
          overlay={<Box tool={tool} crop={crop} />}
        />
        {/* Below the stage, because it would cover the lower handles of a tall picture. */}
        <TransformToolbar
          transform={transform}
          onRotate={crop.rotate}
          onFlipH={() => crop.flip('flipH')}
          onFlipV={() => crop.flip('flipV')}
        />
      </View>
      <ToolPanel height={186} isReady={tool.isLoaded}>
        <Sizes tool={tool} crop={crop} />
        <View style={[controlStyles.row, styles.grid]}>
          <Text text="网格辅助线" size="14" />
          <Switch
            accessibilityLabel="网格辅助线"
            value={crop.showGrid}
            onValueChange={crop.setShowGrid}
          />
        </View>
        <RatioTiles
          ratios={box.ratios}
          selectedRatio={box.selectedRatio}
          onSelectRatio={box.selectRatio}
        />
      </ToolPanel>
    </ImageToolFrame>
  );
});

/**
 * The fixed height of `sizes` keeps the controls below from jumping when `source` arrives.
 */
const styles = StyleSheet.create({
  sizes: { height: 64, justifyContent: 'center' },
  grid: { height: 32, justifyContent: 'space-between', paddingHorizontal: spacing.$16 },
});
