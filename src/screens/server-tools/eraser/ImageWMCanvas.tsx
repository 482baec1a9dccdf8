/*
 * Shows the picture with the marks over it and turns drags into marks. The layout event gives the
 * drawing its canvas size and Image.getSize the pixel size; until both are known, touches are
 * ignored. A drag passes through drawing.start and drawing.move, and its end through
 * controller.finishTouch, which adds the result to the history. The mask layer gets its paths from
 * the same marks and is reached through maskRef.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useLayoutEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { MaskLayer, type MaskLayerHandle } from '@/platform/views';
import { showToast } from '@/services/overlays';
import { Colors } from './constants';
import type { ImageWMController } from './ImageWMController';
import { ImageWMMagnifier } from './ImageWMMagnifier';
import { EraserCursor, FinishedMarks, LiveMark } from './markLayers';
import { type Point, pathOf } from './marks';

interface Props {
  controller: ImageWMController;
  maskRef: Ref<MaskLayerHandle>;
}

/** The edited picture, fitted into its area, with the user's marks. */
export const ImageWMCanvas = observer(({ controller, maskRef }: Props) => {
  const { drawing, imageUri, originalImageUri, marks, showOriginal } = controller;

  // A processed picture may be smaller than its source, so wait for its size before accepting
  // marks.
  useLayoutEffect(() => {
    // A late answer for an earlier picture must not set the size of the current one, for example
    // after an undo.
    let isShown = true;
    // Without a size the drawing has no bounds, so the marks wait and the mask layer is unmounted.
    drawing.setNaturalSize(undefined);
    Image.getSize(imageUri).then(
      (size) => isShown && drawing.setNaturalSize(size),
      () => isShown && showToast('无法加载图片', { type: 'error' }),
    );
    return () => {
      isShown = false;
    };
  }, [imageUri]);

  // onMove gets the start position back and adds the distance dragged: a start at (10, 110) and a
  // distance of (5, 0) give (15, 110).
  const drag: Drag<Point> = {
    onStart(x, y) {
      drawing.start({ x, y });
      return { x, y };
    },
    onMove: ({ x, y }, dx, dy) => drawing.move({ x: x + dx, y: y + dy }),
    onEnd: controller.finishTouch,
  };

  return (
    <View style={styles.canvas} onLayout={({ nativeEvent }) => drawing.layOut(nativeEvent.layout)}>
      <Image
        source={{ uri: showOriginal ? originalImageUri : imageUri }}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
      />
      {!showOriginal && <FinishedMarks drawing={drawing} marks={marks} />}
      {!showOriginal && <LiveMark drawing={drawing} />}
      <Draggable
        testID={drawing.bounds && 'mask-canvas'}
        drag={drag}
        style={StyleSheet.absoluteFill}
      />
      <EraserCursor drawing={drawing} />
      <ImageWMMagnifier drawing={drawing} imageUri={imageUri} />
      {drawing.naturalSize && (
        <MaskLayer ref={maskRef} {...drawing.naturalSize} paths={marks.map(pathOf)} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  canvas: { flex: 1, backgroundColor: Colors.canvas, overflow: 'hidden' },
});
