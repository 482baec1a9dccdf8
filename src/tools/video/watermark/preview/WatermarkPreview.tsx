import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { computeFullscreenWatermarkPositions } from '@/media';
import { hasSize, type Size } from '@/tools/common/geometry';
import type { VideoPreview } from '../../common/VideoPreview';
import type { WatermarkConfig, WatermarkType } from '../configs';
import type { WatermarkSettings } from '../WatermarkSettings';
import { FloatingMark } from './FloatingMark';
import { MarkText, scaledFontSize, UnboundedLine } from './MarkText';

interface MarkProps<Type extends WatermarkType> {
  config: WatermarkConfig<Type>;
  /** Size of the picture in points. */
  size: Size;
}

/** Padding of the text's box in the export, in pixels. */
const BOX_MARGIN = 8;

function TextMark({ config, size, videoHeight }: MarkProps<'text'> & { videoHeight: number }) {
  const { text, color, backgroundColor, backgroundRadius: borderRadius } = config;
  const opacity = config.opacity / 100;
  const inset = (-BOX_MARGIN * size.height) / videoHeight;
  return (
    <UnboundedLine style={{ left: config.customX * size.width, top: config.customY * size.height }}>
      <View testID="watermark">
        {/* Fades separately: as in the export, it remains visible through a translucent text. */}
        {config.hasBackground && (
          <View style={[styles.box, { inset, borderRadius, backgroundColor, opacity }]} />
        )}
        <View style={{ opacity }}>
          <MarkText text={text} color={color} size={scaledFontSize(config.fontSize, size.height)} />
        </View>
      </View>
    </UnboundedLine>
  );
}

function ImageMark({
  config,
  size,
  imageWatermarkSize,
}: MarkProps<'image'> & { imageWatermarkSize: Size }) {
  const width = Math.min(size.width, size.height) * 0.15 * config.scale;
  const look = {
    left: config.customX * size.width,
    top: config.customY * size.height,
    width,
    height: hasSize(imageWatermarkSize)
      ? (width * imageWatermarkSize.height) / imageWatermarkSize.width
      : width,
    opacity: config.opacity / 100,
    transform: [{ rotate: `${config.rotation}deg` }],
  };
  return (
    <Image
      testID="watermark"
      source={{ uri: config.imageUri }}
      resizeMode="contain"
      style={[styles.image, look]}
    />
  );
}

/** Approximates the export, which rotates a large layer with all marks. */
function TiledMarks({ config, size: { width, height } }: MarkProps<'fullscreen'>) {
  const { text, layout, density, avoidCenter, color } = config;
  const positions = useMemo(
    () =>
      computeFullscreenWatermarkPositions({
        layout,
        density,
        avoidCenter,
        width,
        height,
        avoidRadiusRefMin: Math.min(width, height),
        textForRandomSeed: text,
      }),
    [text, layout, density, avoidCenter, width, height],
  );
  const look = {
    color,
    opacity: config.opacity / 100,
    transform: [{ rotate: `${config.rotation}deg` }],
  };
  return positions.map(({ x, y }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two marks may share a place
    <UnboundedLine key={index} style={{ left: x - 25, top: y - 10 }}>
      <Text text={text} size="14" weight="500" style={look} />
    </UnboundedLine>
  ));
}

interface WatermarkPreviewProps {
  settings: WatermarkSettings;
  preview: VideoPreview;
}

/** Previews the selected type of watermark, clipped to the picture as in the export. */
export const WatermarkPreview = observer(({ settings, preview }: WatermarkPreviewProps) => {
  const { type, configs, imageWatermarkSize } = settings;
  const { fittedSize: size, videoSize } = preview;
  if (!settings.hasContent || settings.isPreviewHidden) return null;
  return (
    <View style={styles.picture}>
      {type === 'text' && (
        <TextMark config={configs.text} size={size} videoHeight={videoSize.height} />
      )}
      {type === 'image' && (
        <ImageMark config={configs.image} size={size} imageWatermarkSize={imageWatermarkSize} />
      )}
      {type === 'float' && <FloatingMark config={configs.float} size={size} />}
      {type === 'fullscreen' && <TiledMarks config={configs.fullscreen} size={size} />}
    </View>
  );
});

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  box: { position: 'absolute' },
  image: { position: 'absolute' },
});
