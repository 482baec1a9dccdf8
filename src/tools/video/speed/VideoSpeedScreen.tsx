/*
 * Lets the user choose a speed, try it in the player and export the video with it. One `speed`
 * value feeds the chips, the player's rate and the job, so the preview and the export use the same
 * number. At the initial speed of 1, the export call carries a message asking to choose a speed
 * first.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { panelStyles } from '../common/PanelNote';
import { SpeedChips } from '../common/SpeedChips';
import { VideoSeekBar } from '../common/VideoSeekBar';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { speedJob } from './speedJob';

export const VideoSpeedScreen = videoToolScreen({ frames: { prefix: 'speed' } }, ({ tool }) => {
  const [speed, setSpeed] = useState(1);
  return (
    <VideoToolFrame
      tool={tool}
      title="视频变速"
      exportTitle="视频变速中"
      onExport={() => tool.export(speedJob(speed), speed === 1 ? '请先选择速度' : undefined)}
      player={{ rate: speed }}
      panelHeight={136}
    >
      <ToolThumbnailBar tool={tool} Bar={VideoSeekBar} />
      <View style={panelStyles.section}>
        <SpeedChips speed={speed} onSelect={setSpeed} />
      </View>
    </VideoToolFrame>
  );
});
