import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { BOX_BORDER, computeFullscreenWatermarkPositions, DESCENT } from '@/media';
import type { Size } from '@/tools/common/geometry';
import type { VideoPreview } from '../../common/VideoPreview';
import type { WatermarkConfig } from '../configs';
import type { WatermarkSettings } from '../WatermarkSettings';
import { FloatingMark } from './FloatingMark';
import { MarkText, scaledFontSize, UnboundedLine } from './MarkText';

interface WatermarkPreviewProps {
  settings: WatermarkSettings;
  preview: VideoPreview;
}

const TextMark = observer(({ settings, preview }: WatermarkPreviewProps) => {
  const { place, configs, setTextSize } = settings;
  const { width, height } = preview.fittedSize;
  const { text, color, backgroundColor, backgroundRadius: borderRadius } = configs.text;
  const opacity = configs.text.opacity / 100;
  const inset = (-BOX_BORDER * height) / preview.videoSize.height;
  const size = scaledFontSize(configs.text.fontSize, height);
  return (
    <UnboundedLine style={{ left: place.customX * width, top: place.customY * height }}>
      <View
        onLayout={({ nativeEvent }) => setTextSize(nativeEvent.layout)}
        style={{ paddingBottom: DESCENT * size }}
      >
        <View testID="watermark">
          {/* Fades separately: as in the export, it remains visible through a translucent text. */}
          {configs.text.hasBackground && (
            <View style={[styles.box, { inset, borderRadius, backgroundColor, opacity }]} />
          )}
          <View style={{ opacity }}>
            <MarkText text={text} color={color} size={size} />
          </View>
        </View>
      </View>
    </UnboundedLine>
  );
});

const ImageMark = observer(({ settings }: { settings: WatermarkSettings }) => {
  const { imageUri, opacity, rotation } = settings.configs.image;
  const transform = [{ rotate: `${rotation}deg` }];
  return (
    <Image
      testID="watermark"
      source={{ uri: imageUri }}
      resizeMode="contain"
      style={[styles.image, settings.imageBox, { opacity: opacity / 100, transform }]}
    />
  );
});

interface TiledMarksProps {
  config: WatermarkConfig<'fullscreen'>;
  /** Size of the picture in points. */
  size: Size;
}

/** Approximates the export, which rotates a large layer with all marks. */
function TiledMarks({ config, size: { width, height } }: TiledMarksProps) {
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

/** Previews the selected type of watermark, clipped to the picture as in the export. */
export const WatermarkPreview = observer(({ settings, preview }: WatermarkPreviewProps) => {
  const { type, configs } = settings;
  const { fittedSize: size } = preview;
  if (!settings.hasContent) return null;
  return (
    <View style={[styles.picture, settings.isPreviewHidden && styles.hidden]}>
      {type === 'text' && <TextMark settings={settings} preview={preview} />}
      {type === 'image' && <ImageMark settings={settings} />}
      {type === 'float' && <FloatingMark config={configs.float} size={size} />}
      {type === 'fullscreen' && <TiledMarks config={configs.fullscreen} size={size} />}
    </View>
  );
});

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  // Stays laid out, because the place of a text depends on its measured size.
  hidden: { opacity: 0 },
  box: { position: 'absolute' },
  image: { position: 'absolute' },
});
