import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Screen, Text, useBackKey, useSafeAreaInsetsStyle } from '@/components';
import { ExportProgressModal, VideoToolHeader, type VideoToolHeaderProps } from '@/media/frame';
import { type MediaAsset, MediaPicker, type MediaPickerProps } from '@/media/picker';
import { videoPlayerEvent } from '@/media/player';
import { goBack } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import type { ToolExport } from '../export/ToolExport';
import type { ToolVisit } from '../visit/ToolVisit';

export interface FramedTool {
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  /** Nothing has been picked yet, so closing the picker also closes the tool. */
  readonly needsInput?: boolean;
  /** Called with the files that the user picked. */
  pick?(assets: MediaAsset[]): void;
}

type HeaderActions = Pick<VideoToolHeaderProps, 'onBack' | 'onExport' | 'exporting'>;

export interface ToolFrameProps
  extends Partial<Omit<VideoToolHeaderProps, 'onBack' | 'exporting'>> {
  tool: FramedTool;
  /** Called by the back button and the back key; true keeps the tool open. */
  beforeBack?(): boolean;
  /** Renders a custom header. */
  header?(actions: HeaderActions): ReactNode;
  /** Title of the dialog shown during an export. */
  exportTitle?: string;
  showProgress?: boolean;
  /** Text below the spinner while `needsInput` is true. */
  waitingText?: string;
  /** Options of the media picker, which opens while `visit.isPicking`. */
  picker?: Omit<MediaPickerProps, 'visible' | 'onSelect' | 'onClose'>;
  children?: ReactNode;
}

/** The frame of every tool screen: header, content, media picker and export progress. */
export const ToolFrame = observer((props: ToolFrameProps) => {
  const {
    tool,
    beforeBack,
    header,
    waitingText,
    exportTitle,
    showProgress,
    picker,
    children,
    title = '',
    ...bar
  } = props;
  const { visit, exporting } = tool;
  useBackKey(beforeBack);
  const { exportText = bar.onExport ? undefined : '' } = bar;
  const startExport = () => {
    videoPlayerEvent.pause();
    bar.onExport?.();
  };
  const onExport = bar.onExport && startExport;
  const onBack = () => void (beforeBack?.() || goBack());
  const actions = { onBack, onExport, exporting: exporting.isRunning };
  return (
    <Screen avoidsKeyboard={false}>
      {header?.(actions) ?? (
        <VideoToolHeader {...bar} {...actions} title={title} exportText={exportText} />
      )}
      {tool.needsInput ? (
        <View style={styles.waiting}>
          <ActivityIndicator color={colors.tint} />
          {!!waitingText && <Text text={waitingText} size="14" style={styles.waitingText} />}
        </View>
      ) : (
        children
      )}
      {picker && (
        <MediaPicker
          {...picker}
          visible={visit.isPicking}
          onSelect={(assets) => {
            // The tool may still be loading its input, so closing the picker must not close the
            // tool.
            if (assets.length) visit.closePicker(false);
            tool.pick?.(assets);
          }}
          onClose={() => visit.closePicker(!!tool.needsInput)}
        />
      )}
      <Progress exporting={exporting} exportTitle={exportTitle} showProgress={showProgress} />
    </Screen>
  );
});

type ProgressProps = Pick<ToolFrameProps, 'exportTitle' | 'showProgress'> & {
  exporting: ToolExport;
};

const Progress = observer(({ exporting, exportTitle, showProgress }: ProgressProps) => (
  <ExportProgressModal
    visible={exporting.isRunning}
    progress={exporting.progress}
    title={exportTitle}
    showProgress={showProgress}
  />
));

interface ToolPanelProps {
  /** Shows a spinner until the controls are ready. */
  showsSpinner?: boolean;
  /** Reserved height, so that the preview does not move when the controls appear. */
  height?: number;
  isReady: boolean;
  children?: ReactNode;
}

/** The white area with a tool's controls at the bottom of the screen. */
export function ToolPanel({ height, isReady, showsSpinner, children }: ToolPanelProps) {
  const insets = useSafeAreaInsetsStyle(['bottom']);
  return (
    <View style={[styles.panel, !!children && styles.filled, insets]}>
      <View style={[{ minHeight: height }, !isReady && styles.empty]}>
        {isReady ? children : showsSpinner && <ActivityIndicator color={colors.tint} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  empty: { justifyContent: 'center' },
  waitingText: { marginTop: spacing.$12, color: colors.textDim },
  panel: { marginTop: spacing.$12 },
  filled: { backgroundColor: colors.white },
});
