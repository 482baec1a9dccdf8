import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ErrorLayer, LoadingLayer, videoPlayerEvent } from '@/media/player';
import { type VideoHandle, type VideoSource, VideoView } from '@/platform/views';
import { AudioControls } from './AudioControls';
import { AudioPlayback } from './AudioPlayback';

export interface AudioPlayerProps {
  style?: StyleProp<ViewStyle>;
  /** Another address makes another player. */
  source: VideoSource;
  poster?: ImageSourcePropType;
  autoPlay?: boolean;
  /** Offered when the sound cannot be played. */
  onSaveToAlbum?(): void;
  /** Milliseconds; 0 waits for ever. */
  loadTimeout?: number;
}

export const AudioPlayer = (props: AudioPlayerProps) => (
  <Player key={props.source.uri} {...props} />
);

const Player = observer((props: AudioPlayerProps) => {
  const { source, poster, autoPlay = false, loadTimeout = 15000 } = props;
  const [playback] = useState(() => new AudioPlayback({ autoPlay, loadTimeout }));
  const view = useRef<VideoHandle>(null);
  const { status, isPaused, currentTime, duration } = playback;

  useEffect(() => {
    const ends = [
      videoPlayerEvent.on('pause', playback.pause),
      videoPlayerEvent.on('play', playback.play),
      playback.unload,
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);

  return (
    <View style={props.style}>
      <VideoView
        ref={view}
        source={source}
        paused={isPaused}
        onLoadStart={playback.loadStarted}
        onLoad={playback.loaded}
        onProgress={playback.progressed}
        onEnd={() => {
          playback.ended();
          view.current?.seek(0);
        }}
        onError={playback.failed}
        style={styles.hidden}
      />
      {status === 'ready' && (
        <AudioControls
          poster={poster}
          paused={isPaused}
          currentTime={currentTime}
          duration={duration}
          onTogglePlay={playback.toggle}
          onSlidingStart={playback.seekStarted}
          onSlidingComplete={(seconds) => {
            playback.sought(seconds);
            view.current?.seek(seconds);
          }}
        />
      )}
      {status === 'loading' && <LoadingLayer />}
      {status === 'failed' && <ErrorLayer onSaveToAlbum={props.onSaveToAlbum} />}
    </View>
  );
});

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0 } });
