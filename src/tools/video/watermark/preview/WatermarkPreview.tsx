/*
 * Draws the selected watermark over the video picture the way the export would place it. The outer
 * component picks the renderer for the type and clips it to the picture. Text, image and tiled
 * marks are observers that read the settings themselves, so they update without their parent. For
 * a text, data also flows back: its layout reports the measured size to the settings, which supply
 * the place it is drawn at.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { BOX_BORDER, DESCENT, layOutFullscreenWatermark } from '@/media';
import type { VideoPreview } from '../../common/VideoPreview';
import type { WatermarkSettings } from '../WatermarkSettings';
import { FloatingMark } from './FloatingMark';
import { MarkText, scaledFontSize, UnboundedLine } from './MarkText';

interface WatermarkPreviewProps {
  settings: WatermarkSettings;
  preview: VideoPreview;
}

const TextMark = observer(({ settings, preview }: WatermarkPreviewProps) => {
  // setTextSize is called detached from settings, so it must not rely on being called as a method.
  const { place, configs, setTextSize } = settings;
  const { width, height } = preview.fittedSize;
  const { text, color, backgroundColor, backgroundRadius: borderRadius } = configs.text;
  const opacity = configs.text.opacity / 100;
  // Negative, so that the box reaches beyond the text on every side. The border is in pixels of
  // the video and is scaled to the preview: a border of 9 in a video 1080 high, shown 360 high,
  // gives -3.
  const inset = (-BOX_BORDER * height) / preview.videoSize.height;
  // The padding made from this size lies inside the measured view but outside the background box,
  // so it counts towards the reported text size without enlarging the box.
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
  // Turns the picture around the centre of its box, so rotation leaves that centre in place.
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

/** As in the export, one rotated layer holds all marks. Its units are the video's pixels. */
const TiledMarks = observer(({ settings, preview }: WatermarkPreviewProps) => {
  // look keeps opacity and rotation, which don't affect the positions. Moving those sliders, or
  // changing the colour, therefore reuses the memoised layout.
  const { text, layout, density, avoidCenter, color, ...look } = settings.configs.fullscreen;
  const { fittedSize, videoSize } = preview;
  const { width, height } = videoSize;
  const { side, fontSize, positions } = useMemo(
    () => layOutFullscreenWatermark({ text, layout, density, avoidCenter }, width, height),
    [text, layout, density, avoidCenter, width, height],
  );
  // The square is centred on the fitted picture at its unscaled size. This works because scaling
  // and rotation act around its centre. With a side of 2200, a fitted width of 360 and a scale of
  // 0.1875, left is -920 and the layer appears 412.5 wide, still centred.
  const layer = {
    width: side,
    height: side,
    left: (fittedSize.width - side) / 2,
    top: (fittedSize.height - side) / 2,
    opacity: look.opacity / 100,
    transform: [{ scale: fittedSize.height / height }, { rotate: `${look.rotation}deg` }],
  };
  return (
    <View style={[styles.box, layer]}>
      {positions.map(({ x, y }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two marks may share a place
        <UnboundedLine key={index} style={{ left: x, top: y }}>
          <MarkText text={text} color={color} size={fontSize} />
        </UnboundedLine>
      ))}
    </View>
  );
});

/** Previews the selected type of watermark, clipped to the picture as in the export. */
export const WatermarkPreview = observer(({ settings, preview }: WatermarkPreviewProps) => {
  const { type, configs } = settings;
  // FloatingMark is no observer and restarts its animation when the config object changes, so an
  // edit has to arrive as a new configs.float object.
  const { fittedSize: size } = preview;
  // Without content nothing is mounted, so no text is measured either.
  if (!settings.hasContent) return null;
  return (
    <View style={[styles.picture, settings.isPreviewHidden && styles.hidden]}>
      {type === 'text' && <TextMark settings={settings} preview={preview} />}
      {type === 'image' && <ImageMark settings={settings} />}
      {type === 'float' && <FloatingMark config={configs.float} size={size} />}
      {type === 'fullscreen' && <TiledMarks settings={settings} preview={preview} />}
    </View>
  );
});

/**
 * The picture ignores touches, so they reach whatever lies beneath it.
 */
const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  // Stays laid out, because the place of a text depends on its measured size.
  hidden: { opacity: 0 },
  box: { position: 'absolute' },
  image: { position: 'absolute' },
});
