import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  type VideoHandle,
  type VideoProgress,
  type VideoSource,
  VideoView,
} from '@/platform/views';
import type { Playback } from './Playback';

/** Seconds; beyond this, sound and lips are visibly out of sync. */
const GREATEST_DRIFT = 0.55;

/** Plays the separate audio track of a silent video, in sync with the video. */
export const CompanionAudio = observer(
  ({ playback, source }: { playback: Playback; source: VideoSource }) => {
    const view = useRef<VideoHandle>(null);
    const catchUp = ({ currentTime }: VideoProgress) => {
      if (Math.abs(currentTime - playback.position) > GREATEST_DRIFT) {
        view.current?.seek(playback.position);
      }
    };
    if (playback.status !== 'ready') return null;
    return (
      <VideoView
        ref={(handle) => {
          view.current = handle;
          playback.companion = handle;
        }}
        source={source}
        mixWithOthers
        paused={playback.isPaused || playback.hasEnded || playback.isBuffering}
        onLoad={() => view.current?.seek(playback.position)}
        onProgress={catchUp}
        style={styles.hidden}
      />
    );
  },
);

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0 } });
