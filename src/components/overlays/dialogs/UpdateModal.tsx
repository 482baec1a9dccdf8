/*
 * Shows an update offer with a picture, scrollable text and a confirm button. `showUpdateModal`
 * passes its options through `openModal`, and the component reads them from `modal.params`. The
 * result of `onConfirm` decides whether the dialog closes or stays open with a close button.
 */
import { useState } from 'react';
import { Dimensions, Image, ScrollView, StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/views';
import type { Close, UpdateModalOptions } from '@/services/overlays';
import { colors, gradients, radius } from '@/theme';
import { IMG_MINE_UPDATE_TITLE } from '@/theme/pictures';
import { Button } from '../../buttons/Button';
import { CloseCircle } from '../../buttons/CloseCircle';
import { RichText } from '../../richText/RichText';
import { Text } from '../../Text';
import { getDialogContentWidth } from '../modal/dialogSize';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';

const BACKGROUND = { colors: gradients.dialog, locations: [0, 0.41, 1] };

/** Offers an app update. */
export function UpdateModal({ modal }: { modal: OpenModal<'UpdateModal'> }) {
  // `hideCloseButton` only holds until a confirmation fails. `hasFailed` is not reset, so the
  // close button then remains during further attempts.
  const { title, description, confirmButtonText, hideCloseButton, onConfirm } = modal.params;
  // If the update cannot be started, the user must be able to close the dialog.
  const [hasFailed, setFailed] = useState(false);

  // Waits for `onConfirm`, which may be asynchronous. Only a result of exactly `true` closes the
  // dialog; `false`, undefined or a missing `onConfirm` counts as a failure and leaves it open.
  async function confirm() {
    if ((await onConfirm?.()) === true) modal.closeModal();
    else setFailed(true);
  }

  return (
    <Gradient {...BACKGROUND} style={styles.card}>
      {(!hideCloseButton || hasFailed) && (
        <CloseCircle style={styles.close} onPress={modal.closeModal} />
      )}
      <Image source={IMG_MINE_UPDATE_TITLE} resizeMode="contain" style={styles.picture} />
      <View style={styles.column}>
        <View style={styles.texts}>
          {!!title && <Text text={title} size="20" weight="500" style={styles.title} />}
          {!!description && (
            <ScrollView
              bounces={false}
              showsVerticalScrollIndicator={false}
              style={styles.description}
            >
              <RichText text={description} textStyle={styles.descriptionText} />
            </ScrollView>
          )}
        </View>
        <Button
          type="primary"
          text={confirmButtonText ?? '立即更新'}
          textProps={{ size: '16', weight: '500', style: { color: colors.white } }}
          style={styles.button}
          onPress={confirm}
        />
      </View>
    </Gradient>
  );
}

export const showUpdateModal = (options: UpdateModalOptions): Close =>
  openModal('UpdateModal', options);

/**
 * The description is between 80 and 200 high and scrolls beyond that. At a line height of 24,
 * about eight lines are visible at once (8 * 24 = 192).
 */
const styles = StyleSheet.create({
  card: {
    width: getDialogContentWidth(Dimensions.get('window').width),
    alignItems: 'center',
    overflow: 'hidden',
    paddingTop: 16,
    paddingHorizontal: 20,
    paddingBottom: 32,
    borderRadius: 16,
  },
  close: { top: 8, right: 8 },
  picture: { width: 277, height: 114 },
  column: { alignSelf: 'stretch', gap: 24 },
  texts: { gap: 6 },
  title: { color: colors.textStrong, textAlign: 'center' },
  description: { minHeight: 80, maxHeight: 200 },
  descriptionText: {
    color: colors.palette.neutral600,
    fontSize: 13,
    fontWeight: '500',
    lineHeight: 24,
  },
  button: { height: 48, borderRadius: radius.$12 },
});
