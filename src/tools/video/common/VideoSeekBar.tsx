import { useState } from 'react';
import { View } from 'react-native';
import { FrameRow } from '@/tools/common/timeline/FrameRow';
import { Playhead, type PlayheadProps } from '@/tools/common/timeline/Playhead';

export interface VideoSeekBarProps
  extends Pick<
    PlayheadProps,
    'duration' | 'currentTime' | 'followsFinger' | 'onSeek' | 'onDragStart' | 'onDragEnd'
  > {
  frames: string[];
  loading?: boolean;
  height?: number;
}

/**
 * A strip of video frames with a draggable playhead. All times have the same unit, whichever it is.
 */
export function VideoSeekBar({
  frames,
  loading = false,
  height = 50,
  ...playhead
}: VideoSeekBarProps) {
  const [width, setWidth] = useState(0);
  return (
    <View style={{ height }} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      <FrameRow frames={frames} loading={loading} />
      {width > 0 && <Playhead {...playhead} width={width} />}
    </View>
  );
}
