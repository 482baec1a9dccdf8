import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { closeLayer, type Layer, Layers } from './layers';
import { LoadingLayer } from './loading/LoadingLayer';
import { OverlayBoundary } from './OverlayBoundary';

const LayerView = observer(({ layer }: { layer: Layer }) => {
  function remove() {
    closeLayer(layer);
    layer.onError?.();
  }
  return (
    <View style={styles.layer}>
      <OverlayBoundary onError={remove}>{layer.element}</OverlayBoundary>
    </View>
  );
});

const LayerViews = observer(() =>
  Layers.shared().drawn.map((layer) => <LayerView key={layer.id} layer={layer} />),
);

/** Renders dialogs, sheets, toasts and the loading indicator above its children. */
export const OverlayRoot = ({ children }: { children?: ReactNode }) => (
  <View style={styles.root}>
    {children}
    <LayerViews />
    <LoadingLayer />
  </View>
);

const styles = StyleSheet.create({
  root: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
