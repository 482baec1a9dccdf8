/*
 * Lets the user choose a moment and a hold time, and exports the video with that frame frozen. The
 * moment is not kept in state here: it is the preview's current time when the export is pressed,
 * so moving the preview also moves the freeze.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { panelStyles } from '../common/PanelNote';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { freezeJob } from './freezeJob';

export const VideoFreezeFrameScreen = videoToolScreen(
  { frames: { prefix: 'freeze' } },
  ({ tool }) => {
    // In seconds, as freezeJob expects. The slider limits it to 0.5 to 10.
    const [hold, setHold] = useState(2);
    return (
      <VideoToolFrame
        tool={tool}
        title="视频定格"
        exportTitle="视频定格中"
        onExport={() => tool.export(freezeJob(tool.preview.currentTime, hold))}
        panelHeight={152}
      >
        <ToolThumbnailBar tool={tool} />
        <View style={panelStyles.section}>
          <SliderRow
            label="定格时长"
            min={0.5}
            max={10}
            step={0.5}
            value={hold}
            format={(seconds) => `${seconds.toFixed(1)}s`}
            onValueChange={setHold}
          />
        </View>
      </VideoToolFrame>
    );
  },
);
