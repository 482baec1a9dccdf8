/*
 * Plays the file and shows the subtitle that belongs to the current time above the controls. The
 * state lives in `preview`: the media box reports loading, errors, progress and playback changes
 * to it, and the buttons call its methods, which leads to a new render. Until the file has loaded,
 * a cover shows either the loading text or the reason for the failure.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import type { AudioPreview } from '@/tools/common/sound/AudioPreview';
import { Loading } from '../common/Loading';
import { MediaBox, mediaOverlay } from '../common/MediaBox';
import { isShownAt, type SubtitleItem } from './subtitleFormats';

/**
 * Also the props of the subtitle list. Both have to get the same preview, so that a tap in the
 * list moves this player.
 */
export interface SubtitlesProps {
  preview: AudioPreview;
  subtitles: SubtitleItem[];
}

/** Player with the current subtitle. */
export const SubtitlePlayer = observer(({ preview, subtitles }: SubtitlesProps) => {
  const { isPaused, currentTime, duration } = preview;
  // Converts seconds to milliseconds in the same way as the list, so that caption and highlighted
  // row agree. If subtitles overlap, the first one in the list is shown. Before recognition the
  // list is empty, so there is no caption.
  const caption = subtitles.find((item) => isShownAt(item, Math.round(currentTime * 1000)));
  // Without an input nothing will ever load, so this counts as a failure too instead of loading
  // forever.
  const hasFailed = !preview.input || preview.status === 'unreadable';
  // Only displayed if `hasFailed`. With a URI the file was found but can't be read, so the text
  // depends on its kind.
  const failure = preview.uri ? preview.input?.kind.texts.unreadable : '无法获取媒体文件';
  // `hitSlop` adds 8 on each side, which makes the 24-point icons 40 points wide to touch.
  const button = { size: 24, color: colors.white, hitSlop: 8 };
  // Progress reports that arrive while paused are dropped, so a late one can't move the displayed
  // time.
  return (
    <MediaBox
      ref={preview.connect}
      uri={preview.uri}
      paused={isPaused}
      onLoad={preview.loaded}
      onError={preview.failed}
      onProgress={(progress) => isPaused || preview.progressed(progress)}
      onPlaybackStateChanged={preview.changed}
    >
      {preview.isLoaded ? (
        <View style={styles.bottom}>
          {caption && (
            <Text text={caption.text} size="14" numberOfLines={3} style={styles.caption} />
          )}
          <View style={[controlStyles.row, styles.controls]}>
            <PressableIcon
              {...button}
              icon="video_tostart"
              accessibilityLabel="回到开头"
              onPress={() => preview.seek(0)}
            />
            <PressableIcon
              {...button}
              icon={isPaused ? 'video_play' : 'video_pause'}
              accessibilityLabel={isPaused ? '播放' : '暂停'}
              onPress={isPaused ? preview.play : preview.pause}
            />
            <Text
              text={`${formatDuration(currentTime)} / ${formatDuration(duration)}`}
              size="12"
              style={styles.time}
            />
          </View>
        </View>
      ) : (
        <Loading
          hasFailed={hasFailed}
          text={hasFailed ? failure : '媒体加载中...'}
          style={[mediaOverlay, styles.cover]}
        />
      )}
    </MediaBox>
  );
});

/**
 * Digits of equal width keep the time from jittering as it counts, and the automatic margin pushes
 * it to the right edge.
 */
const styles = StyleSheet.create({
  cover: { backgroundColor: colors.black },
  bottom: { flex: 1, justifyContent: 'flex-end', gap: spacing.$8 },
  caption: {
    alignSelf: 'center',
    marginHorizontal: spacing.$16,
    paddingHorizontal: spacing.$10,
    paddingVertical: spacing.$4,
    borderRadius: radius.$4,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  controls: {
    height: 40,
    gap: spacing.$16,
    paddingHorizontal: spacing.$12,
    backgroundColor: colors.scrim,
  },
  time: { marginLeft: 'auto', color: colors.white, fontVariant: ['tabular-nums'] },
});
