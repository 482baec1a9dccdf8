/*
 * Calls `cover` while a modal is visible, with a callback that asks the modal's owner to close it.
 */
import { useEffect, useRef } from 'react';
import type { ModalProps } from 'react-native';
import { Modal as Base } from 'react-native-web';
import { cover } from './back.web';

export function Modal({ onRequestClose, ...props }: ModalProps) {
  const close = useRef(onRequestClose);
  // Thanks to the ref, a new handler does not run the effect again.
  close.current = onRequestClose;
  const visible = props.visible !== false;
  useEffect(() => (visible ? cover(() => close.current?.({} as never)) : undefined), [visible]);
  return <Base {...props} />;
}
