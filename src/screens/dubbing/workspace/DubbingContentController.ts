import { actionBound, compareStructural, makeObservable, observable, reaction, when } from 'mobx';
import { AppState } from 'react-native';
import { confirmRemoval } from '@/components';
import { paste } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { onLifecycle } from '@/services/lifecycle';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { withCopiedMarks } from '../editor/copiedScript';
import type { EditorHandle } from '../editor/EditorLink';
import { updateDubbingTemplateAnchor } from '../model/api';
import { DubbingController } from '../model/DubbingController';
import type { DubbingScript } from '../model/types';
import { DEFAULT_EMOTION } from '../model/voices';
import type { ScriptContents } from '../script/contents';
import {
  CONTENT_LIMIT,
  isSameScript,
  scriptLength,
  truncateText,
  withoutClosingBreak,
} from '../script/limit';
import { withPlainLineBreaks } from '../script/paragraphs';
import { textToContents } from '../script/read';
import { ParagraphPauseSettingsStore } from './ParagraphPauseSettingsStore';
import { ScriptSync } from './ScriptSync';
import { Synthesis, type TrialOverrides } from './Synthesis';
import { TrialSound } from './TrialSound';
import { VoiceChoice } from './VoiceChoice';

const AUTOSAVE_DELAY_MS = 1000;
/** After a failure, saving is tried again this often. */
const RETRY_INTERVAL_MS = 20_000;
/** The text is stored on the phone this often while the user is writing. */
const PERSIST_INTERVAL_MS = 300;
const LIMIT_TEXT = `最多支持 ${CONTENT_LIMIT} 字，已自动截断`;

/** The open script, with its voice, music and settings. */
export class DubbingContentController {
  static readonly shared = single(() => new DubbingContentController());

  /** The script with its tags. */
  text = '';
  isEditorFocus = false;
  /** While the toolbar is visible, the script is not saved to the server. */
  isToolbarVisible = false;
  /** Whether another screen is changing a copy of the script, which will replace it. */
  isCopyOpen = false;
  isSettingsModalVisible = false;
  isBackgroundMusicModalVisible = false;
  isRecentlyUsedModalVisible = false;
  isTemplateSavedModalVisible = false;

  readonly voice = new VoiceChoice();
  readonly editorRef: { current: EditorHandle | null } = { current: null };
  readonly scripts: ScriptSync = new ScriptSync(this);
  readonly synthesis: Synthesis = new Synthesis(this);
  readonly trialSound = new TrialSound();

  /** Whether to open the latest script from the server if the editor is still empty. */
  private needUpdateScriptWithServer = true;
  private isSavingTemplate = false;
  private hasShownContentLimitToast = false;
  private stops: (() => void)[] = [];

  constructor() {
    makeObservable<this, 'toolbarVisibleChangeHandler' | 'forgetAccount'>(this, {
      text: observable,
      isEditorFocus: observable,
      isToolbarVisible: observable,
      isCopyOpen: observable,
      isSettingsModalVisible: observable,
      isBackgroundMusicModalVisible: observable,
      isRecentlyUsedModalVisible: observable,
      isTemplateSavedModalVisible: observable,
      setText: actionBound,
      setEditorFocus: actionBound,
      setCopyOpen: actionBound,
      updateSettingsWithScript: actionBound,
      setSettingsModalVisible: actionBound,
      setBackgroundMusicModalVisible: actionBound,
      setRecentlyUsedModalVisible: actionBound,
      setTemplateSavedModalVisible: actionBound,
      toolbarVisibleChangeHandler: actionBound,
      forgetAccount: actionBound,
      showScript: actionBound,
    });
    onLifecycle('accountChanged', this.forgetAccount);
    onLifecycle('accountEntered', this.scripts.enterAccount);
    this.scripts.restore();
  }

  get trialing(): boolean {
    return this.synthesis.trial.isWaiting;
  }

  get contents(): ScriptContents {
    return textToContents(`${withoutClosingBreak(this.text)}\n`);
  }

  /** The script in the server's format. */
  get draft(): DubbingScript {
    const { speed_rate, volume_rate, pitch_rate } = this.voice.settings;
    return {
      text: this.text,
      voice_id: this.voice.selectedAnchor?.voice_id,
      voice_info: this.voice.selectedAnchor,
      emotion_id: this.voice.selectedEmotion?.emotion_id ?? DEFAULT_EMOTION,
      speed_rate,
      volume_rate,
      pitch_rate,
    };
  }

  /** Also asks the editor itself, which answers after it has reported all of its text. */
  async isInUse(): Promise<boolean> {
    const isOpenForInput = this.isEditorFocus || this.isToolbarVisible || this.isCopyOpen;
    return isOpenForInput || !!(await this.editorRef.current?.hasFocus());
  }

  /** Resolves when the text has all that the user is writing, also with an input method. */
  async untilWritten(): Promise<void> {
    await when(() => !this.isCopyOpen);
    await this.editorRef.current?.composed();
  }

  setup(): void {
    this.unload();
    const user = UserStore.shared();
    let autosave: ReturnType<typeof setTimeout> | undefined;
    const retries = setInterval(() => {
      if (!this.isToolbarVisible) void this.scripts.updateScript();
    }, RETRY_INTERVAL_MS);
    const appState = AppState.addEventListener('change', (state) => {
      // The user may have gone on writing on another device meanwhile.
      void (state === 'active' ? this.scripts.synchronise() : this.scripts.updateScript());
    });
    emitter.on('dubbingToolbarVisibleChange', this.toolbarVisibleChangeHandler);
    emitter.on('dubbingConfigLoaded', this.voice.dubbingConfigLoadedHandler);
    this.stops = [
      reaction(
        () => user.userInfo?.user_code,
        () => this.getScriptList(),
        { fireImmediately: true },
      ),
      reaction(() => this.draft, this.scripts.persist, {
        delay: PERSIST_INTERVAL_MS,
        equals: compareStructural,
      }),
      reaction(
        () => ({ draft: this.draft, isHeld: this.isToolbarVisible }),
        ({ isHeld }) => {
          clearTimeout(autosave);
          if (!isHeld) autosave = setTimeout(this.scripts.updateScript, AUTOSAVE_DELAY_MS);
        },
        { equals: compareStructural },
      ),
      () => clearTimeout(autosave),
      () => clearInterval(retries),
      () => appState.remove(),
      () => emitter.off('dubbingToolbarVisibleChange', this.toolbarVisibleChangeHandler),
      () => emitter.off('dubbingConfigLoaded', this.voice.dubbingConfigLoadedHandler),
      () => void this.scripts.updateScript(),
    ];
    this.voice.dubbingConfigLoadedHandler({
      defaultAnchor: DubbingController.shared().defaultVoice,
    });
  }

  unload(): void {
    for (const stop of this.stops.splice(0)) stop();
  }

  generateTrialAudio(overrides?: TrialOverrides): Promise<string | undefined> {
    return this.synthesis.generateTrialAudio(overrides);
  }

  // The editor

  /** Called when the editor's text changes. */
  setText(text: string): void {
    this.text = truncateText(text);
    if (scriptLength(text) < CONTENT_LIMIT) this.hasShownContentLimitToast = false;
  }

  /** Shows the message once, until the text is below the limit again. */
  didEditorOverflow(): void {
    if (!this.hasShownContentLimitToast) showToast(LIMIT_TEXT);
    this.hasShownContentLimitToast = true;
  }

  /** Passes the current text to an editor that has just loaded. */
  didEditorLoad(): void {
    if (this.text) this.updateEditorWithText(this.text);
  }

  didEditorInsertLineBreak(index: number): void {
    const { settings, value } = ParagraphPauseSettingsStore.shared();
    if (settings.enable) {
      void this.editorRef.current?.insert(index, { type: 'pause-paragraph', value });
    }
  }

  setEditorFocus(focused: boolean): void {
    this.isEditorFocus = focused;
  }

  setCopyOpen(isOpen: boolean): void {
    this.isCopyOpen = isOpen;
    // What was changed elsewhere has had to wait.
    if (!isOpen && !this.isToolbarVisible) void this.scripts.synchronise();
  }

  /** Replaces the text of the open script. Returns false if it was truncated. */
  updateEditorWithText(text: string): boolean {
    this.setText(text);
    const isWhole = isSameScript(text, this.text);
    // Saves a truncated text as a new script, to keep the full one on the server.
    if (!isWhole) this.scripts.detach();
    // Without the line break, a pause at the very end would not count as that of a paragraph.
    const shown = `${withoutClosingBreak(isWhole ? text : this.text)}\n`;
    this.setContents(textToContents(shown));
    void this.editorRef.current?.hideCustomCursor();
    if (!isWhole) showToast(LIMIT_TEXT);
    return isWhole;
  }

  /** The editor reports them as a change. */
  setContents(contents: ScriptContents): void {
    void this.editorRef.current?.setContents(contents, this.scripts.receiveLateChanges());
  }

  // Scripts

  async didPasteButtonClicked(): Promise<void> {
    const text = await paste();
    if (text) this.updateEditorWithText(withCopiedMarks(withPlainLineBreaks(text)));
  }

  didClearButtonClicked(): void {
    confirmRemoval('确认删除配音内容吗？', '删除', () => void this.updateEditorWithText(''));
  }

  didNewScriptButtonClicked(): void {
    this.startScript('');
  }

  /** Starts a new script with the text of another screen. The previous one stays on the server. */
  newScriptWithText(text: string): void {
    if (!isSameScript(text, this.text)) this.startScript(text);
  }

  didScriptItemClicked(script: DubbingScript): void {
    if (script.text_id !== this.scripts.currentScriptId)
      showToast('已切换脚本', { type: 'success' });
    this.updateSettingsWithScript(script);
  }

  updateSettingsWithScript(listed: DubbingScript, options?: { keepsVoice: boolean }): void {
    this.needUpdateScriptWithServer = false;
    this.showScript(this.scripts.open(listed), options);
  }

  showScript(script: DubbingScript, { keepsVoice = false } = {}): void {
    this.updateEditorWithText(script.text ?? '');
    if (!keepsVoice) this.voice.takeVoiceOf(script);
  }

  private startScript(text: string): void {
    this.needUpdateScriptWithServer = false;
    this.scripts.startNew();
    if (this.updateEditorWithText(text)) showToast('已新建脚本', { type: 'success' });
  }

  private async getScriptList(): Promise<void> {
    const { scripts } = this;
    if (!(await scripts.refreshScriptList())) return;
    if (!scripts.cloud.scriptList.length) this.voice.syncPeiyinEmotionFromStorage();
    await this.untilWritten();
    const [latest] = scripts.cloud.scriptList;
    if (latest && this.needUpdateScriptWithServer && !this.text && !scripts.currentScriptId) {
      this.updateSettingsWithScript(latest, { keepsVoice: this.voice.hasPickedVoice });
    }
  }

  private forgetAccount(): void {
    if (!this.scripts.leaveAccount() && this.text) this.updateEditorWithText('');
    this.needUpdateScriptWithServer = true;
    this.voice.forgetAccount();
  }

  // Templates

  async didAddTemplateButtonClicked(): Promise<void> {
    const { voice_id, speed_rate, volume_rate, pitch_rate } = this.draft;
    if (!UserStore.shared().checkLogin() || !voice_id || this.isSavingTemplate) return;
    this.isSavingTemplate = true;
    showLoading({ text: '正在保存模板...' });
    try {
      const emotion_id = this.voice.selectedEmotion?.emotion_id;
      await updateDubbingTemplateAnchor({
        voice_id,
        emotion_id,
        speed_rate,
        volume_rate,
        pitch_rate,
      });
      setTimeout(() => this.setTemplateSavedModalVisible(true));
    } catch (error) {
      reportFailure(error, '保存失败');
    } finally {
      hideLoading();
      this.isSavingTemplate = false;
    }
  }

  // Visibility of sheets and dialogs

  setSettingsModalVisible(visible: boolean): void {
    this.isSettingsModalVisible = visible;
  }

  setBackgroundMusicModalVisible(visible: boolean): void {
    this.isBackgroundMusicModalVisible = visible;
  }

  setRecentlyUsedModalVisible(visible: boolean): void {
    this.isRecentlyUsedModalVisible = visible;
  }

  setTemplateSavedModalVisible(visible: boolean): void {
    this.isTemplateSavedModalVisible = visible;
  }

  private toolbarVisibleChangeHandler(visible: boolean): void {
    this.isToolbarVisible = visible;
  }
}
