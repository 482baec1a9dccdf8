/*
 * Coordinates voice cloning between the recording (`take`), the running job (`attempt`), the
 * account and the storage. The usual path is `getText`, `onStartRecording`,
 * `didCloneButtonClicked`, which checks the length and opens the agreement, and
 * `didAgreeAndCloneButtonClicked`, which runs the attempt. A success discards the recording and
 * loads a new text. Meanwhile a reaction mirrors the current recording and its text into storage,
 * from which `openKeptTake` restores them at start and on account changes.
 */
import { compareStructural, makeAutoObservable, observableRef, reaction } from 'mobx';
import { setHandlers } from '@/services/handlers';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { getStorage, removeStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { type CloneQuota, fetchDubbingCloneText } from './api';
import { CloneAttempt, showCloningContinuesToast } from './CloneAttempt';
import type { KeptTake } from './keptTake';
import { showQuestion, Take } from './Take';

/**
 * Inclusive: 5000 ms is accepted, 4999 ms is not.
 */
const MIN_RECORDING_MS = 5000;
const KEPT = 'dubbing-clone-take';
const ONE_BUTTON = { hideCancelButton: true, showCloseButton: true };

/** State of the page that clones a voice: text to read, recording, consent and progress. */
export class CloneContentController {
  static readonly shared = single(() => new CloneContentController());

  text = '';
  hasTextFailed = false;
  guideImage = '';
  cloneQuota: CloneQuota | undefined = undefined;
  isCloneAgreeModalVisible = false;
  isAgree = false;
  readonly attempt = new CloneAttempt();
  /**
   * Sent with the next request for a text; null until a text with an id has been taken.
   */
  private lastTextId: number | null = null;
  private readonly textRequests = latest();

  constructor(readonly take = new Take()) {
    makeAutoObservable<this, 'textRequests'>(
      this,
      { cloneQuota: observableRef, textRequests: false },
      { autoBind: true },
    );
    setHandlers({
      isRecordingVoice: () => take.isRecording,
      stopRecordingVoice: () => take.stop(),
    });
    onLifecycle('accountChanged', this.forgetAccount);
    onLifecycle('accountEntered', this.openKeptTake);
    this.openKeptTake();
    // A reaction does not run its effect for the initial value, so the stored recording is not
    // removed before it has been reopened. `keptTake` builds a new object each time; comparing by
    // structure avoids writing equal values again.
    reaction(
      () => this.keptTake,
      (kept) => (kept ? setStorage(KEPT, kept) : removeStorage(KEPT)),
      { equals: compareStructural },
    );
  }

  get isQuotaFull(): boolean {
    // An unknown quota counts as 0 of Infinity and does not block recording. With a maximum of 3,
    // the third voice makes it full.
    const { voice_count = 0, voice_max = Infinity } = this.cloneQuota ?? {};
    return voice_count >= voice_max;
  }

  private get keptTake(): KeptTake | undefined {
    const { audioUri: path, duration } = this.take;
    // The text is stored with the path, because a restored recording is useless without the words
    // that were read.
    return path ? { path, duration, text: this.text } : undefined;
  }

  async getText(): Promise<void> {
    // Each call supersedes the one before, so a slow older answer cannot overwrite a newer one.
    // Errors are rethrown even when outdated, and the caller decides whether to report them.
    const isLatest = this.textRequests.begin();
    this.setTextFailed(false);
    const answer = await fetchDubbingCloneText(this.lastTextId).catch((error) => {
      if (isLatest()) this.setTextFailed(true);
      throw error;
    });
    if (isLatest()) this.takeText(answer);
  }

  /** `isWanted` returns whether the page is still visible. */
  async onStartRecording(isWanted: () => boolean): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    // Loads the text again if that failed when the page opened.
    if (!this.text) return this.getText().catch(reportFailure);
    if (!this.isQuotaFull) return this.take.record(isWanted);
    showQuestion(
      '当前克隆角色额度已满，无法继续添加新角色。您可以前往「我的克隆」删除不需要的角色后，再回来重新录制哦。',
      { title: '额度已满', ...ONE_BUTTON },
    );
  }

  async didCloneButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    if (this.attempt.isRunning) return void showCloningContinuesToast();
    // The length is read anew and stored, so the check below and the later order use the same
    // value.
    const duration = await this.take.readDuration();
    this.take.setDuration(duration);
    if (duration < MIN_RECORDING_MS) return showQuestion('录制时长太短了，请重新录制', ONE_BUTTON);
    // Consent is asked for each time the dialog opens.
    this.setAgree(false);
    this.setCloneAgreeModalVisible(true);
  }

  async didAgreeAndCloneButtonClicked(): Promise<void> {
    // The dialog's button can be pressed without consent, so the condition is enforced here.
    if (!this.isAgree || this.attempt.isRunning) return;
    this.isCloneAgreeModalVisible = false;
    // Taken before the long wait, so that `discard` names the recording that was uploaded, even if
    // the user has made another one meanwhile.
    const { audioUri: filePath, duration } = this.take;
    // Anything but success keeps the recording, so the user can try again with it.
    if (!(await this.attempt.run({ filePath, duration, text: this.text }))) return;
    this.take.discard(filePath);
    // Updates the remaining quota.
    quietly(this.getText());
  }

  setAgree(isAgree: boolean): void {
    this.isAgree = isAgree;
  }

  setCloneAgreeModalVisible(visible: boolean): void {
    this.isCloneAgreeModalVisible = visible;
  }

  private takeText(answer: Awaited<ReturnType<typeof fetchDubbingCloneText>>): void {
    const { verify_text, guide_image, clone_quota } = answer ?? {};
    // `||` keeps the previous image for an empty string too, whereas the quota below is kept only
    // if the answer has none.
    this.guideImage = guide_image || this.guideImage;
    this.cloneQuota = clone_quota ?? this.cloneQuota;
    // Keeps the text of an existing recording, because the server compares the two.
    if (this.take.hasBegun || !verify_text?.text) return;
    // Text and id change together, so the id always belongs to the text on screen.
    this.text = verify_text.text;
    this.lastTextId = verify_text.id ?? null;
  }

  private setTextFailed(hasFailed: boolean): void {
    this.hasTextFailed = hasFailed;
  }

  /** Shows the recording that this user had made before a restart or a logout. */
  private openKeptTake(): void {
    const kept = getStorage(KEPT);
    if (kept) this.text = kept.text;
    // With nothing kept, `reopen` gets undefined for both values, and the current text stays.
    void this.take.reopen(kept?.path, kept?.duration);
  }

  private forgetAccount(): void {
    this.openKeptTake();
    this.cloneQuota = undefined;
    this.isAgree = false;
  }
}
