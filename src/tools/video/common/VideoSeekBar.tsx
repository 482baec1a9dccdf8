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

/** Frames of the video with a playhead to drag; times in the owner's unit. */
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
