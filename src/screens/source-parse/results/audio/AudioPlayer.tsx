/*
 * Plays one sound and shows controls, a loading layer or an error layer, depending on the status.
 * `usePlayback` supplies both the state and the player element, which stays mounted in every
 * status so that loading can go on behind the layers. Play and pause events of `videoPlayerEvent`
 * are passed to the same state that the controls toggle.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native';
import { ErrorLayer, LoadingLayer, usePlayback, videoPlayerEvent } from '@/media/player';
import type { VideoSource } from '@/platform/views';
import { AudioControls } from './AudioControls';

export interface AudioPlayerProps {
  style?: StyleProp<ViewStyle>;
  /** Changing the URL creates a new player. */
  source: VideoSource;
  poster?: ImageSourcePropType;
  autoPlay?: boolean;
  /** Offered when the sound cannot be played. */
  onSaveToAlbum?(): void;
  /** In milliseconds; 0 disables the time-out. */
  loadTimeout?: number;
}

export const AudioPlayer = observer((props: AudioPlayerProps) => {
  const { source, poster, autoPlay, loadTimeout = 15000 } = props;
  const { playback, player } = usePlayback(source.uri, { autoPlay, headers: source.headers });
  const { isPaused, position, duration } = playback;
  // Without a URL there is nothing to load, so the error layer shows at once and the timer below
  // never starts.
  const status = source.uri ? playback.status : 'failed';

  useEffect(() => videoPlayerEvent.on('pause', playback.pause), [playback]);
  useEffect(() => videoPlayerEvent.on('play', playback.play), [playback]);
  useEffect(() => {
    if (status !== 'loading' || loadTimeout <= 0) return;
    const timer = setTimeout(() => {
      playback.failed();
      // It may still finish loading, and must not start playing then.
      playback.pause();
    }, loadTimeout);
    // Runs when the status leaves "loading" or the component unmounts, so a sound that loads
    // within 15000 ms by default is not marked as failed later.
    return () => clearTimeout(timer);
  }, [playback, status, loadTimeout]);

  return (
    <View style={props.style}>
      {player}
      {status === 'ready' && (
        <AudioControls
          poster={poster}
          paused={isPaused}
          currentTime={position}
          duration={duration}
          onTogglePlay={playback.toggle}
          onSlidingComplete={playback.seek}
        />
      )}
      {status === 'loading' && <LoadingLayer />}
      {status === 'failed' && <ErrorLayer onSaveToAlbum={props.onSaveToAlbum} />}
    </View>
  );
});
