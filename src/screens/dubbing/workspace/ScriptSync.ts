import { makeAutoObservable, observableRef } from 'mobx';
import { findCopy } from '@/services/cloudCopy';
import { quietly } from '@/services/quietly';
import { UserStore } from '@/services/user';
import { wait } from '@/services/waiting';
import type { DubbingScript } from '../model/types';
import { CloudScripts } from './CloudScripts';
import { readKeptScripts, writeKeptScripts } from './keptScripts';
import { LocalScript, textOf, toCloudText } from './LocalScript';

interface ScriptEditor {
  readonly draft: DubbingScript;
  /** Whether the user is writing. His text must not be replaced then. */
  isInUse(): Promise<boolean>;
  untilWritten(): Promise<void>;
  showScript(script: DubbingScript, options?: { keepsVoice: boolean }): void;
}

/** Another phone that has read a script before it was saved here may still be sending its own. */
const OTHER_PHONE_MS = 1000;

/**
 * Synchronises the user's scripts with the cloud, for all screens that edit them. The phone stores
 * what the cloud lacks, so it survives a lost connection, an expired login and a restart.
 */
export class ScriptSync {
  readonly cloud: CloudScripts = new CloudScripts(() => this.keep());
  /** The script in the editor. */
  private current = new LocalScript();
  /** Scripts whose latest version the cloud hasn't shown yet. */
  private readonly unsaved = new Set<LocalScript>();
  /** Drafts of the edit screen. Uploaded only when the user saves them. */
  private readonly edits = new Set<LocalScript>();
  private edited = new LocalScript();

  constructor(private readonly editor: ScriptEditor) {
    makeAutoObservable<this, 'current' | 'unsaved' | 'edits' | 'edited' | 'editor'>(
      this,
      {
        cloud: false,
        current: observableRef,
        unsaved: false,
        edits: false,
        edited: false,
        editor: false,
      },
      { autoBind: true },
    );
  }

  get currentScriptId(): string | undefined {
    return this.current.id;
  }

  get needUpdateScript(): boolean {
    return this.current.stateOf(this.editor.draft) !== 'saved';
  }

  // The script in the editor

  /** Saves the script in its current state, and all others that are waiting. */
  async updateScript(): Promise<void> {
    const { isLogin } = UserStore.shared();
    if (isLogin) for (const script of [...this.unsaved, ...this.edits]) script.isGuests = false;
    this.persist();
    if (isLogin) await this.cloud.enqueue(() => this.saveAll());
  }

  /** Stores the current state of the script on the phone. */
  persist(): void {
    this.noteDraft();
    this.keep();
  }

  /** Saves the open script. The editor's text belongs to a new one from now on. */
  startNew(): void {
    void this.updateScript();
    this.detach();
  }

  detach(): void {
    this.current = new LocalScript();
  }

  /** Saves the open script. Returns the user's version of the listed one. */
  open(listed: DubbingScript): DubbingScript {
    void this.updateScript();
    this.current = this.identify(listed) ?? new LocalScript(listed);
    return this.latestOf(listed);
  }

  /** Returns a receiver for what the editor reports of this script after another was opened. */
  receiveLateChanges(): (text: string) => void {
    const { current: script, cloud } = this;
    const isSameAccount = cloud.account.current();
    return (text) => {
      if (!text || script === this.current || !isSameAccount()) return;
      // A new script has no draft yet, and gets the voice that is selected now.
      this.noteDraft(script, { ...(script.draft.text ? script.draft : this.editor.draft), text });
      void this.updateScript();
    };
  }

  private noteDraft(current = this.current, draft = this.editor.draft): void {
    const { unsaved } = this;
    if (!draft.text) {
      // An emptied script is left unchanged in the cloud. It is dropped if it was never uploaded.
      if (!current.id) unsaved.delete(current);
      // What a guest writes next is a new script of his own.
      else if (!UserStore.shared().isLogin) this.detach();
      return;
    }
    if (!unsaved.has(current)) {
      if (current.stateOf(draft) === 'saved') return;
      // The edit screen is saving a later version.
      if (this.findUnsaved({ text_id: current.id })?.knows(draft)) return;
      current.isGuests = !current.id && !UserStore.shared().isLogin;
      unsaved.add(current);
    }
    current.draft = draft;
  }

  private async saveAll(): Promise<void> {
    const isSameAccount = this.cloud.account.current();
    for (const script of this.unsaved) {
      if (!UserStore.shared().isLogin) return;
      if (script.state !== 'refused') {
        const isUpdate = !!script.id && textOf(script.draft) !== script.copy.saved;
        const newer = await this.cloud.save(script).catch(() => undefined);
        if (!isSameAccount()) return;
        if (newer) await this.takeNewer(script, newer);
        else if (isUpdate && script.isSettled) quietly(this.keepReplaced(script));
      }
      if (script.isSettled) this.unsaved.delete(script);
    }
    this.persist();
  }

  /** Saves the script as a new one if another phone has replaced it at the same moment. */
  private async keepReplaced(script: LocalScript): Promise<void> {
    const { copy } = script;
    const { shown, saved = '' } = copy;
    await wait(OTHER_PHONE_MS);
    if (!UserStore.shared().isLogin) return;
    const listed = await this.cloud.findText(script);
    if (script.copy !== copy || listed === undefined || listed === shown) return;
    // A text that was sent is not given up for the other one.
    script.copy = { ...copy, sent: [saved] };
    this.unsaved.add(script);
    await this.updateScript();
  }

  /** Shows what was changed elsewhere, unless the user is writing. His choice of a voice stays. */
  private async takeNewer(script: LocalScript, newer: DubbingScript): Promise<void> {
    const { editor } = this;
    if (script === this.current && (await editor.isInUse())) return;
    const isOpen = script === this.current;
    const draft = isOpen ? editor.draft : script.draft;
    if (script.stepFor(draft, newer) !== 'adopt') return;
    const keepsVoice = !script.hasSavedVoice(draft);
    script.take(newer);
    if (keepsVoice) script.draft = { ...draft, text: newer.text };
    if (isOpen) editor.showScript(newer, { keepsVoice });
  }

  // The other scripts

  /** Returns the user's version of a script from the cloud's list. */
  latestOf(listed: DubbingScript): DubbingScript {
    return { ...listed, ...this.findUnsaved(listed)?.draft, text_id: listed.text_id };
  }

  /** Returns false if loading has failed; the list is unchanged then. */
  async refreshScriptList(): Promise<boolean> {
    if (!UserStore.shared().isLogin) return false;
    this.cloud.setScriptListLoading(true);
    for (const script of this.unsaved) script.refused = undefined;
    return this.synchronise();
  }

  /** Saves the scripts, and shows what was changed elsewhere. Returns false if that fails. */
  async synchronise(): Promise<boolean> {
    await this.updateScript();
    if (!UserStore.shared().isLogin) return false;
    const list = await this.cloud.refresh();
    const { current } = this;
    const listed = list?.find(({ text_id }) => current.id && text_id === current.id);
    if (listed) await this.takeNewer(current, listed);
    return !!list;
  }

  /**
   * Called when the user has deleted a script. Its text stays in the editor, and becomes a new
   * script when it is changed.
   */
  forget(textId: string | undefined): void {
    const { cloud } = this;
    cloud.setScriptList(cloud.scriptList.filter(({ text_id }) => text_id !== textId));
    for (const script of new Set([this.current, ...this.unsaved])) {
      if (!script.id || script.id !== textId) continue;
      script.didSave((script === this.current && this.editor.draft) || script.draft, { sent: [] });
      this.unsaved.delete(script);
    }
    this.keep();
  }

  private findUnsaved(listed: DubbingScript): LocalScript | undefined {
    const list = listed.text_id ? [toCloudText(listed)] : [];
    return [...this.unsaved].find(({ copy }) => findCopy(copy, list));
  }

  /** Finds the unsaved script, which gets its id here if the response to its creation was lost. */
  private identify(listed: DubbingScript): LocalScript | undefined {
    const script = this.findUnsaved(listed);
    if (script && !script.id) script.copy = { ...script.copy, id: listed.text_id };
    return script;
  }

  // The edit screen

  /** Returns the user's version, and the draft that the app was ended with, if there is one. */
  beginEdit(listed: DubbingScript): {
    script: DubbingScript;
    keptText?: string;
    /** Whether the user did not want to go on with that draft when it was offered. */
    isPutOff?: boolean;
  } {
    const kept = [...this.edits].find(({ id }) => id === listed.text_id);
    this.edited = kept ?? this.identify(listed)?.fork() ?? new LocalScript(listed);
    const { draft, isPutOff } = kept ?? {};
    return { script: this.latestOf(listed), keptText: draft?.text, isPutOff };
  }

  /** The script whose draft the app was ended with, unless the user has put that off. */
  findKeptEdit(): DubbingScript | undefined {
    const kept = [...this.edits].find(({ isPutOff }) => !isPutOff);
    return kept && { ...kept.draft, text: kept.copy.shown, text_id: kept.id };
  }

  /** The drafts appear when their scripts are edited the next time. */
  putOffKeptEdits(): void {
    for (const kept of this.edits) kept.isPutOff = true;
    this.keep();
  }

  /**
   * Nothing leads to a draft that was put off when its script has been deleted on another phone. It
   * becomes one of a new script then, and is offered again.
   */
  async releaseOrphanedEdits(): Promise<void> {
    if (!UserStore.shared().isLogin) return;
    for (const kept of this.edits) {
      if (!kept.id || (await this.cloud.findText(kept)) !== undefined) continue;
      Object.assign(kept, { copy: { sent: [] }, isPutOff: false });
      this.keep();
    }
  }

  /** Stores the edit screen's draft on the phone. Pass undefined if there is nothing to keep. */
  noteEdit(draft: DubbingScript | undefined): void {
    const { edited, edits } = this;
    if (draft) {
      edited.draft = draft;
      edited.isPutOff = false;
      edited.isGuests = !edited.id && !UserStore.shared().isLogin;
      edits.add(edited);
    } else edits.delete(edited);
    this.keep();
  }

  /**
   * Uploads the edited script, and rejects if that fails. If the app is ended meanwhile, the next
   * start goes on with it. Returns whether the user was told that it became a script of its own.
   */
  async saveEdit(draft: DubbingScript): Promise<boolean> {
    const { edited, unsaved } = this;
    const { id } = edited;
    const versions = [this.current, ...unsaved].filter((script) => id && script.id === id);
    const replaced = versions.filter((script) => script.isSettled || edited.knows(script.draft));
    for (const script of replaced) unsaved.delete(script);
    unsaved.add(Object.assign(edited, { draft }));
    this.noteEdit(undefined);
    try {
      await this.cloud.enqueue(async () => {
        const newer = await this.cloud.save(edited);
        if (newer) edited.take(newer);
        if (replaced.includes(this.current)) this.replaceCurrent(edited);
        for (const script of replaced) unsaved.delete(script);
      });
    } catch (error) {
      unsaved.delete(edited);
      for (const script of replaced) {
        // The edit may have arrived all the same. The user can still discard it.
        if (edited.knows(draft)) script.noteSent(draft);
        if (!script.isSettled) unsaved.add(script);
      }
      this.noteEdit(draft);
      throw error;
    }
    if (edited.isSettled) unsaved.delete(edited);
    this.keep();
    return edited.isSplitOff && edited.id !== id;
  }

  private replaceCurrent(edited: LocalScript): void {
    this.current = edited;
    this.editor.showScript(edited.draft, { keepsVoice: true });
  }

  // Login and logout

  /**
   * Drops the account's scripts. Returns true if the script in the editor belongs to a guest and
   * stays.
   */
  leaveAccount(): boolean {
    this.cloud.dropRequests();
    for (const scripts of [this.unsaved, this.edits]) {
      for (const script of scripts) if (!script.isGuests) scripts.delete(script);
    }
    const isGuests = this.unsaved.has(this.current);
    if (!isGuests) this.detach();
    return isGuests;
  }

  /** Restores the account's scripts from the phone, and opens one if the editor is empty. */
  async enterAccount(): Promise<void> {
    // Scripts of a guest who has just logged in are already here.
    const open = this.load(({ isGuests }) => !isGuests);
    if (!open) return;
    await this.editor.untilWritten();
    this.reopen(open);
  }

  restore(): void {
    const open = this.load(() => true);
    if (open) this.reopen(open);
  }

  private load(isWanted: (script: LocalScript) => boolean): LocalScript | undefined {
    const { open, others = [], edits = [] } = readKeptScripts();
    for (const script of others.filter(isWanted)) this.unsaved.add(script);
    for (const script of edits.filter(isWanted)) this.edits.add(script);
    if (!open || !isWanted(open)) return;
    this.unsaved.add(open);
    return open;
  }

  private reopen(script: LocalScript): void {
    if (this.editor.draft.text || !this.unsaved.has(script)) return;
    this.current = script;
    this.editor.showScript(script.draft);
  }

  private keep(): void {
    const { current, edits, unsaved } = this;
    writeKeptScripts({
      open: unsaved.has(current) ? current : undefined,
      others: [...unsaved].filter((script) => script !== current),
      edits: [...edits],
    });
  }
}
