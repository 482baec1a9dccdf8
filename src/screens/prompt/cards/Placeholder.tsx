import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { LoadFailed, Spinner } from '@/components';
import { UserStore } from '@/services/user';
import { PromptStore } from '../store/PromptStore';

interface Props {
  /** Shown if the server has returned no words. */
  children: ReactNode;
  onRetry(): void;
}

/** Shown instead of the cards. Distinguishes an empty list from loading and from a failure. */
export const Placeholder = observer(({ children, onRetry }: Props) => {
  const { isLoading, hasFailed } = PromptStore.shared();
  if (isLoading) return <Spinner />;
  return hasFailed && UserStore.shared().isLogin ? <LoadFailed onRetry={onRetry} /> : children;
});
