import type { ReactNode } from 'react';
import { reloadObservedConfigs } from '@/services/CachedConfig';
import { showToast } from '@/services/overlays';
import { ErrorBoundary } from '../ErrorBoundary';

interface Props {
  children: ReactNode;
  /** Takes away what would cover the app. */
  onError(): void;
}

/** Overlays lie above every screen's boundary: without one of their own, a fault would blank the app. */
export function OverlayBoundary({ children, onError }: Props) {
  function close() {
    onError();
    showToast('内容显示出错，请重试', { type: 'error' });
    void reloadObservedConfigs();
  }
  return <ErrorBoundary onError={close}>{children}</ErrorBoundary>;
}
