/*
 * Lets the user choose a colour for a progress bar, shows the bar over the preview and exports the
 * video with it. The colour is the only state here and goes to both the overlay and
 * `progressBarJob`.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import { ColorChoice } from '../common/ColorChoice';
import { panelStyles } from '../common/PanelNote';
import type { VideoPreview } from '../common/VideoPreview';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { barHeight, progressBarJob } from './progressBarJob';

const Bar = observer(({ preview, color }: { preview: VideoPreview; color: string }) => {
  const { currentTime, duration, fittedSize, videoSize } = preview;
  // The duration is 0 until it is known, and the bar then has no width.
  const width = duration ? (fittedSize.width * currentTime) / duration : 0;
  // Scales the exported height to the preview: a video 1080 pixels high has a bar of 18, which is
  // 4.5 when shown 270 high.
  const height = (barHeight(videoSize.height) * fittedSize.height) / videoSize.height;
  return (
    <View pointerEvents="none" style={[styles.bar, { width, height, backgroundColor: color }]} />
  );
});

export const VideoProgressBarScreen = videoToolScreen({}, ({ tool }) => {
  const [color, setColor] = useState<string>(colors.link);
  return (
    <VideoToolFrame
      tool={tool}
      title="视频进度条"
      exportTitle="进度条添加中"
      onExport={() => tool.export(progressBarJob(color))}
      pictureOverlay={<Bar preview={tool.preview} color={color} />}
      panelHeight={68}
    >
      <View style={panelStyles.section}>
        <ColorChoice color={color} onChange={setColor} />
      </View>
    </VideoToolFrame>
  );
});

const styles = StyleSheet.create({ bar: { position: 'absolute', left: 0, bottom: 0 } });
