/*
 * Exercises toasts, loading, sheets and named dialogs through the same functions that callers use,
 * rendered together under one root. Fake timers stand in for animations and timeouts, so many
 * checks sit one millisecond before and exactly at a deadline. Each test starts with a fresh
 * render and a back handler of the screen beneath; overlays outlive a render, so their closers are
 * collected in `closeAll` and run afterwards.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { BackHandler, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  drawOverlaysWith,
  hideLoading,
  showConfirmModal,
  showLoading,
  showToast,
  whileLoading,
} from '@/services/overlays';
import { wait } from '@/services/waiting';
import {
  closeModal,
  computeLoadingAutoHideMs,
  Dialog,
  getDialogContentWidth,
  kitOverlays,
  Modal,
  ModalfyRoot,
  type ModalProps,
  OverlayRoot,
  showOverlayModal,
  showRewardModal,
} from '..';
import { Manager } from './loading/Manager';

drawOverlaysWith(kitOverlays);

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
/**
 * The async variant also lets promise callbacks run between timers, which dialogs waiting on
 * promises need.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * Returns the given texts that are on screen, in the order of the arguments and not of the layout.
 */
const seen = (...texts: string[]) => texts.filter((text) => screen.queryByText(text));
const press = (text: string) => act(async () => void fireEvent.click(screen.getByText(text)));
const pressBack = () => act(async () => void fireEvent.keyUp(window, { key: 'Escape' }));

/**
 * Stands for the screen below the overlays. A call to it means that no overlay took the back key.
 */
const goBackOnScreen = vi.fn(() => true);
const closeAll: (() => void)[] = [];

/** Opens an overlay, waits for its animation, and closes it after the test. */
async function opened(open: () => () => void): Promise<() => void> {
  const close = await act(async () => open());
  closeAll.push(close);
  // Longer than both entrances: 250 ms for a named dialog, and 50 + 275 = 325 ms for a sheet.
  await pass(400);
  return close;
}
const openSheet = (props: Partial<ModalProps> = {}) =>
  opened(() =>
    showOverlayModal(() => (
      <Modal isVisible model="sheet" {...props}>
        <Text>sheet</Text>
      </Modal>
    )),
  );

beforeEach(() => {
  vi.useFakeTimers();
  // Registered before the overlays are rendered, because handlers added later are asked first.
  const screenBack = BackHandler.addEventListener('hardwareBackPress', goBackOnScreen);
  closeAll.push(() => screenBack.remove());
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <OverlayRoot>
        <ModalfyRoot />
      </OverlayRoot>
    </SafeAreaProvider>,
  );
});
afterEach(async () => {
  // `splice(0)` empties the list while handing over its closers, so none carries over to the next
  // test. The exits then need fake time to finish, so real timers come back last.
  for (const close of closeAll.splice(0)) await act(async () => close());
  await pass(1000);
  cleanup();
  vi.clearAllMocks();
  vi.useRealTimers();
});

it('shows one toast at a time, for two seconds each', async () => {
  act(() => showToast('first'));
  await pass(500);
  act(() => showToast('second', { type: 'success' }));
  expect(seen('first', 'second')).toEqual(['second']);
  // The second toast must get its own two seconds: a timer left from the first one would end it
  // after 1500 ms.
  await pass(1999);
  expect(seen('second')).toEqual(['second']);
  await pass(200);
  expect(seen('second')).toEqual([]);
});

describe('loading', () => {
  const isLoading = () => Manager.shared().visible;

  it('stays until every caller has hidden it', async () => {
    act(() => showLoading({ text: 'saving' }));
    act(() => showLoading({ text: 'sending' }));
    act(hideLoading);
    expect([isLoading(), ...seen('saving', 'sending')]).toEqual([true, 'saving']);
    act(hideLoading);
    // One hide too many must not count below zero, or the next `showLoading` would only bring the
    // count back to zero and show nothing.
    act(hideLoading);
    act(() => showLoading({ text: 'loading' }));
    expect([isLoading(), ...seen('saving', 'loading')]).toEqual([true, 'loading']);
    act(hideLoading);
    expect(isLoading()).toBe(false);
  });

  it('closes by itself if a caller forgets to hide it', async () => {
    for (let shows = 0; shows < 3; shows++) act(() => showLoading());
    // Two of the three calls stay without a hide, so the indicator is expected to outlast the
    // first minute but not the second.
    act(hideLoading);
    await pass(60_000);
    expect(isLoading()).toBe(true);
    await pass(60_000);
    expect(isLoading()).toBe(false);
    act(() => showLoading({ hasNoTimeout: true }));
    await pass(600_000);
    expect(isLoading()).toBe(true);
    act(hideLoading);
    expect(isLoading()).toBe(false);
  });

  it('stays as long as work takes, unless the user closes it', async () => {
    const saving = whileLoading({ text: 'saving' }, () => wait(300_000));
    // A nested show and hide must not end the indicator of the work that is still running, nor may
    // the usual timeout of one minute.
    act(() => showLoading());
    act(hideLoading);
    await pass(299_000);
    expect(isLoading()).toBe(true);
    await pass(1000);
    await saving;
    expect(isLoading()).toBe(false);

    void whileLoading({}, () => wait(300_000));
    await pass(60_000);
    act(() => void fireEvent.click(screen.getByLabelText('关闭')));
    // The work still has minutes to go here, yet the indicator must not come back after the user
    // closed it.
    await pass(60_000);
    expect(isLoading()).toBe(false);
  });

  it('can be closed by the user after a while', async () => {
    const onClosableDismiss = vi.fn();
    act(() => showLoading({ closableAfterMs: 30_000, onClosableDismiss }));
    await pass(29_000);
    expect(screen.queryByLabelText('关闭')).toBeNull();
    await pass(1000);
    act(() => void fireEvent.click(screen.getByLabelText('关闭')));
    expect([isLoading(), onClosableDismiss.mock.calls.length]).toEqual([false, 1]);
  });

  // The expected values fit the larger of 60,000 and the closable time plus 45,000: 15,000 just
  // reaches the minimum, and 20,000 gives 65,000.
  it.each([
    [undefined, 60_000],
    [-1, 60_000],
    [15_000, 60_000],
    [20_000, 65_000],
  ])('closable after %s ms, ends by itself after %i', (closable, end) => {
    expect(computeLoadingAutoHideMs(closable)).toBe(end);
  });
});

describe('sheets and dialogs', () => {
  // The cases cover each limit: 20 - 32 is negative and becomes 0, 414 - 32 = 382 is cut to 360,
  // 0.72 * 600 = 432 starts the tablet rule, and 0.72 * 800 = 576 is cut to 520.
  it.each([
    [20, 0],
    [320, 288],
    [375, 343],
    [414, 360],
    [599, 360],
    [600, 432],
    [800, 520],
  ])('on a screen of %i a dialog is %i wide', (window, dialog) => {
    expect(getDialogContentWidth(window)).toBe(dialog);
  });

  it('calls onModalHide after the content of a sheet is unmounted', async () => {
    const told: string[] = [];
    const sheet = (isVisible: boolean) => (
      <Modal
        isVisible={isVisible}
        onModalShow={() => told.push('shown')}
        onModalHide={() => told.push(`hidden, ${seen('sheet').length} left`)}
      >
        <Text>sheet</Text>
      </Modal>
    );
    const { rerender } = render(sheet(true));
    // Hidden before the 50 ms entrance delay is over, so "shown" must not be recorded.
    await pass(30);
    rerender(sheet(false));
    await pass(275);
    // The unmount is committed at the end of the previous step, and only then is the timer for
    // `onModalHide` set; it needs a step of its own.
    await pass(1);
    expect(told).toEqual(['hidden, 0 left']);
    rerender(sheet(true));
    await pass(325);
    rerender(sheet(false));
    await pass(274);
    expect(told.slice(1)).toEqual(['shown']);
    await pass(1);
    await pass(1);
    expect(told.slice(2)).toEqual(['hidden, 0 left']);
  });

  it('only the topmost overlay receives the back key', async () => {
    const onBackdropPress = vi.fn();
    await openSheet({ onBackdropPress });
    const close = await opened(() => showConfirmModal({ title: 'sure?' }));
    // The confirmation is registered with "none": it stays open but still keeps the key from the
    // sheet below.
    await pressBack();
    expect(onBackdropPress).not.toHaveBeenCalled();
    close();
    await pass(200);
    await pressBack();
    expect(onBackdropPress).toHaveBeenCalledOnce();
    await opened(() => showRewardModal({ award: 5, award_source: 'sign-in' }));
    await pressBack();
    await pass(200);
    expect(seen('来源：sign-in')).toEqual([]);
    // The sheet stays open throughout, so a second call would mean that the key passed through the
    // reward dialog.
    expect(onBackdropPress).toHaveBeenCalledOnce();
    expect(goBackOnScreen).not.toHaveBeenCalled();
  });

  it('closes an overlay that cannot be rendered, and reports the error', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // React throws when an object is rendered as text, which makes each of these overlays fail
    // while drawing.
    const broken = { title: {} as string };
    const onBackdropPress = vi.fn();
    const onClose = vi.fn();
    const failures = [
      () => showConfirmModal(broken),
      () => showOverlayModal(() => <Text>{broken.title}</Text>),
      () =>
        showOverlayModal(() => (
          <Modal isVisible onBackdropPress={onBackdropPress}>
            <Text>{broken.title}</Text>
          </Modal>
        )),
      () => showOverlayModal(() => <Dialog isVisible {...broken} closeAction={onClose} />),
    ];
    for (const open of failures) {
      await opened(open);
      expect(seen('内容显示出错，请重试')).toHaveLength(1);
      // Lets the error toast disappear, so that the next one found belongs to the next failure.
      await pass(3000);
    }
    expect([onBackdropPress.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 1]);
    // Reaches the screen only if none of the four failed overlays is still holding the back key.
    await pressBack();
    expect(goBackOnScreen).toHaveBeenCalledOnce();
  });

  it('a closer only closes its own dialog', async () => {
    const close = await opened(() => showConfirmModal({ title: 'mine' }));
    await opened(() => showConfirmModal({ title: 'theirs' }));
    close();
    await pass(200);
    // Closing a closed dialog does nothing, although another dialog with the same name is open.
    close();
    await pass(200);
    expect(seen('mine', 'theirs')).toEqual(['theirs']);
    closeModal('ConfirmModal');
    await pass(200);
    expect(seen('theirs')).toEqual([]);
  });
});

describe('a confirmation', () => {
  it('closes before the next one opens and before onCancel is called', async () => {
    const onCancel = vi.fn();
    // Opens the second question while the first is being answered; it has to wait out the 200 ms
    // exit.
    const ask = () => void closeAll.push(showConfirmModal({ title: 'second', onCancel }));
    await opened(() => showConfirmModal({ title: 'first', onConfirm: ask }));
    await press('确定');
    await pass(199);
    expect(seen('first', 'second')).toEqual(['first']);
    await pass(1);
    expect(seen('first', 'second')).toEqual(['second']);
    await press('取消');
    await pass(199);
    expect(onCancel).not.toHaveBeenCalled();
    await pass(1);
    expect(onCancel).toHaveBeenCalledOnce();
  });

  it('waits for a promise of onConfirm, and stays open if it rejects', async () => {
    const outcomes = [Promise.reject(new Error('offline')), Promise.resolve()];
    const onConfirm = vi.fn(async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      await outcomes.shift();
    });
    // The rejected promise is not awaited until a second after the press; this handler keeps it
    // from counting as unhandled until then.
    outcomes[0]?.catch(() => {});
    await opened(() => showConfirmModal({ title: 'delete', onConfirm }));
    await press('确定');
    // While the promise is pending, neither button may have an effect, hence the single call.
    await press('取消');
    await press('确定');
    expect(onConfirm).toHaveBeenCalledOnce();
    await pass(1300);
    expect(seen('delete')).toEqual(['delete']);
    await press('确定');
    // Covers the 1000 ms of work and the 200 ms exit.
    await pass(1300);
    expect(seen('delete')).toEqual([]);
  });
});

it('the reward dialog can be closed after three seconds', async () => {
  await opened(() => showRewardModal({ award: 5, award_source: 'sign-in' }));
  // A press during the countdown must be ignored; if it closed the dialog, the "2s" label below
  // would not be found.
  await press('继续赚积分（3s）');
  await pass(1000);
  expect(seen('继续赚积分（2s）')).toHaveLength(1);
  // A busy phone may miss a tick of the countdown.
  await pass(5000);
  await press('继续赚积分');
  await pass(200);
  expect(seen('来源：sign-in')).toEqual([]);
});

it('shows several rewards one at a time', async () => {
  const reward = (award_source: string) => () => showRewardModal({ award: 5, award_source });
  const sources = ['first', 'second', 'third'].map((name) => `来源：${name}`);
  // Each is opened before the previous one is closed, so the later two wait in the queue by age.
  for (const name of ['first', 'second', 'third']) await opened(reward(name));
  for (const source of sources) {
    expect(seen(...sources)).toEqual([source]);
    // The next dialog is still in its 250 ms entrance on later rounds; that blocks taps but not
    // the back key.
    await pressBack();
    await pass(200);
  }
  expect(seen(...sources)).toEqual([]);
});
