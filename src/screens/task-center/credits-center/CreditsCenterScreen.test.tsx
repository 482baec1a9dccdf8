/*
 * Mounts the real screen over a fake network to follow it from a failed load through a retry to a
 * change of user.
 */
import { act, cleanup, configure, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import type { ScreenProps } from '@/services/routes';
import { UserStore } from '@/services/user';
import { CreditsCenterScreen } from './CreditsCenterScreen';

// Gives the findBy queries up to 20 seconds instead of the library's default of one.
configure({ asyncUtilTimeout: 20_000 });
afterEach(cleanup);

/**
 * vi.mock is moved above the imports, so what its factory uses has to be hoisted too.
 */
const network = vi.hoisted(() => ({ isUp: false }));
vi.mock('@/services/request/send', () => ({
  async send() {
    if (!network.isUp) throw new Error('Network request failed');
    // Puts the user into the title, so the text proves which account was current at the request.
    const title = `tasks of ${UserStore.shared().userInfo?.user_code ?? 'a guest'}`;
    return { code: 200, data: { daily_task_info: { list: [{ title }] } } };
  },
}));

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

it('can retry after a network error, and reloads the tasks after a login', async () => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <CreditsCenterScreen {...({ route: {} } as ScreenProps<'CreditsCenter'>)} />
    </SafeAreaProvider>,
  );
  const retry = await screen.findByText('重新加载');
  network.isUp = true;
  fireEvent.click(retry);
  expect(await screen.findByText('tasks of a guest')).toBeTruthy();
  expect(screen.queryByText('重新加载')).toBeNull();
  // No tap here: the changed user_code alone has to trigger the reload.
  act(() => UserStore.shared().setUserInfo({ user_code: '7' }));
  expect(await screen.findByText('tasks of 7')).toBeTruthy();
});
