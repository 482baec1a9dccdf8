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
  /** Another address makes another player. */
  source: VideoSource;
  /** Shown until it plays, and for as long as there is nothing but sound. */
  poster?: { uri: string };
  /** A sound that plays in place of the video's own. */
  companionAudioSource?: VideoSource;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  /** Of the video alone, without the buttons: to turn or flip it. */
  pictureStyle?: StyleProp<ViewStyle>;
  muted?: boolean;
  /** 1 is the video's own speed. */
  rate?: number;
  /** Buttons and a seek bar appear at a tap. */
  controls?: boolean;
  videoRef?: Ref<VideoHandle>;
  /** Milliseconds. */
  loadTimeout?: number;
  /** Offers it when the video cannot be played. */
  onSaveToAlbum?(): void;
}

export const VideoPlayer = (props: VideoPlayerProps) => (
  <Player key={props.source.uri} {...props} />
);

function usePlayback(props: VideoPlayerProps): Playback {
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
      // A screen below the one in use must not begin to sound.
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
  const playback = usePlayback(props);
  const { status, isCovered, isSoundOnly } = playback;
  const { areShown, toggleControls, hold } = useControls(playback);
  useImperativeHandle(props.videoRef, () => ({ seek: playback.seek }), []);

  // Without a way to tell the parent, its own button must be the one to start.
  const canStart = props.paused === undefined || (controls && !!props.onPlaybackPausedChange);
  const isWaiting = status === 'loading' || playback.isBuffering;
  // The poster hides the video behind it; its ground must not change when the video starts.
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
          // The usual text blames the network, which a file on the phone does not need.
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
  // A picture of the app's own brings its size along, which would win over the four sides.
  poster: { position: 'absolute', width: '100%', height: '100%' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
