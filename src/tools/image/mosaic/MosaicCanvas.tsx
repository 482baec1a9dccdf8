/*
 * Draws the picture twice, blurred below and sharp above, and lets the user paint holes into the
 * sharp layer. Touches become fractions of the picture in `Mosaic`, and `Strokes` turns them back
 * into lines of the mask. Everything that belongs in the result lies inside the captured view; the
 * touch layer lies outside it.
 */
import { observer } from 'mobx-react-lite';
import { memo, type RefObject, useId } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Svg, { G, Mask, Path, Rect, Image as SvgImage } from 'react-native-svg';
import { type Drag, Draggable } from '@/components';
import { mediaUrl } from '@/platform/media';
import { colors } from '@/theme';
import type { Size } from '@/tools/common/geometry';
import type { Mosaic, MosaicStroke } from './Mosaic';

interface MosaicCanvasProps {
  mosaic: Mosaic;
  uri: string;
  /** In points. */
  size: Size;
  /** Ref of the view that is captured for the result. */
  pictureRef: RefObject<View | null>;
}

/** In points. */
const BRUSH_WIDTH = 28;

/**
 * Black in the mask hides the sharp picture, which exposes the blurred one. Finished strokes keep
 * their object, and the size arrives as two numbers, so `memo` skips them while another stroke
 * grows.
 */
const Stroke = memo(({ stroke, width, height }: Size & { stroke: MosaicStroke }) => (
  <Path
    d={stroke.points
      .map(({ x, y }, index) => `${index ? 'L' : 'M'} ${x * width} ${y * height}`)
      .join(' ')}
    stroke="#000000"
    strokeWidth={stroke.strokeWidth * width}
    strokeLinecap="round"
    strokeLinejoin="round"
    fill="none"
  />
));

/**
 * The live stroke already has the id that it keeps when finished, namely the number of strokes
 * before it. Its key stays the same, so it isn't mounted again at the end of the gesture.
 */
const Strokes = observer(
  ({ mosaic: { strokes, liveStroke }, size }: { mosaic: Mosaic; size: Size }) =>
    [...strokes, ...(liveStroke ? [liveStroke] : [])].map((stroke) => (
      <Stroke key={stroke.id} stroke={stroke} {...size} />
    )),
);

/**
 * The blurred picture, below the sharp one, which has holes along the strokes. A blur filter inside
 * the SVG is limited to 25 pixels on Android, which leaves faces recognisable.
 */
export const MosaicCanvas = observer(({ mosaic, uri, size, pictureRef }: MosaicCanvasProps) => {
  // React's ids can contain characters such as colons, which would be troublesome in the `url(#…)`
  // reference to the mask.
  const id = useId().replace(/\W/g, '');
  // On a picture 280 points wide, a touch at x = 70 becomes 0.25.
  const pointAt = (x: number, y: number) => ({ x: x / size.width, y: y / size.height });
  const drag: Drag<{ x: number; y: number }> = {
    onStart(x, y) {
      // The width is stored as a fraction too: 28 points on a picture 350 wide give 0.08, and
      // drawing multiplies that by the current width.
      mosaic.begin(pointAt(x, y), BRUSH_WIDTH / size.width);
      return { x, y };
    },
    // `dx` and `dy` are added to the starting point, which `onStart` returns for this purpose.
    onMove: ({ x, y }, dx, dy) => mosaic.extend(pointAt(x + dx, y + dy)),
    onEnd: mosaic.finish,
    onCancel: mosaic.drop,
  };
  // Covers the whole `viewBox`, in the same units as the strokes. The white rectangle inside the
  // masked group keeps the blurred picture from showing through transparent parts of the sharp
  // one.
  const area = { x: 0, y: 0, ...size };
  return (
    <>
      <View ref={pictureRef} collapsable={false} style={styles.paper}>
        <Image
          source={{ uri }}
          blurRadius={mosaic.blurRadius}
          resizeMode="stretch"
          onLoad={mosaic.setDisplayed}
          style={StyleSheet.absoluteFill}
        />
        <View style={[styles.paper, { opacity: mosaic.paperOpacity }]} />
        <Svg
          width="100%"
          height="100%"
          viewBox={`0 0 ${size.width} ${size.height}`}
          preserveAspectRatio="none"
          style={[StyleSheet.absoluteFill]}
        >
          <Mask id={`mask${id}`} maskUnits="userSpaceOnUse" {...area}>
            <Rect {...area} fill={colors.white} />
            <Strokes mosaic={mosaic} size={size} />
          </Mask>
          <G mask={`url(#mask${id})`}>
            <Rect {...area} fill={colors.white} />
            <SvgImage {...area} href={mediaUrl(uri)} preserveAspectRatio="none" />
          </G>
        </Svg>
      </View>
      <Draggable testID="mosaic-canvas" drag={drag} style={StyleSheet.absoluteFill} />
    </>
  );
});

/**
 * Used twice: as the opaque ground of the captured view, and as the faint veil over the blurred
 * picture, whose opacity grows with the strength.
 */
const styles = StyleSheet.create({
  paper: { ...StyleSheet.absoluteFill, backgroundColor: colors.white },
});
