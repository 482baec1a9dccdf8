/*
 * Renders lazily loaded screens in a DOM and checks what the user gets when loading or rendering
 * fails. `Sign` stands for a route that is not a tab, so a failed load leads to a toast and
 * `goBack`.
 */
import { cleanup, configure, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { goBack } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { RemoteValue } from '@/services/RemoteValue';
import { lazyScreens } from './lazyScreens';

// Keeps the other real exports, because `lazyScreens` also needs `isTabBarScreen`.
vi.mock('@/services/navigation', async (original) => ({
  ...(await original<object>()),
  goBack: vi.fn(),
}));
configure({ asyncUtilTimeout: 20_000 });
// Clearing the call counts matters, since two tests expect exactly one call of the shared `goBack`
// mock.
afterEach(() => {
  cleanup();
  vi.clearAllMocks();
});

function Broken(): never {
  throw new Error('broken');
}

/**
 * Supplies the insets that a provider would otherwise measure, and silences React's report of
 * errors that a boundary has caught.
 */
const open = (Route: ComponentType) =>
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Route />
    </SafeAreaInsetsContext>,
    { onCaughtError: () => {} },
  );

it('shows an error if a screen cannot be loaded, and retries the next time', async () => {
  const showToast = vi.fn();
  drawOverlaysWith({ showToast });
  const load = vi.fn(async () => ({ SignScreen: () => '签到' }));
  load.mockRejectedValueOnce(new Error('offline'));
  const { Sign } = lazyScreens({ Sign: load });
  open(Sign);
  await waitFor(() => expect(goBack).toHaveBeenCalledOnce());
  expect(showToast).toHaveBeenCalledOnce();
  // The rejected import left the module entry without a screen, so a new mount calls `load` again.
  open(Sign);
  await screen.findByText('签到');
});

it('reloads the configuration if rendering the cached one fails', async () => {
  // The number 5 has no `map`, so the first rendering throws. The fetched list then replaces it.
  const cache = { value: { list: 5 as unknown }, read: () => cache.value, write: vi.fn() };
  const config = new RemoteValue({ cache, fetch: async () => ({ list: ['签到'] as unknown }) });
  const SignScreen = observer(() => (config.value!.list as string[]).map((text) => text));
  open(lazyScreens({ Sign: async () => ({ SignScreen }) }).Sign);
  await screen.findByText('签到');
});

it('keeps the back button if a screen fails to render', async () => {
  open(lazyScreens({ Sign: async () => ({ SignScreen: Broken }) }).Sign);
  await screen.findByText('页面出错了');
  fireEvent.click(screen.getByRole('button', { name: '返回' }));
  expect(goBack).toHaveBeenCalledOnce();
});
