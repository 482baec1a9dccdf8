import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect } from 'react';
import { BackHandler, Keyboard, StyleSheet, View } from 'react-native';
import { unreachable, useFocusReturn } from '@/platform/views';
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
    <OwnedLayer
      owner={layer.owners.at(-1)}
      isHidden={isHidden}
      isCovered={Layers.shared().isCovered(layer)}
    >
      <OverlayBoundary onError={remove}>{layer.element}</OverlayBoundary>
    </OwnedLayer>
  );
});

const LayerViews = observer(() =>
  Layers.shared().drawn.map((layer) => <LayerView key={layer.id} layer={layer} />),
);

/** While a dialog or sheet covers the screens, they take no focus and are not read aloud. */
const Screens = observer(({ children }: PropsWithChildren) => {
  const isCovered = Layers.shared().isCovered();
  useFocusReturn(isCovered);
  return (
    // Otherwise, Android would move all views into a new one when the first dialog opens.
    <View {...unreachable(isCovered)} collapsable={false} style={styles.root}>
      {children}
    </View>
  );
});

/** Renders dialogs, sheets, toasts and the loading indicator above its children. */
export function OverlayRoot({ children }: PropsWithChildren) {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () =>
      Layers.shared().pressBack(),
    );
    return () => subscription.remove();
  }, []);
  return (
    <View style={styles.root}>
      <Screens>{children}</Screens>
      <LayerViews />
      <LoadingLayer />
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
