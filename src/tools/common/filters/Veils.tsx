import { StyleSheet, View } from 'react-native';
import type { Veil } from './veilRules';

/** Renders the layers over the parent view, the first one at the bottom. Touches pass through. */
export const Veils = ({ veils }: { veils: readonly Veil[] }) =>
  veils.map(({ color, opacity, inset = 0 }, level) => {
    const edge = `${inset * 100}%` as const;
    const box = { top: edge, right: edge, bottom: edge, left: edge };
    // biome-ignore lint/suspicious/noArrayIndexKey: a veil is nothing but its level
    return <View key={level} style={[styles.veil, box, { opacity, backgroundColor: color }]} />;
  });

const styles = StyleSheet.create({ veil: { position: 'absolute', pointerEvents: 'none' } });
