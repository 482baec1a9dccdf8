import { StyleSheet, View } from 'react-native';
import type { PreviewLayer } from './previewLayerRules';

/** Renders the layers over the parent view, the first one at the bottom. Touches pass through. */
export const PreviewLayers = ({ layers }: { layers: readonly PreviewLayer[] }) =>
  layers.map(({ color, opacity, inset = 0 }, level) => {
    const edge = `${inset * 100}%` as const;
    const box = { top: edge, right: edge, bottom: edge, left: edge };
    // biome-ignore lint/suspicious/noArrayIndexKey: a layer is nothing but its level
    return <View key={level} style={[styles.layer, box, { opacity, backgroundColor: color }]} />;
  });

const styles = StyleSheet.create({ layer: { position: 'absolute', pointerEvents: 'none' } });
