/*
 * Shows a chosen video and, in a second card, the state of the sound extracted from it. A failure
 * takes precedence over the children and offers to pick another video. Without a failure, the
 * children appear as soon as the parent passes them, and until then a loading text tells whether
 * the extraction has begun. The video keeps its own playback state and takes just a request to
 * pause from the tool.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { Pill } from '@/tools/common/controls/Pill';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { Loading } from '../common/Loading';
import { MediaBox, mediaOverlay } from '../common/MediaBox';
import type { VoiceTool } from './VoiceTool';

/** The video, with a player for its sound (the children) below. */
export const VideoInput = observer(
  ({ tool, children }: { tool: VoiceTool; children: ReactNode }) => (
    <>
      <ToolCard
        title="原始视频"
        accessory={
          <Pill text="视频" icon={<Icon icon="video_1" size={14} color={colors.tint} />} />
        }
      >
        <Video uri={tool.input?.uri ?? ''} mustPause={tool.exporting.isRunning} />
      </ToolCard>
      <ToolCard
        title="提取的音频"
        accessory={
          tool.extracting && (
            <Pill text="提取中..." icon={<ActivityIndicator size={12} color={colors.tint} />} />
          )
        }
      >
        {tool.hasFailed ? (
          <View style={[controlStyles.centered, styles.failure]}>
            <Icon icon="warning_1" size={32} />
            <Text text="该视频没有音频" size="15" weight="600" />
            <Text text="请选择包含音频的视频文件" size="13" style={controlStyles.dim} />
            <Button
              type="secondary"
              text="重新选择视频"
              iconProps={{ icon: 'video_1', size: 16, color: colors.tint }}
              textProps={{ size: '14' }}
              onPress={() => tool.visit.openPicker(false)}
              style={styles.reselect}
            />
          </View>
        ) : (
          (children ?? (
            <Loading text={tool.extracting ? '正在从视频提取音频...' : '准备提取音频...'} />
          ))
        )}
      </ToolCard>
    </>
  ),
);

/**
 * Plays the video under an overlay. The button for playing exists only after loading has
 * succeeded, and before that or after an error the overlay shows a message instead.
 */
function Video({ uri, mustPause }: { uri: string; mustPause: boolean }) {
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // Starts paused, so nothing plays until the user taps.
  const [isPaused, setPaused] = useState(true);
  // Pauses when an export begins but doesn't resume when it ends: the effect acts on true alone,
  // and the user's next tap decides.
  useEffect(() => {
    if (mustPause) setPaused(true);
  }, [mustPause]);
  const hasFailed = status === 'failed';
  // While the video plays, the icon disappears but the transparent button stays, so a tap anywhere
  // on the overlay pauses it.
  return (
    <MediaBox
      uri={uri}
      paused={isPaused}
      onLoad={() => setStatus('loaded')}
      onError={() => setStatus('failed')}
    >
      {status === 'loaded' ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isPaused ? '播放视频' : '暂停视频'}
          onPress={() => setPaused(!isPaused)}
          style={[controlStyles.centered, mediaOverlay]}
        >
          {isPaused && (
            <Icon icon="play_3" size={28} containerStyle={[controlStyles.centered, styles.play]} />
          )}
        </Pressable>
      ) : (
        <Loading
          hasFailed={hasFailed}
          text={hasFailed ? '无法处理视频文件' : '视频加载中...'}
          style={mediaOverlay}
        />
      )}
    </MediaBox>
  );
}

/**
 * The play button is a circle: 26 is half of 52.
 */
const styles = StyleSheet.create({
  failure: { gap: spacing.$6 },
  reselect: { height: 36, marginTop: spacing.$6, paddingHorizontal: spacing.$16, borderRadius: 18 },
  play: { width: 52, height: 52, borderRadius: 26, backgroundColor: colors.scrim },
});
