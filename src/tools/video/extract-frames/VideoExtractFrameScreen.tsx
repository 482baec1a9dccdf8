import { useState } from 'react';
import { View } from 'react-native';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { panelStyles } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { framesJob } from './framesJob';

export const VideoExtractFrameScreen = videoToolScreen({}, ({ tool }) => {
  const [count, setCount] = useState(8);
  return (
    <VideoToolFrame
      tool={tool}
      title="提取视频帧"
      exportTitle="视频帧提取中"
      onExport={() => tool.export(framesJob(count))}
      panelHeight={68}
    >
      <View style={panelStyles.section}>
        <SliderRow
          label="提取张数"
          min={1}
          max={30}
          step={1}
          value={count}
          onValueChange={setCount}
        />
      </View>
    </VideoToolFrame>
  );
});
