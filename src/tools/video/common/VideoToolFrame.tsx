import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Screen, useSafeAreaInsetsStyle } from '@/components';
import {
  ExportProgressModal,
  MediaPicker,
  VideoToolHeader,
  type VideoToolHeaderProps,
  videoPlayerEvent,
} from '@/media';
import { goBack } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import { type ToolPlayerProps, VideoStage } from './VideoStage';
import type { VideoTool } from './VideoTool';

type HeaderActions = Required<Pick<VideoToolHeaderProps, 'onBack' | 'onExport' | 'exporting'>>;

export interface VideoToolFrameProps {
  tool: VideoTool;
  title?: string;
  /** Stands in the dialog while the file is made. */
  exportTitle: string;
  onExport(): void;
  /** Draws another header than the usual one. */
  header?(actions: HeaderActions): ReactNode;
  player?: ToolPlayerProps;
  /** Lies over the whole stage once the video is there. */
  overlay?: ReactNode;
  /** Kept from the start, so that the preview does not jump when the panel fills. */
  panelHeight?: number;
  /** The tool's own controls, which come with the video. */
  children?: ReactNode;
}

/** What every tool for one video shows: header, preview, panel, and above them the album and the progress. */
export const VideoToolFrame = observer(({ tool, ...props }: VideoToolFrameProps) => {
  const { isRunning, progress } = tool.exporting;
  const { title = '', onExport, children } = props;
  const startExport = () => {
    videoPlayerEvent.pause();
    onExport();
  };
  const actions = { onBack: goBack, onExport: startExport, exporting: isRunning };
  const insets = useSafeAreaInsetsStyle(['bottom']);
  return (
    <Screen>
      {props.header?.(actions) ?? <VideoToolHeader {...actions} title={title} />}
      {tool.videoPath ? (
        <>
          <VideoStage tool={tool} player={props.player} overlay={props.overlay} />
          <View style={[styles.panel, !!children && styles.filled, insets]}>
            <View style={{ minHeight: props.panelHeight }}>{tool.isLoaded && children}</View>
          </View>
        </>
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator color={colors.tint} />
        </View>
      )}
      <MediaPicker
        visible={tool.isPicking}
        assetType="Videos"
        selectionMode="single"
        onSelect={tool.pick}
        onClose={tool.closePicker}
      />
      <ExportProgressModal visible={isRunning} progress={progress} title={props.exportTitle} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  panel: { marginTop: spacing.$12 },
  filled: { backgroundColor: colors.white },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
