import { StyleSheet } from 'react-native';
import { Button, DialogCard, Modal, ProgressBar, Text } from '@/components';
import { Lottie } from '@/platform/views';
import { colors, timing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';
import { dialogStyles } from './dialogStyles';

export interface ParsingWaitModalProps {
  visible: boolean;
  title: string;
  description: string;
  /** From 0 to 1; shows a progress bar below the title. */
  progress?: number;
  /** Hides both buttons, so that the user cannot close the dialog. */
  hideSecondaryActions?: boolean;
  /** Disables both buttons: the task has not been created yet, so the records do not have it. */
  disableSecondaryActions?: boolean;
  /** Called by both buttons; the caller has to hide the dialog. */
  onLater?(isForRecords: boolean): void;
  /** Called after `onLater`, once the dialog has closed. */
  onNavigateRecords?(): void;
}

/** Dialog that is shown while a screen waits for a task on the server. */
export function ParsingWaitModal(props: ParsingWaitModalProps) {
  function openRecords() {
    props.onLater?.(true);
    setTimeout(() => props.onNavigateRecords?.(), timing.quick);
  }

  return (
    <Modal isVisible={props.visible}>
      <DialogCard>
        <Lottie source={JSON_PARSING_LOADING} style={dialogStyles.banner} />
        <Text text={props.title} size="20" weight="500" style={dialogStyles.title} />
        {props.progress !== undefined && (
          <ProgressBar progress={props.progress} height={6} style={styles.bar} />
        )}
        <Text text={props.description} size="13" style={styles.description} />
        {!props.hideSecondaryActions && (
          <>
            <Button
              type="secondary"
              text="稍后查看"
              textProps={{ weight: '500' }}
              style={dialogStyles.button}
              disabled={props.disableSecondaryActions}
              onPress={() => props.onLater?.(false)}
            />
            <Button
              type="text"
              text="去历史记录查看"
              textProps={{ size: '14' }}
              rightIconProps={{ icon: 'arrow_blue', size: 12 }}
              style={dialogStyles.link}
              disabled={props.disableSecondaryActions}
              onPress={openRecords}
            />
          </>
        )}
      </DialogCard>
    </Modal>
  );
}

const styles = StyleSheet.create({
  bar: { alignSelf: 'stretch' },
  // Room for a line of 24 characters.
  description: { marginHorizontal: -8, textAlign: 'center', lineHeight: 20, color: colors.textDim },
});
