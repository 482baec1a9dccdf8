import { observer } from 'mobx-react-lite';
import { type Ref, useLayoutEffect, useRef } from 'react';
import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { MaskLayer, type MaskLayerHandle } from '@/platform/views';
import { showToast } from '@/services/overlays';
import { ownTouch, ownTouchStyle } from '../common/ownTouch';
import { Colors } from './constants';
import type { ImageWMController } from './ImageWMController';
import { ImageWMMagnifier } from './ImageWMMagnifier';
import { EraserCursor, FinishedMarks, LiveMark } from './markLayers';
import { pathOf } from './marks';

interface Props {
  controller: ImageWMController;
  maskRef: Ref<MaskLayerHandle>;
}

/** The working picture, fitted into its area, with the marks that are drawn on it. */
export const ImageWMCanvas = observer(({ controller, maskRef }: Props) => {
  const { drawing, imageUri, originalImageUri, marks, showOriginal } = controller;

  // An erased picture may be smaller than its source, so no mark is made before its size is known.
  useLayoutEffect(() => {
    let isShown = true;
    drawing.setNaturalSize(undefined);
    Image.getSize(imageUri).then(
      (size) => isShown && drawing.setNaturalSize(size),
      () => isShown && showToast('无法加载图片', { type: 'error' }),
    );
    return () => {
      isShown = false;
    };
  }, [imageUri]);

  /** The canvas's corner on the page: only the first place of a touch is sure to be told from it. */
  const corner = useRef({ x: 0, y: 0 });
  function start({
    nativeEvent: { locationX: x, locationY: y, pageX, pageY },
  }: GestureResponderEvent) {
    corner.current = { x: pageX - x, y: pageY - y };
    drawing.start({ x, y });
  }
  const move = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    drawing.move({ x: pageX - corner.current.x, y: pageY - corner.current.y });

  return (
    <View style={styles.canvas} onLayout={({ nativeEvent }) => drawing.layOut(nativeEvent.layout)}>
      <Image
        source={{ uri: showOriginal ? originalImageUri : imageUri }}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
      />
      {!showOriginal && <FinishedMarks drawing={drawing} marks={marks} />}
      {!showOriginal && <LiveMark drawing={drawing} />}
      <View
        {...ownTouch}
        testID={drawing.bounds && 'mask-canvas'}
        style={[StyleSheet.absoluteFill, ownTouchStyle]}
        onResponderGrant={start}
        onResponderMove={move}
        onResponderRelease={controller.finishTouch}
        onResponderTerminate={controller.finishTouch}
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
