import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { BackHandler, Keyboard, StyleSheet, View } from 'react-native';
import { closeLayer, type Layer, Layers } from './layers';
import { LoadingLayer } from './loading/LoadingLayer';
import { OverlayBoundary } from './OverlayBoundary';
import { OwnedLayer } from './OwnedLayer';

const LayerView = observer(({ layer }: { layer: Layer }) => {
  const { isHidden } = layer;
  useEffect(() => {
    // A hidden field would keep the keyboard open, and get what is typed.
    if (isHidden) Keyboard.dismiss();
  }, [isHidden]);

  function remove() {
    closeLayer(layer);
    layer.options.onError?.();
  }
  return (
    <OwnedLayer owner={layer.owners.at(-1)} isHidden={isHidden}>
      <OverlayBoundary onError={remove}>{layer.element}</OverlayBoundary>
    </OwnedLayer>
  );
});

const LayerViews = observer(() =>
  Layers.shared().drawn.map((layer) => <LayerView key={layer.id} layer={layer} />),
);

/** Renders dialogs, sheets, toasts and the loading indicator above its children. */
export function OverlayRoot({ children }: { children?: ReactNode }) {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () =>
      Layers.shared().pressBack(),
    );
    return () => subscription.remove();
  }, []);
  return (
    <View style={styles.root}>
      {children}
      <LayerViews />
      <LoadingLayer />
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
