import { observer } from 'mobx-react-lite';
import { memo, type RefObject, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, {
  FeColorMatrix,
  FeGaussianBlur,
  Filter,
  G,
  Image,
  Mask,
  Path,
  Rect,
} from 'react-native-svg';
import { type Drag, Draggable } from '@/components';
import { mediaUrl } from '@/platform/media';
import { colors } from '@/theme';
import type { Size } from '@/tools/common/geometry';
import type { Mosaic, MosaicStroke } from './Mosaic';

interface MosaicCanvasProps {
  mosaic: Mosaic;
  uri: string;
  /** Points. */
  size: Size;
  /** Of the view whose snapshot is the result. */
  pictureRef: RefObject<View | null>;
}

/** Points. */
const BRUSH_WIDTH = 28;

/** A blur fades out towards the picture's edges, where the sharp picture would then show through. */
const OPAQUE = '1 0 0 0 0 0 1 0 0 0 0 0 1 0 0 0 0 0 0 1';

const Stroke = memo(({ stroke, width, height }: Size & { stroke: MosaicStroke }) => (
  <Path
    d={stroke.points
      .map(({ x, y }, index) => `${index ? 'L' : 'M'} ${x * width} ${y * height}`)
      .join(' ')}
    stroke={colors.white}
    strokeWidth={stroke.strokeWidth * width}
    strokeLinecap="round"
    strokeLinejoin="round"
    fill="none"
  />
));

const Strokes = observer(
  ({ mosaic: { strokes, liveStroke }, size }: { mosaic: Mosaic; size: Size }) =>
    [...strokes, ...(liveStroke ? [liveStroke] : [])].map((stroke) => (
      <Stroke key={stroke.id} stroke={stroke} {...size} />
    )),
);

/** The picture, blurred wherever the finger has been. */
export const MosaicCanvas = observer(({ mosaic, uri, size, pictureRef }: MosaicCanvasProps) => {
  const id = useId().replace(/\W/g, '');
  const pointAt = (x: number, y: number) => ({ x: x / size.width, y: y / size.height });
  const drag: Drag<{ x: number; y: number }> = {
    onStart(x, y) {
      mosaic.begin(pointAt(x, y), BRUSH_WIDTH / size.width);
      return { x, y };
    },
    onMove: ({ x, y }, dx, dy) => mosaic.extend(pointAt(x + dx, y + dy)),
    onEnd: mosaic.finish,
    onCancel: mosaic.drop,
  };
  const area = { x: 0, y: 0, ...size };
  const picture = (
    <>
      <Rect {...area} fill={colors.white} />
      <Image {...area} href={mediaUrl(uri)} preserveAspectRatio="none" />
    </>
  );
  return (
    <>
      <View ref={pictureRef} collapsable={false} style={StyleSheet.absoluteFill}>
        <Svg
          width="100%"
          height="100%"
          viewBox={`0 0 ${size.width} ${size.height}`}
          preserveAspectRatio="none"
        >
          <Filter id={`blur${id}`} filterUnits="userSpaceOnUse" {...area}>
            <FeGaussianBlur stdDeviation={mosaic.blurRadius / 2} />
            <FeColorMatrix type="matrix" values={OPAQUE} />
          </Filter>
          <Mask id={`mask${id}`} maskUnits="userSpaceOnUse" {...area}>
            <Strokes mosaic={mosaic} size={size} />
          </Mask>
          {picture}
          <G mask={`url(#mask${id})`}>
            <G filter={`url(#blur${id})`}>{picture}</G>
            <Rect {...area} fill={colors.white} opacity={mosaic.veilOpacity} />
          </G>
        </Svg>
      </View>
      <Draggable testID="mosaic-canvas" drag={drag} style={StyleSheet.absoluteFill} />
    </>
  );
});
