/*
 * Puts a `ConfirmCard` into a `Modal` whose visibility the parent holds. Three props steer the
 * modal, and the rest go to the card.
 */
import { useWindowDimensions } from 'react-native';
import { getModalLayout } from '../modal/dialogSize';
import { Modal, type ModalProps } from '../modal/Modal';
import { ConfirmCard, type ConfirmCardProps } from './ConfirmCard';

interface Props
  extends Pick<ModalProps, 'isVisible' | 'onBackdropPress' | 'onModalHide'>,
    Omit<ConfirmCardProps, 'width' | 'scale'> {}

/** A confirmation dialog controlled by `isVisible`. */
export function Dialog({ isVisible, onBackdropPress, onModalHide, ...card }: Props) {
  // `closeAction` also serves as `onError`, so a card that fails to render asks the parent to
  // close it.
  const { width, scale } = getModalLayout(useWindowDimensions().width);
  return (
    <Modal
      isVisible={isVisible}
      onBackdropPress={onBackdropPress}
      onModalHide={onModalHide}
      onError={card.closeAction}
    >
      <ConfirmCard {...card} width={width} scale={scale} />
    </Modal>
  );
}
