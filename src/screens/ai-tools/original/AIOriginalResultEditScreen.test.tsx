/*
 * Mounts the edit screen in a navigation stack and checks that typing done after a save is still
 * there when the app ends without the screen being closed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import type { ScreenProps } from '@/services/routes';
import { AIOriginalResultEditScreen } from './AIOriginalResultEditScreen';

// Lets the test run out any delay before the typed text is stored without really waiting for it.
vi.useFakeTimers();
afterEach(cleanup);

const Stack = createNativeStackNavigator();
const input = () => screen.getByPlaceholderText('在此修改原创文案') as HTMLTextAreaElement;

function open(initialText: string) {
  const props = { route: { params: { initialText } } } as ScreenProps<'AIOriginalResultEdit'>;
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Edit">{() => <AIOriginalResultEditScreen {...props} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

it('restores what was typed after saving if the phone ends the app', async () => {
  open('改写后');
  fireEvent.change(input(), { target: { value: '改过' } });
  fireEvent.click(screen.getByText('保存'));
  fireEvent.change(input(), { target: { value: '改过，又写了一段' } });
  await vi.advanceTimersByTimeAsync(1000);
  // Removing the nodes by hand does not unmount the React tree, so the effect cleanup that drops
  // the kept text has not run when the screen opens again.
  document.body.replaceChildren();
  open('改过');
  expect(input().value).toBe('改过，又写了一段');
});
