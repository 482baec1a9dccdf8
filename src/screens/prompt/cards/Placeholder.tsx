import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { LoadFailed, Spinner } from '@/components';
import { UserStore } from '@/services/user';
import { PromptStore } from '../store/PromptStore';

interface Props {
  /** What is true only when the server has answered. */
  children: ReactNode;
  onRetry(): void;
}

/** Stands where there are no cards, so that words that could not be loaded do not read as none. */
export const Placeholder = observer(({ children, onRetry }: Props) => {
  const { isLoading, hasFailed } = PromptStore.shared();
  if (isLoading) return <Spinner />;
  return hasFailed && UserStore.shared().isLogin ? <LoadFailed onRetry={onRetry} /> : children;
});
