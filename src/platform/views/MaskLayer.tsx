/*
 * Draws white paths on black in an SVG outside the visible area, and exports it through `toPng`. A
 * path with a stroke width becomes a line and any other a filled shape, so a width of 0 also means
 * filled.
 */
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import type { MaskLayerProps } from './maskProps';

export function MaskLayer({ width, height, paths, ref }: MaskLayerProps) {
  const svg = useRef<Svg>(null);
  useImperativeHandle(ref, () => ({
    toPng: () =>
      new Promise((resolve) => {
        // Resolves with `undefined` instead of rejecting if the SVG is not mounted, so the caller
        // must check the result.
        if (svg.current) svg.current.toDataURL(resolve, { width, height });
        else resolve(undefined);
      }),
  }));
  return (
    <Svg ref={svg} viewBox={`0 0 ${width} ${height}`} style={[styles.hidden]}>
      <Rect width={width} height={height} fill="#000000" />
      {paths.map(({ d, strokeWidth }, index) => (
        <Path
          // biome-ignore lint/suspicious/noArrayIndexKey: a path is its place
          key={index}
          d={d}
          fill={strokeWidth ? 'none' : '#FFFFFF'}
          stroke={strokeWidth ? '#FFFFFF' : 'none'}
          strokeWidth={strokeWidth}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ))}
    </Svg>
  );
}

// Small, since it renders again on each change; the exported picture has its own size.
const styles = StyleSheet.create({
  hidden: { position: 'absolute', left: -9999, width: 16, height: 16 },
});
