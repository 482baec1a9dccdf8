/*
 * Runs the feedback form, the list of earlier feedback and one open conversation on shared
 * observable state. Async methods copy their input and take visit checks before the first await,
 * then ask these checks before they write back, so a late answer cannot alter a form, conversation
 * or account that has been replaced. Sent content is subtracted from a draft rather than cleared,
 * which keeps what was typed meanwhile. Reactions store unsent text for a later start of the app,
 * and resetting a form or conversation discards it. openForm and resetDetail must therefore run
 * when a screen opens.
 */
import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { isActiveRoute } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { errorMessage, RequestRejectError, reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { TypedText } from '@/services/TypedText';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import * as api from './api';
import { Draft, uploadImages } from './Draft';
import { tryShowNotificationPermissionGuide } from './notificationGuide';

export const MIN_CONTENT_LENGTH = 10;

/**
 * Failed uploads and lost connections have their own messages. `reportFailure` avoids showing the
 * server's message twice.
 */
function tellFailure(error: unknown, fallback: string): void {
  if (error instanceof RequestRejectError) reportFailure(error, fallback);
  else showToast(errorMessage(error, fallback));
}

/**
 * Loads page 1 if the list passes no cursor, and hands the returned cursor on for the next page.
 */
async function fetchPage({ page_index = 1 }: PageCursor = {}) {
  const answer = await api.fetchFeedbackList({ cursor: { page_index }, page_count: 20 });
  return cursorPage(answer?.list, answer?.cursor);
}

/** Holds the feedback form, the list of earlier feedback, and the open conversation. */
export class FeedbackController {
  static readonly shared = single(() => new FeedbackController());

  category = 'suggestion';
  readonly form = new Draft();
  /**
   * The text that the form was opened with. While the form still equals it, the user has entered
   * nothing worth storing or asking about.
   */
  private initialText = '';
  private readonly typed = new TypedText('feedback');
  isSubmitting = false;
  readonly records = new PagedList<api.FeedbackRecord>({
    fetchPage,
    keyOf: ({ feedback_id }) => String(feedback_id),
    onError: (error) => tellFailure(error, '加载失败'),
  });
  detail: api.FeedbackDetailInfo | null = null;
  hasDetailFailed = false;
  readonly reply = new Draft();
  /**
   * Stays undefined until a detail has loaded, because the storage key contains the feedback id.
   */
  private typedReply: TypedText | undefined = undefined;
  isSendingReply = false;
  unreadCount = 0;
  /**
   * Each entry marks a period in which answers may still be applied. Calling drop ends the period,
   * so checks taken earlier with current or begin return false.
   */
  private readonly visits = { account: latest(), form: latest(), detail: latest() };

  constructor() {
    makeAutoObservable<this, 'visits' | 'typed' | 'typedReply'>(
      this,
      { detail: observableRef, visits: false, typed: false, typedReply: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', this.forgetAccount);
    // The form has its own rule here instead of being cleared in forgetAccount, because a guest's
    // input has to survive the login.
    forgetInputWithAccount(() => [this.form.text, this.form.images], this.resetForm);
    // Reactions run after the outermost action has ended. openForm clears and refills the text in
    // one action, so this sees the final text and does not drop the stored one in between.
    reaction(
      () => this.form.text,
      (content) =>
        content === this.initialText ? this.typed.drop() : this.typed.keep({ content }),
    );
    reaction(
      () => this.reply.text,
      (content) => (content ? this.typedReply?.keep({ content }) : this.typedReply?.drop()),
    );
  }

  /** `initialContent` describes a failure, so it selects the category for bugs. */
  openForm(initialContent?: string): void {
    this.resetForm();
    if (UserStore.shared().isLogin) void this.fetchUnreadCount();
    if (typeof initialContent === 'string' && initialContent) {
      this.setCategory('bug');
      this.initialText = initialContent;
    }
    // With '视频降重失败' prepared and '打了很久' kept, the form shows both with a blank line between them.
    // If the kept text already contains the prepared one, it is used as it is, so repeated
    // openings do not pile up copies. Without prepared text the includes test is true for any kept
    // text.
    const kept = this.typed.read()?.content ?? '';
    const isKeptApart = kept && !kept.includes(this.initialText);
    this.form.setText(isKeptApart ? `${this.initialText}\n\n${kept}` : kept || this.initialText);
  }

  /** Resets the form. A submission in progress no longer changes it. */
  resetForm(): void {
    this.visits.form.drop();
    this.category = 'suggestion';
    this.form.clear();
    this.initialText = '';
  }

  /** Returns true if the user is asked first, because leaving would lose what was entered. */
  beforeBack(): boolean {
    const { text, images } = this.form;
    // askBeforeLeaving runs only if something differs, so an untouched form closes without a
    // question. Added whitespace at either end does not count as a change.
    return (text.trim() !== this.initialText.trim() || images.length > 0) && askBeforeLeaving();
  }

  setCategory(value: string): void {
    this.category = value;
  }

  async didSubmitButtonClicked(): Promise<void> {
    if (this.isSubmitting) return;
    // Read before the uploads, because the form can be edited or reopened meanwhile.
    const { category } = this;
    const { text: content, images: uris } = this.form;
    // Blankness is tested on trimmed text, but the length below counts spaces too: ' abcdefgh '
    // has 10 characters and passes. The content is also sent untrimmed.
    if (!content.trim()) return showToast('请输入反馈内容');
    if (content.length < MIN_CONTENT_LENGTH) return showToast('反馈内容不能少于10个字');
    // Local tools open this screen without a login.
    if (!UserStore.shared().checkLogin()) return;
    // Both checks must be taken before the first await, while they still describe the account and
    // form that were tapped.
    const isSameAccount = this.visits.account.current();
    const isSameVisit = this.visits.form.current();
    this.isSubmitting = true;
    try {
      // A failed upload skips the submission and leaves the draft unchanged, so the user can try
      // again.
      const images = await uploadImages(uris);
      // The pictures went up under the earlier account, so the message must not follow under
      // another one. The finally block still releases the button.
      if (!isSameAccount()) return;
      await api.submitFeedback({ category, content, images });
      showToast('反馈提交成功', { type: 'success' });
      if (isSameVisit()) await this.leaveForm({ text: content, images: uris });
    } catch (error) {
      tellFailure(error, '提交失败，请重试');
    } finally {
      // Code after an await runs outside the action, so the change needs an action of its own.
      runInAction(() => {
        this.isSubmitting = false;
      });
    }
  }

  private async leaveForm(sent: Pick<Draft, 'text' | 'images'>): Promise<void> {
    // The prepared text has been sent with the rest. Whatever remains is the user's own and must
    // be compared with an empty text from now on.
    this.initialText = '';
    this.form.removeSent(sent);
    // The user has gone on writing.
    if (!this.form.isEmpty) return;
    this.resetForm();
    // Must follow resetForm, which ends the current visit. A check taken earlier would already be
    // false, and the guide would find the form gone.
    const isSameVisit = this.visits.form.current();
    return tryShowNotificationPermissionGuide(() => isSameVisit() && isActiveRoute('Feedback'));
  }

  async deleteFeedbackItem(id: api.FeedbackId): Promise<void> {
    try {
      await api.deleteFeedback(id);
      // The row goes after the server has accepted the deletion, so a failure leaves the list
      // intact.
      this.records.remove(({ feedback_id }) => feedback_id === id);
      showToast('删除成功', { type: 'success' });
    } catch (error) {
      tellFailure(error, '删除失败');
    }
  }

  resetDetail(): void {
    this.visits.detail.drop();
    this.detail = null;
    this.hasDetailFailed = false;
    this.reply.clear();
    // An explicit drop is needed. The reaction to the cleared reply runs after this action, when
    // typedReply is already undefined.
    this.typedReply?.drop();
    this.typedReply = undefined;
  }

  async fetchDetail(id: api.FeedbackId): Promise<void> {
    // Starting a load outdates the previous one, so of two overlapping loads the later one decides
    // what is shown.
    const isLatest = this.visits.detail.begin();
    this.hasDetailFailed = false;
    try {
      const detail = await api.fetchFeedbackDetail(id);
      // An empty answer is treated as a failure, so the screen can offer a retry instead of
      // waiting on.
      if (!detail) throw new Error('加载失败');
      if (isLatest()) this.showDetail(detail);
    } catch (error) {
      if (!isLatest()) return;
      tellFailure(error, '加载失败');
      runInAction(() => {
        this.hasDetailFailed = true;
      });
    }
  }

  private showDetail(detail: api.FeedbackDetailInfo): void {
    this.detail = detail;
    this._markListItemRead(detail.feedback_id);
    // A reload within the same visit keeps the existing store and does not restore the text again.
    if (this.typedReply) return;
    this.typedReply = new TypedText(`feedback-reply-${detail.feedback_id}`);
    const { content } = this.typedReply.read() ?? {};
    if (content && !this.reply.text) this.reply.setText(content);
  }

  private _markListItemRead(id: api.FeedbackId): void {
    const isUnread = (row: api.FeedbackRecord) => row.feedback_id === id && row.has_unread === 1;
    // The count goes down only for a row that is loaded and unread. Patching the row first makes a
    // second visit find none, so one feedback is not subtracted twice.
    if (!this.records.items.some(isUnread)) return;
    this.records.patch(isUnread, { has_unread: 0 });
    this.setUnreadCount(Math.max(0, this.unreadCount - 1));
  }

  beforeBackFromDetail(): boolean {
    return !this.reply.isEmpty && askBeforeLeaving();
  }

  async sendReply(): Promise<void> {
    if (!this.detail || this.reply.isEmpty || this.isSendingReply) return;
    // Read before the uploads, because another feedback may be open when they end.
    const { feedback_id } = this.detail;
    const { text, images } = this.reply;
    const isSameAccount = this.visits.account.current();
    const isSameVisit = this.visits.detail.current();
    this.isSendingReply = true;
    try {
      const urls = await uploadImages(images);
      if (!isSameAccount()) return;
      // The reply is sent trimmed, but removeSent below gets the untrimmed text, because that is
      // what the draft starts with.
      const message = { content: text.trim(), images: urls };
      const sent = await api.replyFeedback({ feedback_id, ...message });
      if (isSameVisit()) this.reply.removeSent({ text, images });
      // This depends on the feedback id and not on the visit, so a conversation that was closed
      // and reopened during the upload still receives the reply.
      if (sent) this.appendReply(feedback_id, sent);
    } catch (error) {
      tellFailure(error, '发送失败');
    } finally {
      runInAction(() => {
        this.isSendingReply = false;
      });
    }
  }

  private appendReply(id: api.FeedbackId, sent: api.FeedbackReply): void {
    if (this.detail?.feedback_id !== id) return;
    // If the feedback was reopened meanwhile, it may already contain the reply.
    const replies = [...(this.detail.replies ?? []).filter((reply) => reply.id !== sent.id), sent];
    // detail is observed by reference, so a new object is needed to notify the screen. Changing
    // replies in place would not redraw it.
    this.detail = { ...this.detail, replies, reply_count: replies.length };
  }

  setUnreadCount(count: number): void {
    this.unreadCount = count;
  }

  /** Never rejects. A failure keeps the count. */
  async fetchUnreadCount(): Promise<void> {
    const isSameAccount = this.visits.account.current();
    try {
      const answer = await api.fetchFeedbackUnreadCount();
      if (isSameAccount()) this.setUnreadCount(answer?.unread_count ?? 0);
    } catch {}
  }

  private forgetAccount(): void {
    // Ending the account period first makes open requests discard their answers instead of
    // refilling the state cleared here.
    this.visits.account.drop();
    this.resetDetail();
    this.records.reset();
    this.unreadCount = 0;
  }
}
