/*
 * Screen that leads from a loaded video or sound to a subtitle file. `recognition.status` decides
 * which section is below the player: language and start button, progress, error with retry, or the
 * result with the format choice. The components hold no state of their own; they read the tool and
 * its `recognition` and `preview`, and their buttons call methods of these. The export bar appears
 * once there are subtitles to export.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HelpBox, Icon, ProgressBar, Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { LANGUAGES, type Recognition } from './Recognition';
import { FormatSelector, SubtitleList } from './SubtitleList';
import { SubtitlePlayer } from './SubtitlePlayer';
import { SubtitleTool } from './SubtitleTool';

/** Creates a subtitle file from the speech in a video or a sound. */
export const MediaExportSubtitleScreen = toolScreen(
  (params: ToolRouteParams<'MediaExportSubtitle'>) => new SubtitleTool(params),
  ({ tool }) => {
    // `preview` plays the file and `recognition` makes the subtitles. They meet in the player and
    // the list, which take both.
    const { recognition, preview } = tool;
    const { status, subtitles } = recognition;
    const summary = `共 ${subtitles.length} 条字幕 · ${tool.format.label} 格式`;
    // Built on every render, but handed to the frame only when the status is 'completed';
    // otherwise `footer` is false.
    const exportBar = (
      <BottomBar hint={<Text text={summary} size="13" style={controlStyles.label} />}>
        <BarButton
          text={tool.isSaving ? '' : '导出字幕'}
          icon="download_1"
          isBusy={tool.isSaving}
          onPress={tool.exportSubtitles}
        />
      </BottomBar>
    );
    // The player is outside the status conditions, so it stays mounted while the sections below it
    // change. Starting has to wait until the preview has loaded. Retrying only returns to 'idle',
    // so the user can pick another language before starting again; keeping the language after a
    // timeout resumes the same task.
    return (
      <AudioToolFrame
        tool={tool}
        title="音视频导出字幕"
        hasSaveLocation={false}
        footer={status === 'completed' && exportBar}
      >
        <SubtitlePlayer preview={preview} subtitles={subtitles} />
        {status === 'idle' && (
          <>
            <LanguageSelector recognition={recognition} />
            <View style={$styles.row}>
              <BarButton
                text="开始识别字幕"
                icon="srt_1"
                disabled={!preview.isLoaded}
                onPress={tool.startRecognition}
              />
            </View>
          </>
        )}
        {(status === 'uploading' || status === 'processing') && (
          <TaskStatusView recognition={recognition} />
        )}
        {status === 'failed' && (
          <ToolCard style={styles.card}>
            <Icon icon="warning_1" size={40} containerStyle={controlStyles.centered} />
            <Text text={recognition.error} size="15" style={styles.centered} />
            <View style={$styles.row}>
              <BarButton outlined text="重新识别" onPress={recognition.resetRecognition} />
            </View>
          </ToolCard>
        )}
        {status === 'completed' && (
          <>
            <SubtitleList preview={preview} subtitles={subtitles} />
            <FormatSelector selectedFormat={tool.format} onSelect={tool.setFormat} />
          </>
        )}
      </AudioToolFrame>
    );
  },
);

/**
 * Shown only in the 'idle' state. This matters because `Recognition` reads its language again when
 * creating a task and when noting an overdue one, so it must not change while a task is running.
 */
const LanguageSelector = observer(({ recognition }: { recognition: Recognition }) => {
  // Read during this component's own render, so that `observer` tracks it. `isSelected` is called
  // by `OptionChips`, where a read might not be tracked for this component.
  const selectedCode = recognition.language;
  return (
    <ToolCard title="识别语言">
      <OptionChips
        options={LANGUAGES}
        gap={spacing.$6}
        labelOf={({ label }) => label}
        isSelected={({ code }) => code === selectedCode}
        onSelect={({ code }) => recognition.setLanguage(code)}
      />
    </ToolCard>
  );
});

/**
 * `progress` is in percent, but the bar takes a fraction: 40 is drawn as 0.4 and written as "40%".
 * As a separate observer, this view follows the frequent progress updates itself.
 */
const TaskStatusView = observer(
  ({ recognition: { status, progress } }: { recognition: Recognition }) => {
    // The screen mounts this view for two statuses only, so anything other than 'uploading' means
    // 'processing'.
    const [title, text] =
      status === 'uploading'
        ? ['正在上传...', '请稍候，正在上传媒体文件']
        : ['正在识别...', '语音识别中，这可能需要几分钟'];
    return (
      <ToolCard style={styles.card}>
        <ActivityIndicator size="large" color={colors.tint} />
        <Text text={title} weight="600" style={styles.centered} />
        <Text text={text} size="13" style={[styles.centered, controlStyles.dim]} />
        <View style={[controlStyles.row, styles.progress]}>
          <ProgressBar progress={progress / 100} style={$styles.flex1} />
          <Text text={`${progress}%`} size="13" style={controlStyles.label} />
        </View>
        <HelpBox
          title="💡 提示"
          backgroundColor={colors.tintFill}
          lines={['识别时间取决于媒体时长，一般需要1-3分钟']}
        />
      </ToolCard>
    );
  },
);

/**
 * `card` is shared by the failure and the progress card.
 */
const styles = StyleSheet.create({
  card: { paddingTop: spacing.$24 },
  centered: { textAlign: 'center' },
  progress: { gap: spacing.$10 },
});
