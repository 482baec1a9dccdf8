/*
 * Builds the format conversion screen around one `ConvertTool`. The tool loads the source, whose
 * details replace the loading box; the selector changes the target format, and the footer starts
 * the conversion and saves its result. All state but the visibility of the help sheet lives in the
 * tool, so the parts share it without talking to each other.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { DeferredContainer, PressableIcon, Text } from '@/components';
import { EXTENDED_AUDIO_FORMAT_CONFIGS } from '@/media';
import { AudioQuickPlayer } from '@/media/player';
import { formatMediaSize } from '@/services/formatters';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { DraftBar } from '../common/DraftBar';
import { formatLength } from '../common/formatLength';
import { Loading } from '../common/Loading';
import { AudioFormatHelpModal } from './AudioFormatHelpModal';
import { ConvertTool } from './ConvertTool';

/** Converts a sound to another format. */
export const AudioFormatConvertScreen = toolScreen(
  ({ audioPath }: ToolRouteParams<'AudioFormatConvert'>) => new ConvertTool(audioPath),
  ({ tool }) => {
    // `source` stays undefined until the file has been probed, and after a failure. Without a
    // `failure`, `Loading` gets undefined and falls back to its default text. `size` switches to
    // the converted file's size after a conversion, while the other details still describe the
    // source.
    const { source, failure, size } = tool;
    return (
      <AudioToolFrame
        tool={tool}
        title="音频转格式"
        exportTitle="音频转换中"
        footer={<Actions tool={tool} />}
      >
        {source ? (
          <>
            <DeferredContainer>
              <AudioQuickPlayer audioPath={source.path} />
            </DeferredContainer>
            <ToolCard title="源音频信息">
              <InfoRow
                items={[
                  { label: '格式', value: source.format },
                  { label: '时长', value: formatLength(source.duration) },
                  { label: '大小', value: size ? formatMediaSize(size) : '--', highlighted: true },
                ]}
              />
              <InfoRow
                items={[
                  { label: '比特率', value: source.bitrate },
                  { label: '采样率', value: source.sampleRate },
                ]}
              />
            </ToolCard>
          </>
        ) : (
          <Loading text={failure} hasFailed={!!failure} />
        )}
        <AudioFormatSelector tool={tool} />
      </AudioToolFrame>
    );
  },
);

/**
 * The chips are locked during an export, because a change of format clears the draft that is being
 * made.
 */
const AudioFormatSelector = observer(({ tool }: { tool: ConvertTool }) => {
  // Chips are matched by identity, not by name. This works because the tool stores the format with
  // `observableRef`; a deep observable would wrap the object in a proxy that equals none of the
  // options.
  const { selectedFormat } = tool;
  return (
    <ToolCard title="选择目标格式">
      <OptionChips
        options={EXTENDED_AUDIO_FORMAT_CONFIGS}
        labelOf={({ label }) => label}
        descriptionOf={({ description }) => description}
        isSelected={(format) => format === selectedFormat}
        onSelect={tool.handleFormatChange}
        disabled={tool.exporting.isRunning}
        chipStyle={styles.chip}
      />
    </ToolCard>
  );
});

/**
 * Starting needs a loaded source with an audio stream, so the button stays disabled while loading,
 * after a failure and for a silent video.
 */
const Actions = observer(({ tool }: { tool: ConvertTool }) => {
  const { label, description } = tool.selectedFormat;
  const [showsHelp, setShowsHelp] = useState(false);
  return (
    <DraftBar
      tool={tool}
      texts={{ start: '开始转换', busy: '转换中', again: '重新转换' }}
      canStart={!!tool.source?.hasAudioStream}
      onStart={tool.handleConvert}
      onSave={tool.handleSaveAudio}
    >
      <Text text={`目标格式：${label} - ${description}`} size="13" style={controlStyles.label} />
      <PressableIcon
        icon="info_blue"
        size={16}
        hitSlop={12}
        accessibilityLabel="格式说明"
        onPress={() => setShowsHelp(true)}
      />
      <AudioFormatHelpModal visible={showsHelp} onClose={() => setShowsHelp(false)} />
    </DraftBar>
  );
});

const styles = StyleSheet.create({ chip: { minWidth: 64 } });
