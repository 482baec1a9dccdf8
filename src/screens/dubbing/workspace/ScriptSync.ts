import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { getRejectCode, ResponseCode } from '@/services/request';
import { getStorage, type StoredValues, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { fetchDubbingScriptList, updateDubbingScript } from '../model/api';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** What the cloud lacks: of the script in the editor, and of those that were open before. */
    'dubbing-unsaved-scripts': { open?: DubbingScript; others?: DubbingScript[] };
  }
}

const RECENT_COUNT = 4;
const compared = ['voice_id', 'emotion_id', 'speed_rate', 'volume_rate', 'pitch_rate'] as const;

const isSame = (a: DubbingScript, b: DubbingScript | undefined) =>
  !!b && isSameScript(a.text ?? '', b.text ?? '') && compared.every((key) => a[key] === b[key]);

/** One script for as long as it is open. A save belongs to it, whatever is open when that ends. */
class OpenScript {
  /** As the cloud has it; none before the first save, and only its id after a restart. */
  saved: DubbingScript | undefined;

  constructor(saved?: DubbingScript) {
    this.saved = saved;
    makeAutoObservable(this, { saved: observableRef });
  }

  forgetCloudCopy(): void {
    this.saved = undefined;
  }
}

/** Keeps the script that is being written in the cloud, and knows the most recent ones. */
export class ScriptSync {
  scriptList: DubbingScript[] = [];
  scriptListLoading = false;
  hasScriptListFailed = false;
  uploading = false;
  private current = new OpenScript();
  /** What the cloud has not confirmed yet. It is tried again with every later save. */
  private readonly unsaved = new Map<OpenScript, DubbingScript>();
  private saving: Promise<void> = Promise.resolve();
  private readonly account = latest();
  /** The editor's text as it was when the phone last kept it for the account. */
  private keptText = '';

  constructor(private readonly getDraft: () => DubbingScript) {
    makeAutoObservable<this, 'current' | 'unsaved' | 'saving' | 'account' | 'getDraft'>(
      this,
      {
        scriptList: observableRef,
        current: observableRef,
        unsaved: false,
        saving: false,
        account: false,
        getDraft: false,
      },
      { autoBind: true },
    );
  }

  get currentScriptId(): string | undefined {
    return this.current.saved?.text_id;
  }

  get needUpdateScript(): boolean {
    return !isSame(this.getDraft(), this.current.saved);
  }

  /** Whether the editor's text is the account's own: its cloud holds it, or the phone keeps it for it. */
  get hasAccountText(): boolean {
    const { text = '' } = this.getDraft();
    return [this.current.saved?.text, this.keptText].some((own) => own && isSameScript(text, own));
  }

  /** Saves the script as it is now. One save at a time, so that a new script is made only once. */
  updateScript(): Promise<void> {
    const draft = this.getDraft();
    const { isLogin } = UserStore.shared();
    if (draft.text && (isLogin || this.currentScriptId)) this.unsaved.set(this.current, draft);
    this.persist();
    if (isLogin) this.saving = this.saving.then(this.saveAll);
    return this.saving;
  }

  /** Writes to the phone what the cloud has not confirmed, so that it outlasts the process. */
  persist(): void {
    // Whoever writes after a logout may be somebody else, and must not overwrite the account's script.
    if (!UserStore.shared().isLogin) return;
    const drafts = new Map(this.unsaved);
    const draft = this.getDraft();
    this.keptText = draft.text ?? '';
    if (draft.text) drafts.set(this.current, draft);
    const kept: StoredValues['dubbing-unsaved-scripts'] = {};
    for (const [script, changed] of drafts) {
      if (isSame(changed, script.saved)) continue;
      const entry = { ...changed, text_id: script.saved?.text_id };
      if (changed === draft) kept.open = entry;
      else kept.others = [...(kept.others ?? []), entry];
    }
    setStorage('dubbing-unsaved-scripts', kept);
  }

  /** Takes up what `persist` has written; gives the script that was open, when the editor is free for it. */
  restore(): DubbingScript | undefined {
    const { open, others = [] } = getStorage('dubbing-unsaved-scripts') ?? {};
    const reopened = this.getDraft().text ? undefined : open;
    for (const draft of open ? [...others, open] : others) {
      const script = new OpenScript({ text_id: draft.text_id });
      if (draft === reopened) this.current = script;
      else this.unsaved.set(script, draft);
    }
    this.keptText = reopened?.text ?? '';
    return reopened;
  }

  /** Saves the script that was open; what the editor holds from now on is a new one. */
  startNew(): void {
    void this.updateScript();
    this.detach();
  }

  detach(): void {
    this.current = new OpenScript();
  }

  /** Saves the script that was open; gives the listed one with the changes that it lacks. */
  open(listed: DubbingScript): DubbingScript {
    void this.updateScript();
    const [script, draft] =
      [...this.unsaved].find(([{ saved }]) => saved && saved.text_id === listed.text_id) ?? [];
    const isAhead = script && draft && (this.uploading || !isSame(draft, script.saved));
    if (script && !isAhead) this.unsaved.delete(script);
    this.current = isAhead ? script : new OpenScript(listed);
    return isAhead ? draft : listed;
  }

  /** The script is no longer in the cloud. */
  forget(textId: string | undefined): void {
    this.scriptList = this.scriptList.filter(({ text_id }) => text_id !== textId);
    for (const script of this.unsaved.keys()) {
      if (script.saved?.text_id === textId) this.unsaved.delete(script);
    }
    // Its text stays in the editor, and becomes a new script only when it is changed.
    if (this.currentScriptId === textId) this.current = new OpenScript(this.getDraft());
  }

  forgetAccount(): void {
    this.account.drop();
    this.unsaved.clear();
    this.scriptList = [];
    this.detach();
  }

  /** Tells whether the list was read; after a failure it stays as it was. */
  async refreshScriptList(): Promise<boolean> {
    if (!UserStore.shared().isLogin) return false;
    const isSameAccount = this.account.current();
    this.scriptListLoading = true;
    await this.updateScript();
    const page = await fetchDubbingScriptList(null).catch(() => undefined);
    const isRead = !!page && isSameAccount();
    runInAction(() => {
      if (isRead) this.scriptList = page.list?.slice(0, RECENT_COUNT) ?? [];
      this.hasScriptListFailed = !page;
      this.scriptListLoading = false;
    });
    return isRead;
  }

  private async saveAll(): Promise<void> {
    for (const [script, draft] of this.unsaved) {
      const isSaved = isSame(draft, script.saved) || (await this.save(script, draft));
      if (isSaved && this.unsaved.get(script) === draft) this.unsaved.delete(script);
    }
    this.persist();
  }

  private async save(script: OpenScript, draft: DubbingScript): Promise<boolean> {
    const sent = { ...draft, text_id: script.saved?.text_id };
    this.setUploading(true);
    try {
      const answer = await updateDubbingScript(sent);
      const saved = { ...sent, text_id: answer?.text_id ?? sent.text_id };
      runInAction(() => {
        script.saved = saved;
        this.scriptList = this.scriptList.map((listed) =>
          listed.text_id === saved.text_id ? { ...listed, ...saved } : listed,
        );
      });
      return true;
    } catch (error) {
      const code = getRejectCode(error);
      const isRefused = code !== undefined && code !== ResponseCode.LOGIN_INVALID;
      // It may have been deleted elsewhere since the last run; then it can only become a new script.
      if (isRefused && !script.saved?.text) script.forgetCloudCopy();
      return false;
    } finally {
      this.setUploading(false);
    }
  }

  private setUploading(uploading: boolean): void {
    this.uploading = uploading;
  }
}
