import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { fileUri, VideoPlayer, type VideoPlayerProps } from '@/media';
import { fitVideo, hasSize } from './geometry';
import { videoToolPreviewStyles as styles } from './previewStyles';
import type { VideoTool } from './VideoTool';

/** A path as a player takes it; addresses stay as they are. */
const playerUri = (path: string): string => (path.startsWith('/') ? fileUri(path) : path);

/** What a tool may want of its player; the rest is the frame's. */
export type ToolPlayerProps = Partial<
  Omit<
    VideoPlayerProps,
    'source' | 'videoRef' | 'resizeMode' | 'onLoad' | 'onPlaybackPausedChange' | 'style'
  >
>;

interface VideoStageProps {
  tool: VideoTool;
  player?: ToolPlayerProps;
  overlay?: ReactNode;
}

/** The video as large as the stage allows, paused at first. */
export const VideoStage = observer(({ tool, player, overlay }: VideoStageProps) => {
  const { stageSize, videoSize, videoPath, isLoaded } = tool;
  const fitted = fitVideo(stageSize, videoSize);
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => tool.layOut(layout);
  return (
    <View style={styles.body}>
      <View style={styles.previewCard}>
        <View style={styles.previewVideoStage} onLayout={measure}>
          <View
            testID="video-preview"
            style={[
              styles.videoSizedWrapper,
              hasSize(fitted) ? fitted : styles.videoSizedWrapperFill,
            ]}
          >
            <VideoPlayer
              {...player}
              source={{ uri: playerUri(videoPath) }}
              videoRef={tool.connect}
              resizeMode="contain"
              onLoad={tool.loaded}
              onProgress={(progress) => {
                tool.progressed(progress);
                player?.onProgress?.(progress);
              }}
              onPlaybackPausedChange={tool.pauseChanged}
              style={styles.previewVideoPlayer}
            />
          </View>
          {isLoaded && overlay}
        </View>
      </View>
    </View>
  );
});
