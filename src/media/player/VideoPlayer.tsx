import { NavigationContext } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type Ref, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components';
import { type VideoHandle, type VideoSource, VideoView } from '@/platform/views';
import { isWebUrl } from '@/services/validators';
import { colors } from '@/theme';
import { CompanionAudio } from './CompanionAudio';
import { Playback, type PlaybackOptions } from './Playback';
import { PlayerControls } from './PlayerControls';
import { ErrorLayer, LoadingLayer } from './PlayerLayers';
import { useControls } from './useControls';
import { videoPlayerEvent } from './videoPlayerEvent';

export interface VideoPlayerProps extends PlaybackOptions {
  /** Changing the URL creates a new player. */
  source: VideoSource;
  /** Shown until the video starts, and all the time if there is only sound. */
  poster?: { uri: string };
  /** Played instead of the video's own sound. */
  companionAudioSource?: VideoSource;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /** Style of the video without the controls, for example to rotate it. */
  pictureStyle?: StyleProp<ViewStyle>;
  muted?: boolean;
  /** Playback speed; 1 is normal. */
  rate?: number;
  /** Shows buttons and a seek bar on tap. */
  controls?: boolean;
  videoRef?: Ref<VideoHandle>;
  /** Timeout for loading, in milliseconds. */
  loadTimeout?: number;
  /** Adds a save button to the error message. */
  onSaveToAlbum?(): void;
}

export const VideoPlayer = (props: VideoPlayerProps) => (
  <Player key={props.source.uri} {...props} />
);

function useVideoPlayback(props: VideoPlayerProps): Playback {
  const [playback] = useState(() => new Playback(props));
  playback.options = props;
  const { paused, autoPlay = false, loadTimeout = 15000 } = props;
  const isDriven = paused !== undefined;
  const screen = useContext(NavigationContext);

  useEffect(() => {
    if (paused !== undefined) playback.follow(paused);
  }, [paused]);

  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) playback.followAutoPlay();
    isFirst.current = false;
  }, [autoPlay]);

  useEffect(() => {
    if (isDriven) return;
    const ends = [
      videoPlayerEvent.on('pause', playback.pause),
      // A screen that is covered by another one must not start playing.
      videoPlayerEvent.on('play', () => screen?.isFocused() !== false && playback.play()),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [isDriven]);

  useEffect(() => {
    const timer = setTimeout(() => {
      if (playback.status === 'loading') playback.failed();
    }, loadTimeout);
    return () => clearTimeout(timer);
  }, [playback.attempt, loadTimeout]);

  useEffect(() => playback.unload, []);
  return playback;
}

const Player = observer((props: VideoPlayerProps) => {
  const { source, poster, companionAudioSource, resizeMode = 'contain', controls = true } = props;
  const playback = useVideoPlayback(props);
  const { status, isCovered, isSoundOnly } = playback;
  const { areShown, toggleControls, hold } = useControls(playback);
  useImperativeHandle(props.videoRef, () => ({ seek: playback.seek }), []);

  // If the parent controls playback and cannot be told, only its own button can start the video.
  const canStart = props.paused === undefined || (controls && !!props.onPlaybackPausedChange);
  const isWaiting = status === 'loading' || playback.isBuffering;
  // The poster needs the player's background to hide the video, and the colour must not change when
  // that starts.
  const { backgroundColor } = StyleSheet.flatten([styles.player, props.style]);
  return (
    <View style={[styles.player, props.style]}>
      {status !== 'failed' && (
        <VideoView
          key={playback.attempt}
          ref={(view) => {
            playback.view = view;
          }}
          source={source}
          paused={playback.isPaused}
          muted={props.muted || !!companionAudioSource}
          rate={props.rate}
          repeat={props.repeat}
          resizeMode={resizeMode}
          onLoad={playback.loaded}
          onProgress={playback.progressed}
          onBuffer={playback.buffered}
          onPlaybackStateChanged={playback.changed}
          onEnd={playback.ended}
          onError={playback.failed}
          style={[StyleSheet.absoluteFill, props.pictureStyle]}
        />
      )}
      {companionAudioSource && <CompanionAudio playback={playback} source={companionAudioSource} />}
      {poster && (isCovered || isSoundOnly) && (
        <Image
          source={poster}
          resizeMode={resizeMode}
          style={[styles.poster, { backgroundColor }]}
        />
      )}
      {controls && (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={toggleControls}
          testID="video-surface"
          style={StyleSheet.absoluteFill}
        />
      )}
      {controls && areShown && !isCovered && <PlayerControls playback={playback} hold={hold} />}
      {isCovered && canStart && status !== 'failed' && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="播放"
          onPress={playback.playFromBeginning}
          style={styles.cover}
        >
          <Icon icon="play_2" size={48} />
        </Pressable>
      )}
      {!isCovered && isWaiting && status !== 'failed' && <LoadingLayer />}
      {status === 'failed' && (
        <ErrorLayer
          // The default text blames the network, which makes no sense for a local file.
          text={isWebUrl(source.uri) ? undefined : '该视频无法播放'}
          onRetry={playback.retry}
          onSaveToAlbum={props.onSaveToAlbum}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  player: { overflow: 'hidden', backgroundColor: colors.black },
  // Explicit size, because a bundled picture has its own, which would override the four edges.
  poster: { position: 'absolute', width: '100%', height: '100%' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
