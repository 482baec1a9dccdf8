/*
 * Lets the user place subtitles on a video and export them in one colour. A single `Cues` store,
 * built on the tool's preview, is the shared state: the button and the rows change it, and the
 * overlay on the picture reads what belongs to the playhead. Exporting turns the store's written
 * subtitles and the chosen colour into a job, together with the store's validation message. The
 * store reads the time from the preview and seeks in it, so the two must belong to the same tool.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import { ColorChoice } from '../common/ColorChoice';
import { DrawnLine } from '../common/DrawnLine';
import type { VideoPreview } from '../common/VideoPreview';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { CueRow } from './CueRow';
import { Cues } from './Cues';
import { layOutCue, subtitleJob } from './subtitleJob';

/**
 * Reads the playhead through `cues.current`, so as an observer of its own it can redraw during
 * playback without the rows and the panel having to.
 */
const ShownCue = observer((props: { cues: Cues; preview: VideoPreview; color: string }) => {
  const { videoSize, fittedSize } = props.preview;
  // `layOutCue` works in pixels of the video, the overlay in those of the fitted picture. A video
  // 1080 wide shown 360 wide gives 1/3, so a font size of 60 is drawn as 20.
  const scale = fittedSize.width / videoSize.width;
  const text = props.cues.current?.text ?? '';
  // The job uses the same layout function, so line breaks and positions agree with the export.
  // Baselines differ from line to line and can serve as keys.
  return layOutCue(text, videoSize).map(({ line, size, outline, baseline }) => (
    <DrawnLine
      key={baseline}
      text={line}
      size={size * scale}
      baseline={baseline * scale}
      style={{
        color: props.color,
        textShadowColor: colors.black,
        textShadowRadius: 2 * outline * scale,
      }}
    />
  ));
});

export const VideoSubtitleScreen = videoToolScreen(
  { frames: { prefix: 'subtitle' } },
  ({ tool }) => {
    const { preview } = tool;
    // The initializer runs once per mounted screen. A store created directly in the render would
    // lose all subtitles at the next one.
    const [cues] = useState(() => new Cues(preview));
    // One colour applies to all subtitles. It is not part of a cue, so both the overlay and the
    // job are handed it separately.
    const [color, setColor] = useState<string>(colors.white);
    const { beforeBack, runExport } = useUnexported(() => cues.written);
    // `cues.add` reports a full list or a lack of free time by returning a message, not by
    // throwing.
    function add() {
      const refusal = cues.add();
      if (refusal) tool.visit.toast(refusal);
    }
    // Reads the subtitles and the message when the button is pressed. The job is built even if
    // there is a message, which goes along as the second argument.
    const startExport = () =>
      runExport(() => tool.export(subtitleJob(cues.written, color), cues.validationError));
    // With `position`, the content sits in an inner container, which needs its own flex style to
    // fill the screen.
    return (
      <KeyboardAvoidingView
        behavior="position"
        style={$styles.flex1}
        contentContainerStyle={$styles.flex1}
      >
        <VideoToolFrame
          tool={tool}
          title="添加字幕"
          exportTitle="字幕添加中"
          beforeBack={beforeBack}
          onExport={startExport}
          pictureOverlay={<ShownCue cues={cues} preview={preview} color={color} />}
          panelHeight={312}
        >
          <ToolThumbnailBar tool={tool} />
          <View style={[controlStyles.row, styles.bar]}>
            <View style={$styles.flex1}>
              <ColorChoice color={color} onChange={setColor} />
            </View>
            <Button
              type="secondary"
              text="添加字幕"
              textProps={{ size: '14', weight: '500' }}
              radius={radius.$16}
              style={styles.add}
              onPress={add}
            />
          </View>
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={styles.list}
            contentContainerStyle={styles.rows}
          >
            {cues.items.map((cue) => (
              <CueRow key={cue.id} cue={cue} cues={cues} />
            ))}
          </ScrollView>
        </VideoToolFrame>
      </KeyboardAvoidingView>
    );
  },
);

/**
 * The list has a fixed height within the panel's 312, so further rows scroll instead of pushing
 * the controls away.
 */
const styles = StyleSheet.create({
  bar: { gap: spacing.$24, paddingHorizontal: spacing.$16 },
  add: { width: 104, height: 32 },
  list: { height: 184 },
  rows: { gap: spacing.$8, paddingHorizontal: spacing.$16, paddingVertical: spacing.$8 },
});
