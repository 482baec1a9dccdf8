import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { toUri } from '@/media';
import { VideoPlayer, type VideoPlayerProps, videoPlayerEvent } from '@/media/player';
import { hasSize, type Size } from '@/tools/common/geometry';
import { videoToolPreviewStyles as styles } from './previewStyles';
import { StageNotice } from './StageNotice';
import type { VideoPreview } from './VideoPreview';

/** The place of a picture that fills its box once it is turned by a quarter. */
const beforeTurn = ({ width, height }: Size) => ({
  width: height,
  height: width,
  left: (width - height) / 2,
  top: (height - width) / 2,
});

/** For a player's `onEnd`: it rests at its start, where a seek alone would play it again. */
export const restAtStart = (preview: VideoPreview) => () => {
  videoPlayerEvent.pause();
  preview.seek(0);
};

export interface VideoStageProps {
  preview: VideoPreview;
  /** What a tool may want of its player; the rest is the stage's. */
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
  /** Lies over the whole stage once the video is there. */
  overlay?: ReactNode;
  /** Lies over exactly the picture (`preview.fittedSize`), so that fractions mean what they do in the export. */
  pictureOverlay?: ReactNode;
  /** Stands under a spinner until the video has loaded or failed. */
  loadingText?: string;
  /** Lie over the whole stage, with or without a video. */
  children?: ReactNode;
}

/** The preview's player, as large as its parent. */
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

/** The video as large as the stage allows, paused at first. */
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
