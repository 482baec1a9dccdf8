/*
 * Shows a confirmation card as a named modal. The options passed to `showConfirmModal` go through
 * `openModal` and come back as `modal.params`, which the component spreads onto the card.
 */
import { Keyboard, useWindowDimensions } from 'react-native';
import { hapticWarning } from '@/services/haptics';
import type { Close, ConfirmModalOptions } from '@/services/overlays';
import { getModalLayout } from '../modal/dialogSize';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { ConfirmCard } from './ConfirmCard';

/** A confirmation or message that only its own buttons can close. */
export function ConfirmModal({ modal }: { modal: OpenModal<'ConfirmModal'> }) {
  // Both values are passed after the spread, so no option can replace them.
  const { width, scale } = getModalLayout(useWindowDimensions().width);
  return (
    <ConfirmCard {...modal.params} width={width} scale={scale} closeAction={modal.closeModal} />
  );
}

export function showConfirmModal(options: ConfirmModalOptions = {}): Close {
  hapticWarning();
  Keyboard.dismiss();
  return openModal('ConfirmModal', options, options.onClose);
}
