/*
 * Shows how far an export has come, in a card with an animation, a title with the percentage, a
 * description and a bottom row. It keeps no state: the parent passes each new progress value and
 * decides through `visible` when the dialog opens and closes. The bottom row is either a cancel
 * button or a dimmed text of the same shape.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Modal, Text } from '@/components';
import { Lottie } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';

export interface ExportProgressModalProps {
  visible: boolean;
  /** Percent, from 0 to 100. */
  progress?: number;
  /**
   * Give it without trailing dots, which are added before the percentage: at 42.5 the default
   * reads "处理中...42.50%".
   */
  title?: string;
  description?: string;
  /** Together with `onCancel`, shows a cancel button. */
  allowCancel?: boolean;
  cancelButtonText?: string;
  /**
   * Runs when the button is pressed. Nothing closes here by itself, so the handler has to lead to
   * `visible` becoming false.
   */
  onCancel?(): void;
  lottieSource?: object;
  /**
   * When false, the title still ends in dots, but without a number.
   */
  showProgress?: boolean;
  /** Shown instead of the cancel button. */
  waitingText?: string;
}

/** Full-screen progress dialog of an export. The user can only close it by cancelling. */
export function ExportProgressModal({
  visible,
  progress = 0,
  title = '处理中',
  description = '请不要退出界面\n请耐心等待...',
  allowCancel = false,
  cancelButtonText = '取消处理',
  onCancel,
  lottieSource = JSON_PARSING_LOADING,
  showProgress = true,
  waitingText = '处理中...',
}: ExportProgressModalProps) {
  return (
    <Modal isVisible={visible} keyboardSticky={false}>
      <View style={styles.card}>
        <Lottie source={lottieSource} style={styles.animation} />
        <Text
          text={`${title}...${showProgress ? `${progress.toFixed(2)}%` : ''}`}
          size="16"
          weight="600"
          style={styles.title}
        />
        <Text text={description} size="13" style={styles.description} />
        {allowCancel && onCancel ? (
          <Button
            type="secondary"
            text={cancelButtonText}
            style={styles.button}
            onPress={onCancel}
          />
        ) : (
          <View style={[styles.button, styles.waiting]}>
            <Text text={waitingText} size="15" style={styles.waitingText} />
          </View>
        )}
      </View>
    </Modal>
  );
}

/**
 * Digits of equal width keep the centred title from shifting as the number changes. The waiting
 * text takes `button` first and `waiting` on top, so the card keeps its height whichever of the
 * two is shown.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    padding: spacing.$20,
    backgroundColor: colors.white,
    borderRadius: radius.$16,
  },
  animation: { width: 277, maxWidth: '100%', aspectRatio: 277 / 114 },
  title: {
    marginTop: spacing.$12,
    color: colors.text,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  description: { marginTop: spacing.$8, color: colors.textDim, textAlign: 'center' },
  button: { alignSelf: 'stretch', height: 44, marginTop: spacing.$20, borderRadius: 22 },
  waiting: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.border,
    opacity: 0.6,
  },
  waitingText: { color: colors.textDim },
});
