/*
 * Draws a save button whose label, colours and progress bar follow the status of a download. The
 * status from the props goes through `useShownStatus`, which turns "completed" back into "default"
 * after a while; everything visible uses that shown status. Presses give haptic feedback, then
 * either reach `onPress` or, while a download is busy, only show a hint.
 */
import { useEffect, useState } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/components';
import { Gradient } from '@/platform/views';
import { hapticLight } from '@/services/haptics';
import { showToast } from '@/services/overlays';
import { colors, gradients, spacing } from '@/theme';
import {
  type DownloadButtonStatus,
  type DownloadLabel,
  downloadLabel,
  percentOf,
} from './downloadStatus';

const COMPLETED_MS = 2000;

export interface DownloadButtonProps extends Partial<DownloadLabel> {
  style?: StyleProp<ViewStyle>;
  radius?: number;
  onPress?(event: GestureResponderEvent): void;
}

/** Shows "completed" only for a moment, because the item can be saved again. */
function useShownStatus(status: DownloadButtonStatus): DownloadButtonStatus {
  // Local copy of the status, needed because the prop may stay "completed" long after the button
  // should offer saving again.
  const [shown, setShown] = useState(status);
  useEffect(() => {
    setShown(status);
    if (status !== 'completed') return;
    // Example: "completed" arrives, the label changes, and 2000 ms later `shown` is "default"
    // though `status` is still "completed". As `status` didn't change, the effect doesn't run
    // again.
    const timer = setTimeout(() => setShown('default'), COMPLETED_MS);
    // If a new download starts within that time, the old timer must not reset its display.
    return () => clearTimeout(timer);
  }, [status]);
  return shown;
}

const isBusy = (status: DownloadButtonStatus) =>
  status === 'downloading' || status === 'processing';

/** Save button that shows the download's progress. */
export function DownloadButton({
  style,
  radius,
  status = 'default',
  progress = 0,
  to = '相册',
  targetLabelSuffix,
  onPress,
}: DownloadButtonProps) {
  const shown = useShownStatus(status);
  const press = (event: GestureResponderEvent) => {
    hapticLight();
    // `shown` trails `status` by one render, because an effect updates it. Checking both keeps a
    // press in between from starting a second download.
    if (isBusy(status) || isBusy(shown)) showToast('任务进度可以在【下载管理】中查看');
    else onPress?.(event);
  };
  return (
    <Pressable
      accessibilityRole="button"
      onPress={press}
      style={({ pressed }) => [
        styles.button,
        radius !== undefined && { borderRadius: radius },
        shown === 'completed' && styles.completed,
        isBusy(shown) && styles.busy,
        style,
        pressed && styles.pressed,
      ]}
    >
      {shown === 'default' && (
        <Gradient angle={90} colors={gradients.primary} style={StyleSheet.absoluteFill} />
      )}
      {isBusy(shown) && <View style={[styles.bar, { width: `${percentOf(progress)}%` }]} />}
      <Text
        text={downloadLabel({ status: shown, progress, to, targetLabelSuffix })}
        size="16"
        weight="700"
        numberOfLines={1}
        style={shown === 'completed' ? styles.completedLabel : styles.label}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { height: 43, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  busy: { backgroundColor: '#3D8AFF78' },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: colors.tint },
  completed: { borderWidth: 1, borderColor: colors.tint, backgroundColor: colors.white },
  pressed: { opacity: 0.8 },
  label: { paddingHorizontal: spacing.$4, color: colors.white },
  completedLabel: { color: colors.tint },
});
