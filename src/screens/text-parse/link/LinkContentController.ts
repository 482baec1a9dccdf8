/*
 * Holds the text of the link field and starts an extraction from it. A press trims the text,
 * rejects it if it is empty or has no valid link, then asks for a login and hands over to
 * `runExtraction`. That function gets the two steps specific to links: preparing the source and
 * creating the task.
 */
import { makeAutoObservable } from 'mobx';
import { Keyboard } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { showToast } from '@/services/overlays';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { pickFirstValidLinkFromText } from '@/services/validators';
import { createTextParseLinkTask, failCreation } from '@/tasks';
import { runExtraction } from '../parsing/runExtraction';
import { TextParseController } from '../parsing/TextParseController';

export class LinkContentController {
  static readonly shared = single(() => new LinkContentController());

  /** Not cleared by an extraction, so it is still there after the failure page. */
  content = '';

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    forgetInputWithAccount(
      () => this.content,
      () => this.setContent(''),
    );
  }

  setContent(text: string): void {
    this.content = text;
  }

  async didParseButtonClicked(): Promise<void> {
    Keyboard.dismiss();
    // This constant is what both steps below use, so edits made during the extraction don't change
    // what is sent.
    const content = this.content.trim();
    if (!content) return showToast('请粘帖要提取文字的链接');
    // Only a check: the whole trimmed text is sent, including words around the link.
    if (!pickFirstValidLinkFromText(content)) {
      return showToast('请检查链接是否有效', { type: 'error' });
    }
    this.content = content;
    UmengHelper.onEvent(UmengEventId.EventButtonTextParseLinkParseClicked);
    // Comes after the trimmed text has been stored, so the input is still there after a detour to
    // the login.
    if (!UserStore.shared().checkLogin()) return;
    await runExtraction({
      taskType: 'link',
      async prepare() {
        TextParseController.shared().setParsingStep('creating');
        return { source_url: content };
      },
      create: (_, settings) =>
        createTextParseLinkTask({ ...settings, content }, { silent: true }).catch(failCreation),
    });
  }
}
