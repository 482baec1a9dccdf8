import { act, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import type { ScreenProps } from '@/services/routes';
import { UserStore } from '@/services/user';
import { CreditsCenterScreen } from './CreditsCenterScreen';

vi.mock('@/services/request/send', () => ({
  async send() {
    const title = `tasks of ${UserStore.shared().userInfo?.user_code ?? 'a guest'}`;
    return { code: 200, data: { daily_task_info: { list: [{ title }] } } };
  },
}));

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

it('shows the tasks of whoever logs in while it is open', async () => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <CreditsCenterScreen {...({ route: {} } as ScreenProps<'CreditsCenter'>)} />
    </SafeAreaProvider>,
  );
  expect(await screen.findByText('tasks of a guest')).toBeTruthy();
  act(() => UserStore.shared().setUserInfo({ user_code: '7' }));
  expect(await screen.findByText('tasks of 7')).toBeTruthy();
});
