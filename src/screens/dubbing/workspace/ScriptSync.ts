import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import { UserStore } from '@/services/user';
import type { DubbingScript } from '../model/types';
import { CloudScripts } from './CloudScripts';
import { readKeptScripts, writeKeptScripts } from './keptScripts';
import { hasSameWords, LocalScript } from './LocalScript';

interface ScriptEditor {
  readonly draft: DubbingScript;
  /** Whether the user is writing. His text must not be replaced then. */
  readonly isInUse: boolean;
  showScript(script: DubbingScript): void;
}

/**
 * Synchronises the user's scripts with the cloud, for all screens that edit them. The phone stores
 * what the cloud lacks, so it survives a lost connection, an expired login and a restart.
 */
export class ScriptSync extends CloudScripts {
  scriptListLoading = false;
  hasScriptListFailed = false;
  /** The script in the editor. */
  private current = new LocalScript();
  /** Scripts whose latest version isn't in the cloud yet. */
  private readonly unsaved = new Set<LocalScript>();
  /** Draft of the edit screen. Uploaded only when the user saves it. */
  private edited: LocalScript | undefined;

  constructor(private readonly editor: ScriptEditor) {
    super();
    makeObservable<this, 'current' | 'didRefresh'>(this, {
      scriptListLoading: observable,
      hasScriptListFailed: observable,
      current: observableRef,
      currentScriptId: computed,
      needUpdateScript: computed,
      updateScript: actionBound,
      persist: actionBound,
      detach: actionBound,
      open: actionBound,
      refreshScriptList: actionBound,
      didRefresh: actionBound,
      restore: actionBound,
    });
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
    if (isLogin) for (const script of this.unsaved) script.isGuests = false;
    this.persist();
    if (isLogin) await this.enqueue(() => this.saveAll());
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
    this.current = this.findUnsaved(listed) ?? new LocalScript(listed);
    return this.latestOf(listed);
  }

  private noteDraft(): void {
    const { current, unsaved } = this;
    const { draft } = this.editor;
    if (!draft.text) {
      // An emptied script is left unchanged in the cloud. It is dropped if it was never uploaded.
      if (!current.id) unsaved.delete(current);
      // What a guest writes next is a new script of his own.
      else if (!UserStore.shared().isLogin) this.detach();
      return;
    }
    if (!unsaved.has(current)) {
      if (current.stateOf(draft) === 'saved') return;
      current.isGuests = !current.cloudCopy && !UserStore.shared().isLogin;
      unsaved.add(current);
    }
    current.draft = draft;
  }

  private async saveAll(): Promise<void> {
    const isSameAccount = this.account.current();
    for (const script of this.unsaved) {
      if (!UserStore.shared().isLogin) return;
      if (script.state === 'waiting') {
        const newer = await this.save(script).catch(() => undefined);
        if (!isSameAccount()) return;
        if (newer) this.takeNewer(script, newer);
      }
      if (script.state === 'saved') this.unsaved.delete(script);
    }
    this.persist();
  }

  private takeNewer(script: LocalScript, newer: DubbingScript): void {
    const isOpen = script === this.current;
    if (isOpen && this.editor.isInUse) return;
    script.didSave(newer);
    script.draft = undefined;
    this.unsaved.delete(script);
    if (isOpen) this.editor.showScript(newer);
  }

  // The other scripts

  /** Returns the user's version of a script from the cloud's list. */
  latestOf = (listed: DubbingScript): DubbingScript => ({
    ...listed,
    ...this.findUnsaved(listed)?.draft,
    text_id: listed.text_id,
  });

  /** Returns false if loading has failed; the list is unchanged then. */
  async refreshScriptList(): Promise<boolean> {
    if (!UserStore.shared().isLogin) return false;
    this.scriptListLoading = true;
    for (const script of this.unsaved) script.refused = undefined;
    await this.updateScript();
    const list = await this.enqueue(() => this.readList());
    if (list) this.setScriptList(list);
    this.didRefresh(!!list);
    const { id, cloudCopy } = this.current;
    const listed = list?.find(({ text_id }) => id && text_id === id);
    if (listed && !this.needUpdateScript && !hasSameWords(listed, cloudCopy)) {
      this.takeNewer(this.current, listed);
    }
    return !!list;
  }

  /**
   * Called when the user has deleted a script. Its text stays in the editor, and becomes a new
   * script when it is changed.
   */
  forget(textId: string | undefined): void {
    this.setScriptList(this.scriptList.filter(({ text_id }) => text_id !== textId));
    for (const script of new Set([this.current, ...this.unsaved])) {
      if (!script.id || script.id !== textId) continue;
      const version = script === this.current ? this.editor.draft : script.draft;
      script.didSave({ ...version, text_id: undefined });
      this.unsaved.delete(script);
    }
    this.keep();
  }

  private didRefresh(isRead: boolean): void {
    this.hasScriptListFailed = !isRead;
    this.scriptListLoading = false;
  }

  private findUnsaved({ text_id }: DubbingScript): LocalScript | undefined {
    return [...this.unsaved].find(({ id }) => id && id === text_id);
  }

  // The edit screen

  /** Returns the user's version for editing. */
  beginEdit(listed: DubbingScript): DubbingScript {
    this.edited = new LocalScript(this.findUnsaved(listed)?.cloudCopy ?? listed);
    return this.latestOf(listed);
  }

  /** Stores the edit screen's draft on the phone. Pass undefined when the user has left. */
  noteEdit(draft: DubbingScript | undefined): void {
    this.edited = draft && Object.assign(this.edited ?? new LocalScript(), { draft });
    this.keep();
  }

  /**
   * Uploads the edited script, and rejects if that fails. Returns whether the editor has the same
   * script open and must show the new text.
   */
  async saveEdit(draft: DubbingScript): Promise<boolean> {
    const edited = this.edited ?? new LocalScript();
    const { id } = edited;
    edited.draft = draft;
    this.keep();
    await this.enqueue(() => this.save(edited));
    const sameOnes = [this.current, ...this.unsaved].filter((script) => id && script.id === id);
    for (const script of sameOnes) {
      script.didSave(edited.cloudCopy!);
      script.draft = draft;
    }
    return sameOnes.includes(this.current);
  }

  // Login and logout

  /**
   * Drops the account's scripts. Returns true if the script in the editor belongs to a guest and
   * stays.
   */
  leaveAccount(): boolean {
    this.dropRequests();
    this.edited = undefined;
    for (const script of this.unsaved) if (!script.isGuests) this.unsaved.delete(script);
    const isGuests = this.unsaved.has(this.current);
    if (!isGuests) this.detach();
    return isGuests;
  }

  /**
   * Restores the account's scripts from the phone. Returns the script to open if the editor is
   * empty.
   */
  enterAccount(): DubbingScript | undefined {
    // Scripts of a guest who has just logged in are already here.
    return this.restore(({ isGuests }) => !isGuests);
  }

  restore(isWanted: (script: LocalScript) => boolean = () => true): DubbingScript | undefined {
    const { open, others } = readKeptScripts();
    for (const script of others.filter(isWanted)) this.unsaved.add(script);
    if (!open || !isWanted(open)) return;
    this.unsaved.add(open);
    if (this.editor.draft.text) return;
    this.current = open;
    return open.draft;
  }

  private keep(): void {
    const { current, edited, unsaved } = this;
    const others = [...unsaved].filter((script) => script !== current);
    if (edited?.draft?.text && edited.state !== 'saved') others.push(edited);
    writeKeptScripts(unsaved.has(current) ? current : undefined, others);
  }
}
