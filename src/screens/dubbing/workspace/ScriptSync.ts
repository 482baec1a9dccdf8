import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import { UserStore } from '@/services/user';
import type { DubbingScript } from '../model/types';
import { CloudScripts } from './CloudScripts';
import { readKeptScripts, writeKeptScripts } from './keptScripts';
import { hasSameWords, LocalScript } from './LocalScript';

interface ScriptEditor {
  readonly draft: DubbingScript;
  /** The user is writing, and nothing may take the place of his text. */
  readonly isInUse: boolean;
  showScript(script: DubbingScript): void;
}

/**
 * Brings the user's scripts into the cloud, whichever screen they are written on. The phone keeps
 * what the cloud lacks, so that it outlasts a lost connection, an expired login and a restart.
 */
export class ScriptSync extends CloudScripts {
  scriptListLoading = false;
  hasScriptListFailed = false;
  /** The script in the editor. */
  private current = new LocalScript();
  /** Those of which the cloud lacks the user's version. */
  private readonly unsaved = new Set<LocalScript>();
  /** What is being typed on the edit screen; the cloud gets it when the user says so. */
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

  /** Saves the script as it is now, and all others that wait. */
  async updateScript(): Promise<void> {
    const { isLogin } = UserStore.shared();
    if (isLogin) for (const script of this.unsaved) script.isGuests = false;
    this.persist();
    if (isLogin) await this.enqueue(() => this.saveAll());
  }

  /** Has the phone keep the script as it is now. */
  persist(): void {
    this.noteDraft();
    this.keep();
  }

  /** Saves the script that was open; what the editor holds from now on is a new one. */
  startNew(): void {
    void this.updateScript();
    this.detach();
  }

  detach(): void {
    this.current = new LocalScript();
  }

  /** Saves the script that was open; gives the listed one in the user's version. */
  open(listed: DubbingScript): DubbingScript {
    void this.updateScript();
    this.current = this.findUnsaved(listed) ?? new LocalScript(listed);
    return this.latestOf(listed);
  }

  private noteDraft(): void {
    const { current, unsaved } = this;
    const { draft } = this.editor;
    if (!draft.text) {
      // An emptied script stays in the cloud as it was; one that never got there is gone.
      if (!current.id) unsaved.delete(current);
      // What a guest writes next is his own.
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

  /** The user's version of a script that the cloud has listed. */
  latestOf = (listed: DubbingScript): DubbingScript => ({
    ...listed,
    ...this.findUnsaved(listed)?.draft,
    text_id: listed.text_id,
  });

  /** Tells whether the list was read; after a failure it stays as it was. */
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

  /** The user has deleted it. In the editor its text stays, and becomes a new script when it is changed. */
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

  /** Gives the user's version to edit. */
  beginEdit(listed: DubbingScript): DubbingScript {
    this.edited = new LocalScript(this.findUnsaved(listed)?.cloudCopy ?? listed);
    return this.latestOf(listed);
  }

  /** Has the phone keep what was typed there; nothing once the user has left. */
  noteEdit(draft: DubbingScript | undefined): void {
    this.edited = draft && Object.assign(this.edited ?? new LocalScript(), { draft });
    this.keep();
  }

  /** Rejects when the cloud does not get it. Tells whether the editor has that script, and needs the new text. */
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

  // Whose they are

  /** Forgets what is the account's. Tells whether the script in the editor stays, being a guest's. */
  leaveAccount(): boolean {
    this.dropRequests();
    this.edited = undefined;
    for (const script of this.unsaved) if (!script.isGuests) this.unsaved.delete(script);
    const isGuests = this.unsaved.has(this.current);
    if (!isGuests) this.detach();
    return isGuests;
  }

  /** Takes up what the phone has kept for the account; gives the script to open when the editor is free. */
  enterAccount(): DubbingScript | undefined {
    // Those of the guest who has just logged in are here already.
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
