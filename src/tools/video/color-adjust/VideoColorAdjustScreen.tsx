/*
 * Previews colour adjustments on a repeating video and exports them. One FilterSettings object
 * links the parts: the panel and the reset button work on it, the overlay over the picture
 * receives it, and its chain goes into the filter job.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { ResetButton } from '@/tools/common/controls/ResetButton';
import { FilterOverlay } from '@/tools/common/filters/FilterOverlay';
import { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { ManualAdjustPanel } from '@/tools/common/filters/ManualAdjustPanel';
import { colorAdjustLayers } from '@/tools/common/filters/previewLayerRules';
import { filterJob } from '../common/filterJob';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';

/** Adjusts brightness, contrast, temperature etc. */
export const VideoColorAdjustScreen = videoToolScreen({}, ({ tool }) => {
  // Created once per mount, so that re-renders keep the adjustments.
  const [settings] = useState(() => new FilterSettings(colorAdjustLayers, 'manual'));
  function startExport() {
    // Read on the tap and not while rendering, so the export gets the latest adjustments. An empty
    // chain sends along a prompt to adjust something first.
    const { chain } = settings;
    tool.export(filterJob('video_color_adjusted', chain), chain ? undefined : '请调整参数后再导出');
  }
  return (
    <VideoToolFrame
      tool={tool}
      title="视频色彩调节"
      exportTitle="色彩调节处理中"
      onExport={startExport}
      player={{ repeat: true }}
      loadingText="视频加载中..."
      pictureOverlay={<FilterOverlay settings={settings} />}
      panelHeight={164}
    >
      <View style={styles.reset}>
        <ResetButton onPress={settings.resetAdjustments} />
      </View>
      <ManualAdjustPanel settings={settings} />
    </VideoToolFrame>
  );
});

const styles = StyleSheet.create({
  reset: { alignItems: 'flex-end', paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
});
