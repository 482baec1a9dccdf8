import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { getRejectCode, ResponseCode } from '@/services/request';
import { fetchDubbingScriptList, updateDubbingScript } from '../model/api';
import type { DubbingScript } from '../model/types';
import { hasSameWords, type LocalScript } from './LocalScript';

const RECENT_COUNT = 4;

function isRefusal(error: unknown): boolean {
  const code = getRejectCode(error);
  return code !== undefined && code !== ResponseCode.LOGIN_INVALID;
}

/** The account's scripts on the server. `ScriptSync` connects them to the editor. */
export class CloudScripts {
  /** The first page of the list. */
  scriptList: DubbingScript[] = [];
  uploading = false;
  /**
   * Queues all requests, so that a script is created only once, and the list is never older than
   * the last save.
   */
  private requests: Promise<unknown> = Promise.resolve();
  protected readonly account = latest();

  constructor() {
    makeObservable<this, 'setUploading'>(this, {
      scriptList: observableRef,
      uploading: observable,
      setScriptList: actionBound,
      setUploading: actionBound,
    });
  }

  setScriptList(list: DubbingScript[]): void {
    this.scriptList = list.slice(0, RECENT_COUNT);
  }

  protected enqueue<T>(request: () => Promise<T>): Promise<T> {
    const answer = this.requests.then(request);
    this.requests = answer.catch(() => {});
    return answer;
  }

  /** Ignores the running requests of the previous account, without waiting for them. */
  protected dropRequests(): void {
    this.account.drop();
    this.requests = Promise.resolve();
    this.setScriptList([]);
  }

  protected async readList(options?: { silent: boolean }): Promise<DubbingScript[] | undefined> {
    const isSameAccount = this.account.current();
    const page = await fetchDubbingScriptList(null, options).catch(() => undefined);
    return page && isSameAccount() ? (page.list ?? []) : undefined;
  }

  /** Updates a script without moving it, because the list may be open. */
  private updateScriptList(script: DubbingScript): void {
    const isListed = this.scriptList.some(({ text_id }) => text_id === script.text_id);
    this.setScriptList(
      isListed
        ? this.scriptList.map((recent) => (recent.text_id === script.text_id ? script : recent))
        : [script, ...this.scriptList],
    );
  }

  /**
   * Saves the user's version. If only the server's version has changed, it returns that instead; if
   * both have, or the script was deleted, the user's version is saved as a new script.
   */
  protected async save(script: LocalScript): Promise<DubbingScript | undefined> {
    const isSameAccount = this.account.current();
    const { draft = {} } = script;
    this.setUploading(true);
    try {
      const listed = await this.find(script);
      if (!isSameAccount()) throw new Error('The account has changed');
      // The script was deleted on this phone during the request.
      if (script.stateOf(draft) === 'saved') return;
      const isEditedElsewhere =
        script.cloudCopy?.text !== undefined &&
        !!listed &&
        !hasSameWords(listed, script.cloudCopy) &&
        !hasSameWords(listed, draft);
      if (isEditedElsewhere) this.updateScriptList(listed);
      if (isEditedElsewhere && hasSameWords(draft, script.cloudCopy)) return listed;
      // Only once, because a server that changes texts would otherwise get a new copy with every
      // save.
      const isSplitOff = isEditedElsewhere && !script.isSplitOff;
      const text_id = isSplitOff ? undefined : (listed?.text_id ?? script.id);
      const saved = { ...draft, text_id: await this.send({ ...draft, text_id }, !!listed) };
      if (!isSameAccount()) return;
      script.didSave(saved);
      this.updateScriptList(saved);
      if (!isSplitOff) return;
      script.isSplitOff = true;
      showToast('原脚本在别处已有修改，当前内容已另存为新脚本');
    } catch (error) {
      if (isRefusal(error)) script.refused = draft;
      else if (!script.id) script.unanswered = draft;
      throw error;
    } finally {
      this.setUploading(false);
    }
  }

  /** Only searches the first page, because older scripts have not been edited recently. */
  private async find({ id, unanswered }: LocalScript): Promise<DubbingScript | undefined> {
    if (!id && !unanswered) return;
    const list = await this.readList({ silent: true });
    return list?.find((listed) => (id ? listed.text_id === id : hasSameWords(listed, unanswered)));
  }

  /**
   * Resolves with the script's id. If the server rejects an unlisted script, which may have been
   * deleted, it is created again.
   */
  private async send(script: DubbingScript, isListed: boolean): Promise<string | undefined> {
    const { text_id } = script;
    const silent = !!text_id && !isListed;
    try {
      return (await updateDubbingScript(script, { silent }))?.text_id ?? text_id;
    } catch (error) {
      if (!silent || !isRefusal(error)) throw error;
      return (await updateDubbingScript({ ...script, text_id: undefined }))?.text_id;
    }
  }

  private setUploading(uploading: boolean): void {
    this.uploading = uploading;
  }
}
