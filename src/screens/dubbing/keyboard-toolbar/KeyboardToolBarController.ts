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
import { textToContents } from '../script/read';
import { spanAround } from '../script/spans';
import { contentsToText, writtenWords } from '../script/write';
import { DubbingContentController } from '../workspace/DubbingContentController';
import type { ToolKey } from './tools';

/** A keyboard that goes down because of a key's own action has gone by then. */
const HIDE_LISTENER_DELAY_MS = 500;

const workspace = DubbingContentController.shared;
const editor = () => workspace().editorRef.current;
const scriptWords = () => writtenWords(textToContents(workspace().text)).trim();
const openPage = (value: Record<string, unknown>) =>
  DeepLinkControllerStatic.doAction({ type: 'page', value });

/** Opens the effect library. Whoever still waits from an earlier visit hears nothing of this one. */
export function pickSoundEffect(
  range: Range,
  onPick: (effect: AppEvents['dubbingEffectChange']) => void,
): void {
  emitter.off('dubbingEffectChange');
  emitter.on('dubbingEffectChange', (effect) => {
    emitter.off('dubbingEffectChange');
    onPick(effect);
  });
  navigate('DubbingEffect', range);
}

/** The toolbar above the keyboard, the panel in the keyboard's place, and what each tool key does. */
export class KeyboardToolBarController {
  static readonly shared = single(() => new KeyboardToolBarController());

  /** The open panel. */
  type: ToolKey | undefined = undefined;
  isToolbarVisible = false;
  keyboardHeight = 285;
  /** False for a keyboard with real keys, which needs no room. */
  isKeyboardOnScreen = false;
  lastPauseMs = Number(getStorage('dubbing-last-pause-ms')) || 200;
  cursorTryUri: string | undefined = undefined;
  cursorTryLoading = false;
  private disarm: (() => void) | undefined = undefined;
  private stops: (() => void)[] = [];

  constructor() {
    makeAutoObservable<this, 'disarm' | 'stops'>(
      this,
      { disarm: false, stops: false },
      { autoBind: true },
    );
  }

  /** The room below the tool strip. */
  get panelHeight(): number {
    return this.type || this.isKeyboardOnScreen ? this.keyboardHeight : 0;
  }

  setup(): void {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      this.setKeyboardHeight(endCoordinates.height),
    );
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
    for (const stop of this.stops.splice(0)) stop();
    emitter.off('dubbingEffectChange');
    this.removeKeyboardHideListener();
    this.hideToolbar();
  }

  showToolbar(): void {
    this.setToolbarVisible(true);
  }

  hideToolbar(): void {
    if (this.isToolbarVisible) editor()?.hideKeyboard(true);
    this.setToolbarVisible(false);
    this.type = undefined;
  }

  /** From a moment on, the toolbar goes when the keyboard does. */
  addKeyboardHideListener(): void {
    this.removeKeyboardHideListener();
    const timer = setTimeout(() => {
      const hidden = Keyboard.addListener('keyboardDidHide', this.hideToolbar);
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
    this.addKeyboardHideListener();
    void this.act(tool_key);
  }

  private act(key: ToolKey): unknown {
    const user = UserStore.shared();
    switch (key) {
      case 'voice_setting':
        this.putKeyboardAway();
        return workspace().setSettingsModalVisible(true);
      case 'background_music_setting':
        this.hideToolbar();
        return user.checkLogin() && workspace().setBackgroundMusicModalVisible(true);
      case 'sensitive_word': {
        this.hideToolbar();
        const initialText = scriptWords();
        return (
          user.checkLogin() && navigate('ForbidCheck', initialText ? { initialText } : undefined)
        );
      }
      case 'sentence':
        this.hideToolbar();
        return openPage({ page: 'TextCreateFakeOriginal', initialText: scriptWords() });
      case 'web':
        this.putKeyboardAway();
        return openPage({ page: 'DeepLinkPagePlatformSupport', tabType: 'web' });
      case 'recognize':
        this.hideToolbar();
        return navigate('DubbingRecognize', { tab: 0 });
      case 'case':
        this.hideToolbar();
        return navigate('DubbingCase');
      case 'clone':
        return DubbingController.shared().setTabActiveIndex(TabPage.clone);
      case 'correct':
        return this.didCorrectButtonPress();
      case 'insert_sound_effect':
        return user.checkLogin() && this.didInsertSoundEffectButtonPress();
      case 'cursor_try':
        return this.didCursorTryButtonPress();
      case 'insert_last_pause':
        return editor()?.insertAtCursor({ type: 'pause', value: this.lastPauseMs });
      default:
        editor()?.hideKeyboard();
        return this.setType(key);
    }
  }

  /** For what would open beneath the keyboard. The toolbar stays, and its panel area is not left blank. */
  private putKeyboardAway(): void {
    editor()?.hideKeyboard(!this.isToolbarVisible);
    if (this.isToolbarVisible) this.type ??= 'func';
  }

  private async didCorrectButtonPress(): Promise<void> {
    const contents = await editor()?.getContents();
    if (!contents) return;
    this.hideToolbar();
    navigate('DubbingCorrect', { contents });
  }

  private async didInsertSoundEffectButtonPress(): Promise<void> {
    const range = await editor()?.getRange();
    if (!range) return;
    this.hideToolbar();
    pickSoundEffect(range, (value) => editor()?.insert(range.index, { type: 'effect', value }));
  }

  private async didCursorTryButtonPress(): Promise<void> {
    this.setType('cursor_try');
    this.cursorTryUri = undefined;
    this.cursorTryLoading = true;
    const text = await textFromCursor();
    if (text?.trim() === '') showToast('光标后没有可试听的内容');
    const uri = text?.trim() ? await workspace().generateTrialAudio({ text }) : undefined;
    runInAction(() => {
      this.cursorTryUri = uri;
      this.cursorTryLoading = false;
    });
  }

  private setType(type: ToolKey | undefined): void {
    this.type = type;
    if (type) this.showToolbar();
  }

  private setToolbarVisible(visible: boolean): void {
    if (visible === this.isToolbarVisible) return;
    this.isToolbarVisible = visible;
    emitter.emit('dubbingToolbarVisibleChange', visible);
  }

  private setKeyboardHeight(height: number): void {
    this.isKeyboardOnScreen = height > 0;
    if (height > 0) this.keyboardHeight = height;
  }
}

/** A cursor inside a span counts as standing before it: half a tag would be spoken. */
async function textFromCursor(): Promise<string | undefined> {
  const [range, all] = await Promise.all([editor()?.getRange(), editor()?.getContents()]);
  if (!range || !all) return;
  const rest = await editor()?.getContents(spanAround(all, range.index)?.start ?? range.index);
  return rest && contentsToText(rest, false);
}
