/*
 * Turns the text of the input into a displayed result and keeps that result consistent while
 * requests are running. A parse validates the text, requests it and hands the answer to
 * `showResult`, which empties everything and then fills the child controller for a post, for works
 * or for works that still wait. The next page goes through `append`, which relies on `cursor` and
 * `asked` still describing what is displayed. `reset` invalidates a page that is under way, so a
 * late answer cannot mix with a newer result.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { Keyboard } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { tryClearClipboardAfterSourceParseSuccess } from '@/services/clipboard';
import { latest } from '@/services/latest';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { pickFirstValidLinkFromText } from '@/services/validators';
import { fetchSourceParseMix } from '../../model/api';
import type { ParsedProfile, ProfileCursor, SourceParseInfo } from '../../model/parseResult';
import { SourceParseController } from '../../stores/SourceParseController';
import { SourceParseMixProfileController } from '../homepage/SourceParseMixProfileController';
import { SourceParseMixProfilePendingController } from '../pending/SourceParseMixProfilePendingController';
import { pendingItemOf } from '../pending/SourceParsePendingItem';
import { SourceParseMixSingleController } from '../post/SourceParseMixSingleController';
import { dedupePendingSourceList, dedupeProfileSourceList } from './dedupe';

/** Returns undefined for a homepage without works, which is shown like a post. */
function homepageOf({ profile }: SourceParseInfo): ParsedProfile | undefined {
  // Any other source type ends up as a post too, and so does a list that is not an array.
  const isKnown = profile?.source_type === 'profile' || profile?.source_type === 'profile_pending';
  return isKnown && Array.isArray(profile.list) && profile.list.length ? profile : undefined;
}

/** Extracts the link in a pasted text. The result is a post, or the works of an author. */
export class SourceParseMixController {
  /** The text in the input, which may contain more than the link. */
  content = '';
  /**
   * True from the press until the request settles. LoadMoreWorks shows a spinner instead of its
   * button meanwhile.
   */
  loadingMore = false;
  /** Cursor for the next page of the displayed homepage. */
  cursor: ProfileCursor | null = null;
  readonly singleController = new SourceParseMixSingleController();
  readonly profileController = new SourceParseMixProfileController();
  readonly profilePendingController = new SourceParseMixProfilePendingController();
  /** Request parameters of the displayed result. */
  private asked: { content: string; category?: string } = { content: '' };
  /** Guards against adding a late page to another homepage. */
  private readonly results = latest();

  constructor() {
    // The private fields have to be named in the type argument to be allowed in the overrides.
    // `autoBind` lets components take methods such as `setContent` off the object and call them
    // alone.
    makeAutoObservable<SourceParseMixController, 'asked' | 'results'>(
      this,
      {
        cursor: observableRef,
        singleController: false,
        profileController: false,
        profilePendingController: false,
        asked: false,
        results: false,
      },
      { autoBind: true },
    );
  }

  get hasHomepage(): boolean {
    const { profileController, profilePendingController } = this;
    return profileController.sourceList.length + profilePendingController.sourceList.length > 0;
  }

  /**
   * The explanation of a failed extraction counts as well, since it is stored as sources of the
   * post.
   */
  get hasResult(): boolean {
    return this.singleController.sourceList.length > 0 || this.hasHomepage;
  }

  setContent(text: string): void {
    this.content = text;
  }

  /**
   * Needed as an action of its own: MobX covers an async method only up to its first await, and
   * this is also called after it.
   */
  setLoadingMore(isLoading: boolean): void {
    this.loadingMore = isLoading;
  }

  setCursor(cursor: ProfileCursor | null): void {
    this.cursor = cursor;
  }

  /** `onFinally` is called after the request, even if it failed. */
  async didParseButtonClicked(category?: string, onFinally?: () => void): Promise<void> {
    Keyboard.dismiss();
    const content = this.content.trim();
    if (!content) return showToast('输入框内没有链接哦', { type: 'error' });
    if (!pickFirstValidLinkFromText(content)) {
      return showToast('请检查链接是否有效', { type: 'error' });
    }
    // Writes the trimmed text back, so that input, request and record agree.
    this.setContent(content);
    UmengHelper.onEvent(UmengEventId.EventClickParseButton, { parse_mode: 'single', category });
    // This check and the next one come before the `try`, so when they fail, neither the loading
    // overlay nor `onFinally` is involved.
    if (!UserStore.shared().checkLogin()) return;
    const line = SourceParseController.shared().selectedLineNode;
    if (!line) return;

    showLoading({ text: '提取中', type: 'primary' });
    try {
      const { line_node_type } = line;
      const answer = await fetchSourceParseMix({ content, cursor: null, category, line_node_type });
      // Set only once there is an answer. Until then it must describe the old result, because the
      // `catch` below compares with it.
      this.asked = { content, category };
      // A missing answer becomes an empty post, which clears the old result and shows the error
      // toast.
      this.showResult(content, answer?.source_info ?? {});
    } catch (error) {
      // Clears the result of another link, but keeps that of the same link, because a retry may
      // fail again.
      if (!this.isShown(content, category)) this.reset();
      reportFailure(error);
      this.singleController.saveContentRecord(content);
    } finally {
      hideLoading();
      onFinally?.();
    }
  }

  /** Sends the link and category that the cursor belongs to, whatever is selected by now. */
  async didLoadMoreButtonClicked(): Promise<void> {
    if (!UserStore.shared().checkLogin()) return;
    // Taken before the request. If `reset` runs while the request is under way, `isLatest()`
    // returns false.
    const isLatest = this.results.current();
    this.setLoadingMore(true);
    try {
      const line = SourceParseController.shared().selectedLineNode;
      // Leaves from inside the `try`, so `finally` still switches the spinner off.
      if (!line) return;
      const { asked, cursor } = this;
      const { line_node_type } = line;
      const answer = await fetchSourceParseMix({ ...asked, cursor, line_node_type });
      const profile = answer?.source_info?.profile;
      // Without a profile in the answer, list and cursor stay as they are, and the same page can
      // be requested again.
      if (isLatest() && profile) this.append(profile);
    } catch (error) {
      reportFailure(error);
    } finally {
      this.setLoadingMore(false);
    }
  }

  /**
   * Empties all three kinds of result, since the next one may be of another kind. The preview list
   * is shared beyond this controller and would otherwise keep sources of the old result.
   */
  reset(): void {
    this.results.drop();
    this.setCursor(null);
    this.singleController.setStatus(undefined);
    this.singleController.setSourceList([]);
    this.profileController.setSourceList([]);
    this.profileController.setSelectedIndexList([]);
    this.profilePendingController.setSourceList([]);
    SourceParseController.shared().setPreviewSourceList([]);
  }

  /** A result requested without a category matches all categories. */
  private isShown(content: string, category?: string): boolean {
    // With no category in `asked`, 'like' is compared with itself and matches. With 'post' in
    // `asked`, both 'like' and undefined fail to match.
    return content === this.asked.content && category === (this.asked.category ?? category);
  }

  private showResult(content: string, info: SourceParseInfo): void {
    this.reset();
    const homepage = homepageOf(info);
    if (homepage) this.showHomepage(content, homepage);
    else this.showPost(content, info);
    // Checked after filling, so it covers a post without sources and a homepage without works
    // alike.
    if (!this.hasResult) showToast('未提取到素材', { type: 'error' });
    // A failure that comes with an explanation has a result but no true status, so it does not
    // count as a success here.
    tryClearClipboardAfterSourceParseSuccess(this.hasResult && !!info.status);
  }

  /**
   * The new sources and status are stored first, because the handlers for saving to the album get
   * neither as an argument.
   */
  private showPost(content: string, { info_list = [], status, sniff_info }: SourceParseInfo): void {
    const single = this.singleController;
    single.replaceResult(info_list);
    single.setStatus(status);
    single.saveRecordHandler(content);
    single.autoSniffHandler(sniff_info);
    single.videoAutoSaveAlbumHandler();
    single.imageAutoSaveAlbumHandler();
  }

  private showHomepage(content: string, homepage: ParsedProfile): void {
    if (homepage.source_type === 'profile') {
      this.profileController.setSourceList(dedupeProfileSourceList(homepage.list ?? []));
      // Everything starts out selected, which `append` carries on for later pages.
      this.profileController.selectAll();
    } else {
      const items = dedupePendingSourceList((homepage.list ?? []).map(pendingItemOf));
      this.profilePendingController.setSourceList(items);
    }
    this.setCursor(homepage.cursor_info ?? null);
    const { name: text, avatar: poster } = homepage.author_info ?? {};
    // In the record, the author's name and avatar take the place of a text and a poster.
    this.singleController.saveContentRecord(content, { text, poster });
  }

  private append(page: ParsedProfile): void {
    const { profileController: works, profilePendingController: waiting } = this;
    if (page.source_type === 'profile') {
      // Read before the list grows, because a longer list would no longer be fully selected. If 2
      // of 2 works are selected, a third is selected too; if 2 of 3 are, a fourth is not.
      const wasAll = works.isSelectedAll && !!this.cursor;
      const before = this.cursor ? works.sourceList : [];
      // Old works go first and the first duplicate wins, so the selected indexes still point to
      // the same works.
      works.setSourceList(dedupeProfileSourceList([...before, ...(page.list ?? [])]));
      if (wasAll) works.selectAll();
    } else if (page.source_type === 'profile_pending') {
      const before = this.cursor ? waiting.sourceList : [];
      const items = [...before, ...(page.list ?? []).map(pendingItemOf)];
      // Gets the whole list, old items included, not just the new ones.
      waiting.extendSourceList(dedupePendingSourceList(items));
    } else return;
    // A page without a cursor ends the list. Null would hide the footer and make a later page
    // replace the works instead of extending them.
    this.setCursor(page.cursor_info ?? { has_more: false });
  }
}
