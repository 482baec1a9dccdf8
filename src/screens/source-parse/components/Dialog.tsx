/*
 * Splits its props between a modal and the confirmation card inside it: visibility and backdrop
 * handling go to the modal, everything else to the card. The window's width decides the card's
 * width and scale.
 */
import { useWindowDimensions } from 'react-native';
import { Modal, type ModalProps } from '@/components';
import { ConfirmCard, type ConfirmCardProps, getModalLayout } from '@/components/overlays';

interface Props
  extends Pick<ModalProps, 'isVisible' | 'onBackdropPress' | 'onModalHide'>,
    Omit<ConfirmCardProps, 'width' | 'scale'> {}

/** A dialog that a store shows and hides. */
export function Dialog({ isVisible, onBackdropPress, onModalHide, ...card }: Props) {
  const { width, scale } = getModalLayout(useWindowDimensions().width);
  return (
    <Modal {...{ isVisible, onBackdropPress, onModalHide }}>
      <ConfirmCard {...card} width={width} scale={scale} />
    </Modal>
  );
}
