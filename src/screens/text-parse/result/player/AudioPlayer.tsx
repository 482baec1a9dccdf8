/*
 * Plays the audio of the task and draws its timeline, skip buttons and settings buttons.
 * `usePlayback` supplies the position, the duration and the player element, which has to be
 * rendered along with the controls. Progress goes out through `onProgress` and seeks come in
 * through `playerRef`, so a parent can keep its content in step with the sound. Playback pauses
 * when the player is no longer in front.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useImperativeHandle } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Button, PlayButton, PressableIcon, Slider, shrinkToFit, Text } from '@/components';
import { usePlayback } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import { type IconKey, IMG_TEXT_PARSE_AUDIO_PROGRESS_BG } from '@/theme/pictures';
import type { ResultTab } from '../store/options';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';

/**
 * Takes seconds, whereas the times of text lines are in milliseconds.
 */
export interface PlayerHandle {
  seek(seconds: number): void;
}

export interface AudioPlayerProps {
  /** Tab of this player, which pauses when another tab is opened. */
  tab: ResultTab;
  /**
   * Also called with 0 when playback ends, so that the parent returns to the start.
   */
  onProgress?(seconds: number): void;
  playerRef?: Ref<PlayerHandle>;
}

/**
 * The icons and labels of the skip buttons name 5 seconds too, so change them together.
 */
const SKIP_SECONDS = 5;

/**
 * Both settings buttons open the same sheet. They show only an icon, so the label is there for
 * screen readers.
 */
const SettingsButton = ({ icon, label }: { icon: IconKey; label: string }) => (
  <Button
    type="info"
    accessibilityLabel={label}
    iconProps={{ icon, size: 18 }}
    radius={radius.$10}
    style={styles.settings}
    onPress={() => TextParseResultController.shared().openSheet('settings')}
  />
);

export const AudioPlayer = observer(({ tab, onProgress, playerRef }: AudioPlayerProps) => {
  const { task, type, sheet } = TextParseResultController.shared();
  const { speed } = ResultPreferences.shared();
  // The callbacks refer to `playback`, which this statement is still declaring, so they can only
  // run after the hook has returned.
  const { playback, player } = usePlayback(task?.source_url, {
    rate: speed.value,
    onProgress: ({ currentTime }) => onProgress?.(currentTime),
    onEnd: () => onProgress?.(0),
    // Only report a loading error when the user wants to play.
    onError: () => playback.isPaused || showToast('音频加载失败，请重试', { type: 'error' }),
  });
  const { position, duration, moveTo } = playback;
  // Gives the parent nothing but `seek`, and renews the handle when `playback` changes.
  useImperativeHandle(playerRef, () => ({ seek: playback.seek }), [playback]);

  // `useIsFocused` has to come first: after an `&&` it would be skipped in some renders, which
  // breaks the rules of hooks. The settings sheet is not listed, so the sound goes on while the
  // user tries out a speed.
  const isInFront = useIsFocused() && type === tab && sheet !== 'source' && sheet !== 'audio';
  // Runs on mount and when `isInFront` changes. Coming back to the front does not resume playback.
  useEffect(() => {
    if (!isInFront) playback.pause();
  }, [isInFront]);

  // The slider's own track is transparent, so the wave image behind it serves as the track and
  // only the thumb marks the position. Skipping stays within the audio: going back from 3 s gives
  // 0 instead of -2, and going forward from 58 s of 60 s gives 60.
  return (
    <View style={styles.player}>
      {player}
      <View style={styles.timeline}>
        <Text
          {...shrinkToFit}
          text={formatDuration(position, 'hh:mm:ss')}
          size="12"
          style={[styles.time, styles.position]}
        />
        <View style={styles.track}>
          <Image
            source={IMG_TEXT_PARSE_AUDIO_PROGRESS_BG}
            resizeMode="stretch"
            style={styles.wave}
          />
          <Slider
            accessibilityLabel="播放进度"
            value={position}
            max={duration}
            step={1}
            minimumTrackTintColor={colors.transparent}
            maximumTrackTintColor={colors.transparent}
            thumbTintColor={colors.tint}
            thumbStyle={styles.thumb}
            onValueChange={moveTo}
          />
        </View>
        <Text
          {...shrinkToFit}
          text={formatDuration(duration, 'hh:mm:ss')}
          size="12"
          style={styles.time}
        />
      </View>
      <View style={styles.controls}>
        <SettingsButton icon={speed.icon} label="倍速" />
        <View style={styles.transport}>
          <PressableIcon
            icon="control_back_5s"
            size={30}
            accessibilityLabel="后退5秒"
            onPress={() => moveTo(Math.max(0, position - SKIP_SECONDS))}
          />
          <PlayButton
            poster={task?.cover_url}
            paused={playback.isPaused}
            onPress={playback.toggle}
          />
          <PressableIcon
            icon="control_forward_5s"
            size={30}
            accessibilityLabel="前进5秒"
            onPress={() => moveTo(Math.min(duration, position + SKIP_SECONDS))}
          />
        </View>
        <SettingsButton icon="font_1" label="字号" />
      </View>
    </View>
  );
});

/**
 * The fixed width and the equally wide digits of the times keep the track from shifting during
 * playback. The wave is 26 high with 4 above it, which centers it in the track of 34.
 */
const styles = StyleSheet.create({
  player: { gap: 15, paddingTop: spacing.$12, paddingHorizontal: spacing.page },
  timeline: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, height: 34 },
  time: { width: 58, fontVariant: ['tabular-nums'], color: colors.textDim },
  position: { textAlign: 'right' },
  track: { flex: 1, height: 34, justifyContent: 'center' },
  wave: { position: 'absolute', top: 4, width: '100%', height: 26 },
  thumb: { width: 3, height: 34, borderRadius: 1.5, borderWidth: 0, boxShadow: 'none' },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 40 },
  transport: { flexDirection: 'row', alignItems: 'center', gap: 26 },
  settings: { width: 34, height: 34 },
});
