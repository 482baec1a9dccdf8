import { makeAutoObservable, observableRef } from 'mobx';
import {
  beginCreation,
  beginUpdate,
  type CloudCopy,
  type CloudList,
  findCopy,
  readCloudList,
} from '@/services/cloudCopy';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { cursorPage, type Page, type PageCursor } from '@/services/PagedList';
import { getRejectCode, ResponseCode } from '@/services/request';
import { fetchDubbingScriptList, updateDubbingScript } from '../model/api';
import type { DubbingScript } from '../model/types';
import { type LocalScript, textOf, toCloudText, voiceOf } from './LocalScript';

const RECENT_COUNT = 4;
/** Attempts to read a page after the first one, which shows that there is a connection. */
const PAGE_ATTEMPTS = 3;
/** A second one is needed if another phone saves the script at the same moment. */
const MAX_WRITES = 2;

type ListedScript = ReturnType<typeof toCloudText>;

function isRefusal(error: unknown): boolean {
  const code = getRejectCode(error);
  return code !== undefined && code !== ResponseCode.LOGIN_INVALID;
}

/** The account's scripts on the server. `ScriptSync` connects them to the editor. */
export class CloudScripts {
  /** The latest scripts. */
  scriptList: DubbingScript[] = [];
  scriptListLoading = false;
  hasScriptListFailed = false;
  uploading = false;
  /**
   * Queues all requests, so that a script is created only once, and the list is never older than
   * the last save.
   */
  private requests: Promise<unknown> = Promise.resolve();
  readonly account = latest();

  /** `persist` stores the scripts on the phone. */
  constructor(private readonly persist: () => void) {
    makeAutoObservable<this, 'requests' | 'persist'>(
      this,
      { scriptList: observableRef, requests: false, account: false, persist: false },
      { autoBind: true },
    );
  }

  enqueue<T>(request: () => Promise<T>): Promise<T> {
    const answer = this.requests.then(request);
    this.requests = answer.catch(() => {});
    return answer;
  }

  /** Ignores the running requests of the previous account, without waiting for them. */
  dropRequests(): void {
    this.account.drop();
    this.requests = Promise.resolve();
    this.setScriptList([]);
  }

  setScriptList(list: DubbingScript[]): void {
    this.scriptList = list.slice(0, RECENT_COUNT);
  }

  setScriptListLoading(loading: boolean): void {
    this.scriptListLoading = loading;
  }

  /** Reloads the latest scripts. Returns undefined if that fails; the list is unchanged then. */
  async refresh(): Promise<DubbingScript[] | undefined> {
    const isSameAccount = this.account.current();
    const page = await this.enqueue(() => fetchDubbingScriptList(null)).catch(() => undefined);
    const list = page && isSameAccount() ? (page.list ?? []) : undefined;
    this.didRefresh(list);
    return list;
  }

  private didRefresh(list: DubbingScript[] | undefined): void {
    if (list) this.setScriptList(list);
    this.hasScriptListFailed = !list;
    this.scriptListLoading = false;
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
   * Saves the user's version, and reads it back to know what the server has made of it. Returns the
   * server's version instead if only that has changed.
   */
  async save(script: LocalScript): Promise<DubbingScript | undefined> {
    let lost: unknown;
    try {
      for (let writes = 0; ; writes++) {
        this.setUploading(script.state !== 'saved');
        const list = await readCloudList(script.copy, this.readPage);
        // The user may have gone on writing.
        const { draft } = script;
        // The script was deleted on this phone during the request.
        if (script.isSettled) return;
        const listed = findCopy(script.copy, list.texts)?.script;
        const step = script.stepFor(draft, listed, writes > 0);
        if (listed && step !== 'update') this.updateScriptList(listed);
        if (listed && step === 'none') return this.didShow(script, draft, listed);
        if (listed && step === 'adopt') return listed;
        if (lost) throw lost;
        if (writes === MAX_WRITES) return;
        try {
          if (listed && step === 'update') await this.update(script, draft, listed);
          else await this.create(script, draft, list, !!listed);
        } catch (error) {
          if (isRefusal(error)) throw error;
          // If only the response was lost, the list shows that the server has the text.
          lost = error;
        }
      }
    } catch (error) {
      if (script.state !== 'saved') throw error;
    } finally {
      this.setUploading(false);
    }
  }

  /** Returns the server's text of a script. */
  findText(script: LocalScript): Promise<string | undefined> {
    return this.enqueue(async () => {
      const { texts } = await readCloudList(script.copy, this.readPage);
      return findCopy(script.copy, texts)?.text;
    });
  }

  /** A long list would never be complete if it had to be read again after each lost response. */
  private async readPage(
    cursor: PageCursor | null = null,
  ): Promise<Page<ListedScript, PageCursor>> {
    for (let attempt = 1; ; attempt++) {
      try {
        const page = await this.ofSameAccount(fetchDubbingScriptList(cursor, { silent: true }));
        if (page) return cursorPage(page.list?.map(toCloudText), page.cursor);
        throw new Error('The answer is empty');
      } catch (error) {
        if (!cursor || attempt === PAGE_ATTEMPTS || isRefusal(error)) throw error;
      }
    }
  }

  private update(script: LocalScript, draft: DubbingScript, listed: DubbingScript): Promise<void> {
    // A voice that was changed on another phone stays, unless the user has changed it here as well.
    const voice = script.hasSavedVoice(draft) ? voiceOf(listed) : undefined;
    const copy = beginUpdate(script.copy, textOf(draft), toCloudText(listed));
    return this.send(script, draft, copy, { ...draft, ...voice, text_id: listed.text_id });
  }

  private create(
    script: LocalScript,
    draft: DubbingScript,
    list: CloudList<ListedScript>,
    isSplitOff: boolean,
  ): Promise<void> {
    // Otherwise the response to an earlier attempt was lost.
    if (script.id) script.isSplitOff = isSplitOff;
    const copy = beginCreation(script.copy, textOf(draft), list);
    return this.send(script, draft, copy, { ...draft, text_id: undefined });
  }

  private async send(
    script: LocalScript,
    draft: DubbingScript,
    copy: CloudCopy,
    version: DubbingScript,
  ): Promise<void> {
    const former = script.copy;
    script.copy = copy;
    // The user may delete the script during the request.
    const isForgotten = () => script.copy !== copy;
    this.persist();
    try {
      const answer = await this.ofSameAccount(updateDubbingScript(version));
      const text_id = answer?.text_id ?? version.text_id;
      // Without an id, the script is found in the list.
      if (!text_id || isForgotten()) return;
      this.updateScriptList({ ...version, text_id });
      this.didSave(script, draft, { ...copy, id: text_id });
    } catch (error) {
      if (isRefusal(error) && !isForgotten()) {
        Object.assign(script, { copy: former, refused: draft });
      }
      throw error;
    }
  }

  private async ofSameAccount<T>(request: Promise<T>): Promise<T> {
    const isSameAccount = this.account.current();
    const answer = await request;
    if (!isSameAccount()) throw new Error('The account has changed');
    return answer;
  }

  private didShow(script: LocalScript, draft: DubbingScript, listed: DubbingScript): undefined {
    const { id, text } = toCloudText(listed);
    this.didSave(script, draft, { id, shown: text, sent: [] });
  }

  private didSave(script: LocalScript, draft: DubbingScript, copy: CloudCopy): void {
    const isNew = !script.id;
    script.didSave(draft, copy);
    if (isNew && script.isSplitOff) showToast('原脚本在别处已有修改，当前内容已另存为新脚本');
  }

  private setUploading(uploading: boolean): void {
    this.uploading = uploading;
  }
}
