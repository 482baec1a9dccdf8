import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fileUri } from '@/media';
import { VideoPlayer, type VideoPlayerProps } from '@/media/player';
import { hasSize } from '@/tools/common/geometry';
import { videoToolPreviewStyles as styles } from './previewStyles';
import type { VideoPreview } from './VideoPreview';

/** A path as a player takes it; addresses stay as they are. */
const playerUri = (path: string): string => (path.startsWith('/') ? fileUri(path) : path);

export interface VideoStageProps {
  preview: VideoPreview;
  /** What a tool may want of its player; the rest is the stage's. */
  player?: Partial<
    Omit<
      VideoPlayerProps,
      'source' | 'videoRef' | 'resizeMode' | 'onLoad' | 'onPlaybackPausedChange' | 'style'
    >
  >;
  /** Lies over the whole stage once the video is there. */
  overlay?: ReactNode;
  /** Lies over exactly the picture (`preview.fittedSize`), so that fractions mean what they do in the export. */
  pictureOverlay?: ReactNode;
}

/** The video as large as the stage allows, paused at first. */
export const VideoStage = observer((props: VideoStageProps) => {
  const { preview, player, overlay, pictureOverlay } = props;
  const { fittedSize, uri, isLoaded } = preview;
  const isFitted = hasSize(fittedSize);
  return (
    <View style={styles.body}>
      <View style={styles.previewCard}>
        <View
          style={styles.previewVideoStage}
          onLayout={({ nativeEvent }) => preview.layOut(nativeEvent.layout)}
        >
          <View
            testID="video-preview"
            style={[styles.videoSizedWrapper, isFitted ? fittedSize : styles.videoSizedWrapperFill]}
          >
            {!!uri && (
              <VideoPlayer
                {...player}
                source={{ uri: playerUri(uri) }}
                videoRef={preview.connect}
                resizeMode="contain"
                onLoad={preview.loaded}
                onProgress={(progress) => {
                  preview.progressed(progress);
                  player?.onProgress?.(progress);
                }}
                onPlaybackPausedChange={preview.pauseChanged}
                style={styles.previewVideoPlayer}
              />
            )}
            {isFitted && pictureOverlay && (
              <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
                {pictureOverlay}
              </View>
            )}
          </View>
          {isLoaded && overlay}
        </View>
      </View>
    </View>
  );
});
