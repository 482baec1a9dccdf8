import type { ReactNode } from 'react';
import { showToast } from '@/services/overlays';
import { reloadObservedValues } from '@/services/RemoteValue';
import { ErrorBoundary } from '../ErrorBoundary';

interface Props {
  children: ReactNode;
  /** Must close the overlay. */
  onError(): void;
}

/**
 * Closes an overlay that throws while rendering. The screens' error boundaries do not cover
 * overlays, so the whole app would go blank.
 */
export function OverlayBoundary({ children, onError }: Props) {
  function close() {
    onError();
    showToast('内容显示出错，请重试', { type: 'error' });
    void reloadObservedValues();
  }
  return <ErrorBoundary onError={close}>{children}</ErrorBoundary>;
}
