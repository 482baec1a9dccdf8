import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { toUri } from '@/media';
import { VideoView } from '@/platform/views';
import { colors } from '@/theme';
import type { PipTool } from './PipTool';

/** Maximum movement of a tap, in points. */
const TAP_SLOP = 4;
const SCALING_COLOR = '#FF8A3D';

/** The small video over the main one. */
export const PipWindow = observer(({ tool }: { tool: PipTool }) => {
  const { window: state, selectedTab, openSheet } = tool;
  const [loadedUri, setLoadedUri] = useState('');
  const uri = tool.videos.pip?.file.uri;
  if (!uri) return null;
  const { position, scale, opacity, isIndependentPlay, isPaused } = state;
  const { width, height } = tool.preview.fittedSize;
  // Hidden until it has loaded, because it would be a black box.
  const isLoaded = loadedUri === uri;
  const isDraggable = isLoaded && selectedTab === 'pip';

  const drag: Drag<{ x: number; y: number; isTap: boolean }> = {
    onStart: () => ({ ...position, isTap: true }),
    onMove(start, dx, dy) {
      start.isTap &&= Math.hypot(dx, dy) < TAP_SLOP;
      if (isDraggable && !start.isTap)
        state.moveTo({ x: start.x + dx / width, y: start.y + dy / height });
    },
    onEnd: ({ isTap }) => isTap && isIndependentPlay && state.setPaused(!isPaused),
  };
  const box = {
    left: width * position.x,
    top: height * position.y,
    width: width * scale,
    height: height * scale,
  };
  return (
    <Draggable
      testID="pip-window"
      drag={drag}
      pointerEvents={isDraggable || isIndependentPlay ? 'box-only' : 'none'}
      style={[styles.window, box, { opacity: isLoaded ? opacity : 0 }]}
    >
      <VideoView
        key={uri}
        ref={state.connect}
        source={{ uri: toUri(uri) }}
        paused={isPaused}
        repeat
        mixWithOthers
        resizeMode="cover"
        onLoad={tool.alignWindow}
        onReadyForDisplay={() => setLoadedUri(uri)}
        onError={() => tool.visit.toast(tool.visit.kind.texts.unreadable)}
        style={StyleSheet.absoluteFill}
      />
      {isDraggable && <View style={[styles.mark, openSheet === 'scale' && styles.scaling]} />}
    </Draggable>
  );
});

const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    overflow: 'hidden',
    backgroundColor: colors.black,
  },
  mark: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: colors.tint,
  },
  scaling: { borderStyle: 'solid', borderColor: SCALING_COLOR },
});
