/*
 * Holds the state of the toolbar and runs what its buttons do. A press either runs an action from
 * a table or opens a panel in place of the keyboard. Actions reach the editor through the
 * workspace's `editorRef` and often wait for its answer, since that also brings in a word still
 * being composed. Closing the keyboard for a panel and closing it by the user look alike to the
 * system, so a delayed listener and a flag tell them apart. `setup` and `unload` frame the time in
 * which keyboard, focus and tab changes are followed.
 */
import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { type AppEvents, emitter } from '@/services/emitter';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { DubbingController, TabPage } from '../model/DubbingController';
import type { Range } from '../script/contents';
import { spanAround } from '../script/spans';
import { contentsToText, writtenWords } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';
import type { ToolKey } from './tools';

/** Ignores the keyboard closing because of a toolbar button. */
const HIDE_LISTENER_DELAY_MS = 500;

const workspace = DubbingContentController.shared;
/**
 * Looked up anew at each use, because the ref may be empty or hold another editor after an
 * `await`.
 */
const editor = () => workspace().editorRef.current;
const openPage = (value: Record<string, unknown>) =>
  DeepLinkControllerStatic.doAction({ type: 'page', value });

/** Opens the sound effect library. */
export function pickSoundEffect(
  range: Range,
  onPick: (effect: AppEvents['dubbingEffectChange']) => void,
): void {
  // Registered before navigating, so the result has a receiver. A new request takes the place of
  // one that is still unanswered.
  emitter.awaitResult('dubbingEffectChange', onPick);
  navigate('DubbingEffect', range);
}

/**
 * The toolbar above the keyboard, the panel that replaces the keyboard, and the actions of the
 * buttons.
 */
export class KeyboardToolBarController {
  static readonly shared = single(() => new KeyboardToolBarController());

  /** The open panel. */
  type: ToolKey | undefined = undefined;
  isToolbarVisible = false;
  /** Whether the toolbar has also finished sliding out. */
  hasToolbarLeft = true;
  keyboardHeight = 285;
  /** False with a hardware keyboard. */
  isKeyboardOnScreen = false;
  /**
   * A missing, unreadable or zero entry becomes 200.
   */
  lastPauseMs = Number(getStorage('dubbing-last-pause-ms')) || 200;
  cursorTryLoading = false;
  /** Whether a panel has just closed the keyboard, which slow phones report late. */
  private isClosingKeyboard = false;
  /**
   * Cancels whichever exists at the moment, the timer or the keyboard listener. It is plain
   * bookkeeping, so MobX doesn't observe it.
   */
  private disarm: (() => void) | undefined = undefined;
  private stops: (() => void)[] = [];

  constructor() {
    // `autoBind` matters: methods are handed over bare, as in the action table, the tab reaction
    // and the destructuring in the components.
    makeAutoObservable<this, 'disarm' | 'stops'>(
      this,
      { disarm: false, stops: false },
      { autoBind: true },
    );
  }

  /** Height of the area below the toolbar's buttons. */
  get panelHeight(): number {
    // A panel gets the height of the keyboard it replaces, so the buttons above stay where they
    // are. With a panel open and no keyboard measured yet this is 285; with neither it is 0.
    return this.type || this.isKeyboardOnScreen ? this.keyboardHeight : 0;
  }

  setup(): void {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      this.setKeyboardHeight(endCoordinates.height),
    );
    // Gaining the focus closes the panel, as the keyboard takes its place, but leaves the toolbar
    // visible. Losing the focus changes nothing here. Switching tabs hides everything.
    this.stops = [
      () => shown.remove(),
      reaction(
        () => workspace().isEditorFocus,
        (isFocused) => isFocused && this.setType(undefined),
      ),
      reaction(() => DubbingController.shared().tabActiveIndex, this.hideToolbar),
    ];
    this.addKeyboardHideListener();
  }

  unload(): void {
    // `splice(0)` empties the list while handing out its entries, so a second call stops nothing
    // twice.
    for (const stop of this.stops.splice(0)) stop();
    // Drops a sound effect request that is still waiting, whose callback would insert into this
    // screen's editor.
    emitter.off('dubbingEffectChange');
    this.removeKeyboardHideListener();
    this.hideToolbar();
    // Set directly, since no slide follows once the component is unmounted.
    this.hasToolbarLeft = true;
  }

  showToolbar(): void {
    this.setToolbarVisible(true);
  }

  /** Called at the end of each slide. */
  didToolbarSlide(): void {
    // Derived from the current state: after sliding in it becomes false, after sliding out true.
    this.hasToolbarLeft = !this.isToolbarVisible;
  }

  hideToolbar(): void {
    if (this.isToolbarVisible) {
      // If the editor has already lost the focus, the user may be about to tap it again.
      if (workspace().isEditorFocus) editor()?.hideKeyboard(true);
      else void editor()?.hideCustomCursor();
    }
    this.setToolbarVisible(false);
    // Outside the condition, so a panel key is cleared even if the toolbar was hidden already.
    this.type = undefined;
  }

  /** After a delay, starts to hide the toolbar together with the keyboard. */
  addKeyboardHideListener(): void {
    // Leaves at most one timer or listener, however often this is called.
    this.removeKeyboardHideListener();
    const timer = setTimeout(() => {
      const hidden = Keyboard.addListener('keyboardDidHide', this.didKeyboardHide);
      // Replaces the `disarm` that cleared the timer, because from now on there is a listener to
      // remove instead.
      this.disarm = () => hidden.remove();
    }, HIDE_LISTENER_DELAY_MS);
    this.disarm = () => clearTimeout(timer);
  }

  removeKeyboardHideListener(): void {
    this.disarm?.();
    this.disarm = undefined;
  }

  setLastPauseMs(ms: number): void {
    this.lastPauseMs = ms;
    setStorage('dubbing-last-pause-ms', ms);
  }

  didToolBarItemPress(tool_key: ToolKey): void {
    UmengHelper.onEvent(UmengEventId.EventClickDubbingToolbar, { tool_key });
    // Keys missing here, such as `insert_pause` or `func`, open the panel of that name.
    const actions: Partial<Record<ToolKey, () => unknown>> = {
      voice_setting: this.didSettingsButtonPress,
      background_music_setting: this.didBackgroundMusicButtonPress,
      sensitive_word: this.didSensitiveWordButtonPress,
      sentence: this.didSentenceButtonPress,
      web: this.didWebButtonPress,
      recognize: this.didRecognizeButtonPress,
      case: this.didCaseButtonPress,
      clone: this.didCloneButtonPress,
      correct: this.didCorrectButtonPress,
      insert_sound_effect: this.didInsertSoundEffectButtonPress,
      cursor_try: this.didCursorTryButtonPress,
      insert_last_pause: this.didInsertLastPauseButtonPress,
    };
    const act = actions[tool_key];
    if (act) act();
    else this.openPanel(tool_key);
  }

  private openPanel(key: ToolKey): void {
    this.closeKeyboard();
    this.setType(key);
  }

  private closeKeyboard(keepCaretHidden?: boolean): void {
    // Must be read before the editor loses the focus. If no keyboard is open, no closing will be
    // reported, and a flag set anyway would swallow the next closing by the user.
    this.isClosingKeyboard = Keyboard.isVisible();
    // Starts the delay again. A closing reported within 500 ms reaches no listener; a later one is
    // caught by the flag.
    this.addKeyboardHideListener();
    editor()?.hideKeyboard(keepCaretHidden);
  }

  private didKeyboardHide(): void {
    if (!this.isClosingKeyboard) this.hideToolbar();
    // The flag excuses a single closing. If that one went unheard, the next `keyboardDidShow`
    // resets the flag.
    this.isClosingKeyboard = false;
  }

  private didSettingsButtonPress(): void {
    this.putKeyboardAway();
    workspace().setSettingsModalVisible(true);
  }

  private didBackgroundMusicButtonPress(): void {
    this.hideToolbar();
    if (UserStore.shared().checkLogin()) workspace().setBackgroundMusicModalVisible(true);
  }

  private async didSensitiveWordButtonPress(): Promise<void> {
    this.hideToolbar();
    if (!UserStore.shared().checkLogin()) return;
    // Comes after `hideToolbar`, which takes the focus from the editor, so that a word being
    // composed is completed first.
    const initialText = await scriptWords();
    navigate('ForbidCheck', initialText ? { initialText } : undefined);
  }

  private async didSentenceButtonPress(): Promise<void> {
    this.hideToolbar();
    openPage({ page: 'TextCreateFakeOriginal', initialText: await scriptWords() });
  }

  private didWebButtonPress(): void {
    this.putKeyboardAway();
    openPage({ page: 'DeepLinkPagePlatformSupport', tabType: 'web' });
  }

  private didRecognizeButtonPress(): void {
    this.hideToolbar();
    navigate('DubbingRecognize', { tab: 0 });
  }

  private didCaseButtonPress(): void {
    this.hideToolbar();
    navigate('DubbingCase');
  }

  private didCloneButtonPress(): void {
    // The toolbar needs no call here: the reaction to the tab index hides it.
    DubbingController.shared().setTabActiveIndex(TabPage.clone);
  }

  private didInsertLastPauseButtonPress(): void {
    // Keyboard and panel stay as they are, so the user can go on typing. Without a known cursor
    // nothing is inserted.
    void editor()?.insertAtCursor({ type: 'pause', value: this.lastPauseMs });
  }

  /**
   * Closes the keyboard before opening something below it. The toolbar stays, with a panel in place
   * of the keyboard.
   */
  private putKeyboardAway(): void {
    // The caret is shown in the unfocused editor only if the toolbar stays visible. A panel that
    // is already open is kept; otherwise `func` fills the space of the keyboard.
    this.closeKeyboard(!this.isToolbarVisible);
    if (this.isToolbarVisible) this.type ??= 'func';
  }

  private async didCorrectButtonPress(): Promise<void> {
    // First, so that a word which is still being composed is part of the contents.
    this.hideToolbar();
    const contents = await editor()?.getContents();
    if (contents) navigate('DubbingCorrect', { contents });
  }

  private async didInsertSoundEffectButtonPress(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    // The position is fixed before leaving for the library, and the callback uses this value
    // rather than asking for the cursor again. Without a selection so far, the library doesn't
    // open.
    const range = await editor()?.getRange();
    if (!range) return;
    this.hideToolbar();
    pickSoundEffect(range, (value) => editor()?.insert(range.index, { type: 'effect', value }));
  }

  private async didCursorTryButtonPress(): Promise<void> {
    this.setType('cursor_try');
    // Covers the time in which the editor is asked for its text, before any audio is requested.
    this.cursorTryLoading = true;
    await workspace().trialSound.toggle(async () => {
      // Undefined means that the editor gave no answer and stays silent. Text that is empty or
      // blank shows the message. Neither case requests audio.
      const text = await textFromCursor();
      if (text?.trim()) return workspace().generateTrialAudio({ text });
      if (text !== undefined) showToast('光标后没有可试听的内容');
    });
    // Code after an `await` no longer belongs to the action, so the change needs one of its own.
    runInAction(() => {
      this.cursorTryLoading = false;
    });
  }

  private setType(type: ToolKey | undefined): void {
    // Undefined closes the panel without hiding the toolbar; a key also shows the toolbar.
    this.type = type;
    if (type) this.showToolbar();
  }

  private setToolbarVisible(visible: boolean): void {
    // Keeps the event below to real changes, as hiding is requested from many places.
    if (visible === this.isToolbarVisible) return;
    this.isToolbarVisible = visible;
    // Showing takes effect at once, so the toolbar is rendered while it slides in. Hiding waits
    // for `didToolbarSlide`.
    if (visible) this.hasToolbarLeft = false;
    emitter.emit('dubbingToolbarVisibleChange', visible);
  }

  private setKeyboardHeight(height: number): void {
    // An opened keyboard ends any closing that was pending, so its next closing counts again.
    this.isClosingKeyboard = false;
    this.isKeyboardOnScreen = height > 0;
    // A height of 0 keeps the last real one, which panels still need.
    if (height > 0) this.keyboardHeight = height;
  }
}

/** The editor answers after it has reported a word that was still being composed. */
async function scriptWords(): Promise<string> {
  // The result is discarded; only the wait matters. The words then come from the workspace, which
  // has received the last change by that time.
  await editor()?.getContents();
  return writtenWords(workspace().contents).trim();
}

/** Includes the whole span around the cursor, because half a tag would be spoken. */
async function textFromCursor(): Promise<string | undefined> {
  const [range, all] = await Promise.all([editor()?.getRange(), editor()?.getContents()]);
  if (!range || !all) return;
  // With a span from 3 to 7 and the cursor at 6, reading starts at 3. Outside of spans it starts
  // at the cursor. The omitted length means up to the end.
  const rest = await editor()?.getContents(spanAround(all, range.index)?.start ?? range.index);
  return rest && contentsToText(rest, false);
}
