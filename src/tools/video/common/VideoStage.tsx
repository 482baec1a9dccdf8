import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { toUri } from '@/media';
import { VideoPlayer, type VideoPlayerProps, videoPlayerEvent } from '@/media/player';
import { hasSize, type Size } from '@/tools/common/geometry';
import { videoToolPreviewStyles as styles } from './previewStyles';
import { StageNotice } from './StageNotice';
import type { VideoPreview } from './VideoPreview';

/** Layout of a picture before it is rotated by 90°, so that it fills its box afterwards. */
const beforeTurn = ({ width, height }: Size) => ({
  width: height,
  height: width,
  left: (width - height) / 2,
  top: (height - width) / 2,
});

/**
 * An `onEnd` handler that stops at the start of the video. Without the pause, seeking would restart
 * it.
 */
export const restAtStart = (preview: VideoPreview) => () => {
  videoPlayerEvent.pause();
  preview.seek(0);
};

export interface VideoStageProps {
  preview: VideoPreview;
  /** Player props that a tool may set; `VideoStage` controls the others. */
  player?: Partial<
    Omit<
      VideoPlayerProps,
      | 'source'
      | 'videoRef'
      | 'resizeMode'
      | 'onLoad'
      | 'onError'
      | 'onPlaybackPausedChange'
      | 'style'
    >
  >;
  /** Covers the whole stage; rendered once the video is loaded. */
  overlay?: ReactNode;
  /**
   * Covers exactly the picture (`preview.fittedSize`), so that relative positions match the export.
   */
  pictureOverlay?: ReactNode;
  /** Shown with a spinner until the video has loaded or failed. */
  loadingText?: string;
  /** Cover the whole stage, even without a video. */
  children?: ReactNode;
}

/** The video player of a preview; fills its parent. */
export const PreviewPlayer = observer(
  ({ preview, player }: Pick<VideoStageProps, 'preview' | 'player'>) => {
    const { uri, fittedSize } = preview;
    if (!uri) return null;
    return (
      <VideoPlayer
        key={preview.clipId}
        {...player}
        source={{ uri: toUri(uri) }}
        videoRef={preview.connect}
        resizeMode="contain"
        onLoad={preview.loaded}
        onError={preview.failed}
        onProgress={(progress) => {
          preview.progressed(progress);
          player?.onProgress?.(progress);
        }}
        onPlaybackPausedChange={preview.pauseChanged}
        pictureStyle={[
          preview.isSideways && hasSize(fittedSize) && beforeTurn(fittedSize),
          player?.pictureStyle,
        ]}
        style={styles.previewVideoPlayer}
      />
    );
  },
);

/** Shows the video as large as possible; paused at first. */
export const VideoStage = observer((props: VideoStageProps) => {
  const { preview, player, overlay, pictureOverlay } = props;
  const { fittedSize, uri, isLoaded } = preview;
  const isFitted = hasSize(fittedSize);
  const isLoading = !!uri && !isLoaded && !preview.hasFailed;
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
            <PreviewPlayer preview={preview} player={player} />
            {isFitted && pictureOverlay && (
              <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
                {pictureOverlay}
              </View>
            )}
          </View>
          {isLoaded && overlay}
          {isLoading && !!props.loadingText && <StageNotice isBusy text={props.loadingText} />}
          {props.children}
        </View>
      </View>
    </View>
  );
});
