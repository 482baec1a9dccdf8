import { Keyboard, useWindowDimensions } from 'react-native';
import { hapticWarning } from '@/services/haptics';
import type { Close, ConfirmModalOptions } from '@/services/overlays';
import { getModalLayout } from '../modal/dialogSize';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { ConfirmCard } from './ConfirmCard';

/** Asks or tells something; ends only through its own buttons. */
export function ConfirmModal({ modal }: { modal: OpenModal<'ConfirmModal'> }) {
  const { width, scale } = getModalLayout(useWindowDimensions().width);
  return (
    <ConfirmCard {...modal.params} width={width} scale={scale} closeAction={modal.closeModal} />
  );
}

export function showConfirmModal(options: ConfirmModalOptions = {}): Close {
  hapticWarning();
  Keyboard.dismiss();
  return openModal('ConfirmModal', options);
}
