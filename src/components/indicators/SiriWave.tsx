/*
 * Draws a moving wave as layered SVG paths across the width of the window. Each animation frame
 * advances a counter in state, and the render passes it to `waveOutline` to get the path of every
 * layer. The variant selects the height, the gradient id and the container style together. Touches
 * pass through to what lies beneath.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { LinearGradient, Path, Stop } from 'react-native-svg';
import { waveLayers, waveOutline } from './waveOutline';

/**
 * The inline height is repeated in the styles below, where the container clips its overflow, so
 * change both together.
 */
const heights = { overlay: 180, inline: 100 };
const gradients = { overlay: 'siriWaveGradClone', inline: 'siriWaveGradInline' };

export interface SiriWaveProps {
  /** "overlay" is for a wave above the screen, "inline" for one in the layout. */
  variant?: keyof typeof heights;
}

/** An animated wave for speech recognition. */
export function SiriWave({ variant = 'overlay' }: SiriWaveProps) {
  const { width } = useWindowDimensions();
  const height = heights[variant];
  const [time, setTime] = useState(0);

  useEffect(() => {
    let frame = requestAnimationFrame(function next() {
      // Time counts frames and not milliseconds: at 60 frames per second it grows by 30 per
      // second, and at 120 by 60.
      setTime((before) => before + 0.5);
      // Stores each new request, so that the cleanup cancels the pending one and the loop ends.
      frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, []);

  return (
    <View pointerEvents="none" style={styles[variant]}>
      <Svg width={width} height={height}>
        <LinearGradient id={gradients[variant]} x1="0%" y1="0%" x2="100%" y2="0%">
          <Stop offset="0%" stopColor="#3A8DFF" />
          <Stop offset="50%" stopColor="#8E7BFF" />
          <Stop offset="100%" stopColor="#3A8DFF" />
        </LinearGradient>
        {waveLayers.map((layer) => (
          <Path
            key={layer.phase}
            d={waveOutline(layer, time, width, height)}
            fill={`url(#${gradients[variant]})`}
            fillOpacity={layer.opacity}
          />
        ))}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    top: 55,
    width: '100%',
    alignItems: 'center',
    zIndex: 10,
    opacity: 0.85,
  },
  inline: {
    width: '100%',
    height: 100,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.9,
  },
});
