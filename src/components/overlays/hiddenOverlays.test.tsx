/*
 * Tests how overlays follow navigation, the back key and changes of the account. Each test starts
 * with the whole app rendered and the sheet of the first screen open. Steps go through `run`,
 * which lets animations finish, and results are read from the visibility of texts and of the
 * sheet's input.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { BackHandler, Text, TextInput } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { goBack, navigateUnchecked, navigationRef } from '@/services/navigation';
import { drawOverlaysWith, showConfirmModal } from '@/services/overlays';
import { Session } from '@/services/user/session';
import { wait } from '@/services/waiting';
import {
  kitOverlays,
  Modal,
  ModalfyRoot,
  OverlayRoot,
  showOverlayModal,
  showRewardModal,
  showRichDialogModal,
} from '..';

// `showConfirmModal` comes from the services here, so it needs an implementation before a test
// calls it.
drawOverlaysWith(kitOverlays);

const Stack = createNativeStackNavigator();
/**
 * Set by `First` on each render, so that a test can open its sheet while another screen is in
 * front.
 */
let openSheet: () => void;
function First() {
  const [isVisible, setVisible] = useState(true);
  openSheet = () => setVisible(true);
  return (
    <Modal isVisible={isVisible} model="sheet" onBackdropPress={() => setVisible(false)}>
      <TextInput aria-label="field" />
    </Modal>
  );
}
const Second = () => <Text>second</Text>;
/**
 * With initial metrics, the provider renders its children at once instead of waiting for a native
 * measurement.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <OverlayRoot>
      <ModalfyRoot>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="first" component={First} />
            <Stack.Screen name="second" component={Second} />
            <Stack.Screen name="third" component={Second} />
          </Stack.Navigator>
        </NavigationContainer>
      </ModalfyRoot>
    </OverlayRoot>
  </SafeAreaProvider>
);

/**
 * Stands for a screen's own back handling, and is reached only if no overlay took the key. Its
 * count is not reset between the two checks of the first test, so "once" in the second one means
 * no further call.
 */
const goBackOnScreen = vi.fn(() => true);
/**
 * The wait exceeds the 275 ms that a `Modal` animates by default. `action` is not awaited, so
 * whatever it starts has to finish within the wait.
 */
const run = (action: () => unknown) =>
  act(async () => {
    action();
    await wait(400);
  });
const pressBack = () => run(() => fireEvent.keyUp(window, { key: 'Escape' }));
/**
 * The computed `visibility` is inherited, so an element also counts as hidden when an ancestor
 * hides it.
 */
const isVisible = (element: HTMLElement) => getComputedStyle(element).visibility !== 'hidden';
/**
 * Returns the texts that are visible, in the order of the arguments. Missing ones are left out
 * like hidden ones, and the order says nothing about which is on top.
 */
const visible = (...texts: string[]) =>
  texts.filter((text) => screen.queryAllByText(text).some(isVisible));
const field = () => screen.getByLabelText<HTMLInputElement>('field');

beforeEach(async () => {
  BackHandler.addEventListener('hardwareBackPress', goBackOnScreen);
  await run(() => render(<App />));
});
afterEach(cleanup);

// A hidden overlay must not take the back key: on the second screen it reaches the screen's
// handler, while back on the first one the dialog takes it again.
it('hides the overlays of a covered screen, and keeps what was entered in them', async () => {
  fireEvent.change(field(), { target: { value: 'draft' } });
  await run(() => showConfirmModal({ title: 'sure?' }));
  await run(() => navigateUnchecked('second'));
  expect([isVisible(field()), ...visible('sure?')]).toEqual([false]);
  await pressBack();
  expect(goBackOnScreen).toHaveBeenCalledOnce();
  await run(goBack);
  expect([isVisible(field()), field().value, ...visible('sure?')]).toEqual([
    true,
    'draft',
    'sure?',
  ]);
  await pressBack();
  expect(goBackOnScreen).toHaveBeenCalledOnce();
});

// The first key press closes the sheet that is open from the start, so that it can be opened anew
// from the second screen.
it('shows an overlay of a covered screen that the front one opens', async () => {
  await pressBack();
  await run(() => navigateUnchecked('second'));
  await run(() => openSheet());
  expect(isVisible(field())).toBe(true);
  await run(goBack);
  expect(isVisible(field())).toBe(true);
});

it('closes the questions of a screen with it, but not what the server or the account says', async () => {
  await pressBack();
  await run(() => navigateUnchecked('second'));
  await run(() => openSheet());
  await run(() => showOverlayModal(() => <Text>rename</Text>));
  await run(() => showConfirmModal({ title: 'sure?' }));
  await run(() => showConfirmModal({ title: 'account', outlivesScreen: true }));
  await run(() => showRichDialogModal({ title: 'news', buttons: [{ text: 'ok' }] }));
  const texts = ['rename', 'sure?', 'account', 'news'];
  expect(visible(...texts)).toEqual(texts);
  // Both steps share one `run`, so the second screen is replaced by the third without a pause for
  // the animations.
  await run(() => {
    goBack();
    navigateUnchecked('third');
  });
  // `field()` throws if the input is missing, so the sheet is still mounted here and merely
  // hidden.
  expect([isVisible(field()), ...visible(...texts)]).toEqual([false, 'account', 'news']);
  await run(() => navigateUnchecked('second'));
  expect(visible(...texts)).toEqual([]);
});

it('shows rewards above every screen, and a dialog above the one that opens with it', async () => {
  await run(() => showRewardModal({ award: 5, award_source: 'sign-in' }));
  // The dialog opens 100 ms before the screen changes, and the wait of 400 covers both.
  await run(() => {
    showConfirmModal({ title: 'welcome' });
    setTimeout(() => navigateUnchecked('second'), 100);
  });
  expect(visible('来源：sign-in', 'welcome')).toEqual(['来源：sign-in', 'welcome']);
  await run(goBack);
  expect(visible('来源：sign-in', 'welcome')).toEqual(['来源：sign-in', 'welcome']);
});

it("closes an account's overlays when another user logs in", async () => {
  await run(() => showConfirmModal({ title: "the guest's", outlivesScreen: true }));
  expect(visible("the guest's")).toHaveLength(1);
  // A `Layer` notes on creation whether a user is logged in. The app is therefore rendered again
  // after the login, so that its sheet is opened by a user and not by a guest.
  cleanup();
  Session.shared().setUserInfo({ user_code: '1' });
  await run(() => render(<App />));
  await run(() => showConfirmModal({ title: 'delete?' }));
  await run(() => navigateUnchecked('second'));
  await run(Session.shared().expire);
  await run(() => Session.shared().setUserInfo({ user_code: '2' }));
  // Returns to the screen of the overlays; otherwise a missing "delete?" could just mean that it
  // is hidden.
  await run(goBack);
  expect(screen.queryByLabelText('field')).toBeNull();
  expect(visible("the guest's", 'delete?')).toEqual(["the guest's"]);
});
