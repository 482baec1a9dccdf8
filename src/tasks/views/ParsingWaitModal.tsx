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
  /** From 0 to 1; with it, a bar stands under the title. */
  progress?: number;
  /** Without its two buttons the user cannot leave it. */
  hideSecondaryActions?: boolean;
  /** While there is no task yet that could be found in the records. */
  disableSecondaryActions?: boolean;
  /** Both buttons call it; the caller hides the dialog. */
  onLater?(isForRecords: boolean): void;
  /** Follows `onLater` when the dialog has gone. */
  onNavigateRecords?(): void;
}

/** Shows while a screen waits for a task on the server. */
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
