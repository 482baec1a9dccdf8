import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { navigate } from '@/services/navigation';
import { buildVideoReduceWeightInAppFailFeedbackContent, TaskFailKefuModal } from '@/tasks';
import { $styles, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { SpeedChips } from '../common/SpeedChips';
import { SPLICE_FILTER_PRESETS } from '../common/splicePresets';
import { ToolTrimBar } from '../common/ToolTrimBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { EffectTiles } from './EffectTiles';
import { Originality } from './Originality';

/** Makes several small changes to a video, so that platforms don't recognise it as a copy. */
export const VideoOriginalScreen = videoToolScreen(
  { frames: { prefix: 'original' } },
  ({ tool }) => {
    const [editor] = useState(() => new Originality(tool));
    const { range, effects, speed, preset, failure } = editor;
    const initialContent = buildVideoReduceWeightInAppFailFeedbackContent({
      client_message: failure ?? '',
    });
    return (
      <>
        <VideoToolFrame
          tool={tool}
          title="视频降重"
          exportTitle="视频降重中"
          onExport={editor.export}
          player={{
            rate: speed,
            muted: effects.has('mute'),
            pictureStyle: effects.has('mirror') && styles.mirrored,
            onProgress: range.follow,
            onEnd: range.restart,
          }}
          panelHeight={372}
        >
          <Text text="其余效果导出后可见" size="12" style={[controlStyles.dim, styles.note]} />
          <ToolTrimBar tool={tool} range={range} />
          <View style={styles.controls}>
            <SpeedChips speed={speed} onSelect={editor.setSpeed} />
            <View style={[controlStyles.row, styles.filters]}>
              <Text text="滤镜" size="14" style={controlStyles.label} />
              <View style={$styles.flex1}>
                <OptionChips
                  options={SPLICE_FILTER_PRESETS}
                  labelOf={({ name }) => name}
                  isSelected={(option) => option === preset}
                  onSelect={editor.setPreset}
                />
              </View>
            </View>
            <EffectTiles editor={editor} />
          </View>
        </VideoToolFrame>
        <TaskFailKefuModal
          visible={failure !== null}
          title="视频降重失败"
          description="可重试、联系客服或反馈问题协助排查"
          noticeTitle="失败原因"
          noticeBody="视频处理失败，请检查视频是否完整、存储空间是否充足"
          onClose={editor.closeFailure}
          onPressFeedback={() => navigate('Feedback', { initialContent })}
        />
      </>
    );
  },
);

const styles = StyleSheet.create({
  mirrored: { transform: [{ scaleX: -1 }] },
  note: { paddingTop: spacing.$8, textAlign: 'center' },
  controls: { gap: spacing.$8, paddingHorizontal: spacing.$16, paddingBottom: spacing.$12 },
  filters: { gap: spacing.$12 },
});
