/*
 * Screen on which the user picks a highlight of a video, plays it and exports the video with the
 * highlight at its beginning. One `Highlight` holds the choices: the trim bar changes its range,
 * `Times` shows the range and plays it, and `Choices` sets the remaining options. The frame's
 * export button calls the same object and is disabled while the range is too short. The trim bar
 * appears only after the preview knows its duration.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { twoDigits } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { TipLine } from '@/tools/common/controls/TipLine';
import { ToolSwitchRow } from '@/tools/common/controls/ToolSettingRow';
import { formatMinutes } from '@/tools/common/format';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { VideoTrimBar } from '../common/ToolTrimBar';
import { restAtStart, VideoStage } from '../common/VideoStage';
import { videoToolScreen } from '../common/videoToolScreen';
import { Highlight } from './Highlight';
import { PREPEND_TRANSITIONS } from './transitions';

/** Example: 1:05.43 */
const formatTime = (milliseconds: number): string =>
  `${formatMinutes(milliseconds)}.${twoDigits((Math.round(milliseconds) % 1000) / 10)}`;

/** Copies or moves a part of a video to its beginning. */
export const VideoPreviewPrependScreen = videoToolScreen(
  { frames: { prefix: 'preview_prepend', count: 10 } },
  ({ tool }) => {
    // The initializer runs once per mount. A new `Highlight` on each render would lose the chosen
    // range and register another wait with the tool's visit.
    const [highlight] = useState(() => new Highlight(tool));
    const { preview, frames } = tool;
    return (
      <ToolFrame
        tool={tool}
        title="预告前置"
        exportDisabled={!highlight.canExport}
        onExport={highlight.exportPreviewPrepend}
        picker={{ assetType: 'Videos' }}
      >
        <VideoStage
          preview={preview}
          player={{ onEnd: restAtStart(preview) }}
          loadingText="视频加载中..."
        />
        <ToolPanel isReady>
          <View style={styles.panel}>
            <Text text="选择预告片段" size="14" weight="500" />
            <View style={styles.bar}>
              {preview.duration > 0 && (
                <VideoTrimBar range={highlight.range} frames={frames} playheadRange="whole" />
              )}
            </View>
            <Times highlight={highlight} />
            <Choices highlight={highlight} />
            <TipLine text="拖动左右把手选择预告片段，拖动中间滑块预览" />
          </View>
        </ToolPanel>
      </ToolFrame>
    );
  },
);

/**
 * An observer of its own, so a dragged handle updates the times here without relying on the screen
 * to render again. `play` can be taken out of the highlight and passed as a plain function because
 * the class binds its methods.
 */
const Times = observer(({ highlight: { range, play } }: { highlight: Highlight }) => (
  <>
    <View style={styles.line}>
      <Text text={`开始: ${formatTime(range.startTime)}`} size="12" style={controlStyles.dim} />
      <Text text={`结束: ${formatTime(range.endTime)}`} size="12" style={controlStyles.dim} />
    </View>
    <View style={[styles.line, styles.card]}>
      <Text text={`预告片段时长：${formatTime(range.length)}`} size="13" weight="500" />
      <Button
        type="primary"
        text="预览片段"
        textProps={{ size: '12' }}
        iconProps={{ icon: 'play_3', size: 12, color: colors.white }}
        onPress={play}
        style={styles.play}
      />
    </View>
  </>
));

/**
 * The transitions are offered only while the original stays in place. Hiding them does not reset
 * `transitionType`: the chosen one is still passed to the export, and it is selected again when
 * the switch is turned back on.
 */
const Choices = observer(({ highlight }: { highlight: Highlight }) => {
  const { keepOriginalPreview: keeps, transitionType } = highlight;
  return (
    <>
      <ToolSwitchRow
        title="保留原位置片段"
        note={keeps ? '预告片段会出现两次' : '预告片段只出现一次'}
        value={keeps}
        onValueChange={highlight.setKeepOriginalPreview}
      />
      {keeps && (
        <>
          <Text text="转场效果" size="14" weight="500" />
          <OptionTiles
            size={60}
            options={PREPEND_TRANSITIONS}
            labelOf={({ name }) => name}
            isSelected={({ type }) => type === transitionType}
            onSelect={({ type }) => highlight.setTransitionType(type)}
            renderPicture={({ icon }) => (
              <Image source={icon} resizeMode="contain" style={styles.picture} />
            )}
          />
        </>
      )}
    </>
  );
});

/**
 * `bar` has a fixed height, so the rows below it do not jump when the trim bar appears.
 */
const styles = StyleSheet.create({
  panel: { gap: spacing.$8, paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
  bar: { height: 60 },
  line: { ...controlStyles.row, justifyContent: 'space-between' },
  card: { padding: spacing.$8, borderRadius: radius.$8, backgroundColor: colors.tintFill },
  play: { height: 28, paddingHorizontal: spacing.$12, borderRadius: radius.$14 },
  picture: { width: 48, height: 48 },
});
