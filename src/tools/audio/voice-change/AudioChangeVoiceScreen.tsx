/*
 * Shows the source sound, the changed result, facts about the sound and the choice of effects,
 * with the buttons for starting and saving in the footer. All state except the player's handle
 * lives in the VoiceTool, so the parts below receive the tool and read what they need. A video
 * gets its own cards with the sound player inside, while a sound gets a single card. The result
 * appears once the draft has a path.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { AudioQuickPlayer, type AudioQuickPlayerHandle } from '@/media/player';
import { formatMediaSize } from '@/services/formatters';
import { $styles, colors, spacing } from '@/theme';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { controlStyles } from '@/tools/common/controls/look';
import { Pill } from '@/tools/common/controls/Pill';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { DraftBar } from '../common/DraftBar';
import { formatLength } from '../common/formatLength';
import { Loading } from '../common/Loading';
import { VideoInput } from './VideoInput';
import { VoiceEffectSelector } from './VoiceEffectSelector';
import { VoiceTool } from './VoiceTool';

/** Changes the voice in a sound or a video. */
export const AudioChangeVoiceScreen = toolScreen(
  (params: ToolRouteParams<'AudioChangeVoice'>) => new VoiceTool(params),
  ({ tool }) => {
    const { sound, isVideo, hasFailed, draft, exporting } = tool;
    const player = useRef<AudioQuickPlayerHandle>(null);
    // Silences the source when a job starts. Nothing resumes it afterwards, and the handle is null
    // while no player is mounted.
    useEffect(() => {
      if (exporting.isRunning) player.current?.pause();
    }, [exporting.isRunning]);

    // Built once and placed in either of the two layouts. It stays undefined until there is a
    // sound, which makes the fallbacks after "??" appear in both.
    const soundPlayer = sound && <AudioQuickPlayer ref={player} audioPath={sound.input.path} />;
    // For a video, the sound described here is the extracted MP3, so its sample rate says nothing
    // about the user's file and is left undefined.
    return (
      <AudioToolFrame
        tool={tool}
        title="音频变声"
        exportTitle="音频变声中"
        picker={{ assetType: 'Videos', selectionMode: 'single' }}
        // Scrolls up to the result, which is far above the effects.
        scrollToTopOn={draft.path}
        footer={<Actions tool={tool} />}
      >
        {isVideo ? (
          <VideoInput tool={tool}>{soundPlayer}</VideoInput>
        ) : (
          <ToolCard title="原始音频">
            {soundPlayer ?? (
              <Loading hasFailed={hasFailed} text={hasFailed ? '无法处理音频文件' : undefined} />
            )}
          </ToolCard>
        )}
        {draft.path && <Result tool={tool} path={draft.path} />}
        {sound && (
          <ToolCard title="音频信息">
            <InfoRow
              items={[
                { label: '时长', value: formatLength(sound.input.duration) },
                { label: '大小', value: sound.size ? formatMediaSize(sound.size) : '--' },
                {
                  label: '采样率',
                  value: isVideo ? undefined : `${sound.input.sounds[0]?.sampleRate} Hz`,
                },
              ]}
            />
          </ToolCard>
        )}
        <VoiceEffectSelector tool={tool} />
      </AudioToolFrame>
    );
  },
);

/**
 * The addresses come from a remote configuration that may arrive after the first render, so this
 * observes them itself and draws nothing until the selected effect has one.
 */
const EffectIcon = observer(({ tool }: { tool: VoiceTool }) => {
  const uri = tool.effectIconUris[tool.selectedEffect.id];
  return uri ? <Image source={{ uri }} style={styles.icon} /> : null;
});

/**
 * The pill names the effect selected now, not one stored with the draft. That is correct because
 * VoiceTool clears the draft when another effect is selected, which also removes this card.
 */
const Result = observer(({ tool, path }: { tool: VoiceTool; path: string }) => (
  <ToolCard style={styles.result}>
    <View style={styles.line}>
      <Icon
        icon="check_normal"
        size={12}
        color={colors.white}
        containerStyle={[controlStyles.centered, styles.check]}
      />
      <Text text="变声完成" size="15" weight="600" style={$styles.flex1} />
      <Pill text={tool.selectedEffect.label} icon={<EffectIcon tool={tool} />} />
    </View>
    <AudioQuickPlayer audioPath={path} />
    <View style={styles.line}>
      <Icon icon="info_blue" size={14} />
      <Text text="点击下方「保存音频」按钮保存到本地" size="12" style={controlStyles.dim} />
    </View>
  </ToolCard>
));

/**
 * Starting is impossible while the "original" effect is selected or no sound is loaded. The tool
 * binds its methods, so startVoiceChange can be passed as it is.
 */
const Actions = observer(({ tool }: { tool: VoiceTool }) => {
  const { label, description } = tool.selectedEffect;
  return (
    <DraftBar
      tool={tool}
      texts={{ start: '开始变声', again: '重新变声' }}
      canStart={tool.canStart}
      onStart={tool.startVoiceChange}
      onSave={tool.draft.save}
    >
      <EffectIcon tool={tool} />
      <Text text={`${label} - ${description}`} size="13" style={controlStyles.label} />
    </DraftBar>
  );
});

/**
 * The icon and the check mark become circles because each radius is half of the side, as with 16
 * and 8.
 */
const styles = StyleSheet.create({
  icon: { width: 16, height: 16, borderRadius: 8 },
  result: { borderWidth: 1, borderColor: colors.tint },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  check: { width: 20, height: 20, borderRadius: 10, backgroundColor: colors.success },
});
