/*
 * Holds the text typed or pasted for page sniffing and opens the sniffing browser with the first
 * valid link in it. Text arrives from the input box, the paste button or the
 * clipboardLinkParseSniff event, which SourceParseController emits while this tab is active. The
 * last two go through takeText, which stores the text and then acts as if the start button had
 * been tapped.
 */
import { makeAutoObservable } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { emitter } from '@/services/emitter';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { extractFirstLink, pickFirstValidLinkFromText } from '@/services/validators';
import { emptyTip, tinted } from '../frame/emptyTip';
import type { SourceInfoItem } from '../model/parseResult';
import { SourceParseController } from '../stores/SourceParseController';

const TAB = 'source_parse_sniff';

/** The tab that opens a web page in the sniffing browser. */
export class SniffContentController {
  static readonly shared = single(() => new SniffContentController());

  content = '';

  constructor() {
    // Has to run before the handler is registered below, so that the emitter gets the bound
    // function.
    makeAutoObservable(this, {}, { autoBind: true });
    emitter.on('clipboardLinkParseSniff', this.clipboardOkButtonHandler);
    forgetInputWithAccount(
      () => this.content,
      () => this.setContent(''),
    );
  }

  get subTabList(): SourceInfoItem[] {
    return SourceParseController.shared().findTab(TAB)?.sub_tab_info_list ?? [];
  }

  get sniffEmptyTipRich(): string {
    return emptyTip(
      SourceParseController.shared().findTab(TAB),
      `粘贴 ${tinted('网页链接')}，一键嗅探页面内视频、图片等素材`,
      '插件端、网页端、桌面端能力更强大',
    );
  }

  setContent(text: string): void {
    this.content = text;
  }

  /**
   * Returns an empty string if the text has no usable link, which the click handler takes as
   * invalid input.
   */
  resolveSniffUrlFromContent(): string {
    return extractFirstLink(pickFirstValidLinkFromText(this.content)) ?? '';
  }

  /**
   * The event is reported before the login check, so taps without a login count too. The entered
   * text stays when the check stops the method.
   */
  didSniffButtonClicked(): void {
    UmengHelper.onEvent(UmengEventId.EventClickSniffSource, { entry_from: TAB });
    if (!UserStore.shared().checkLogin()) return;
    const url = this.resolveSniffUrlFromContent();
    if (url) navigate('Sniff', { url });
    else showToast('请检查链接是否有效');
  }

  /** Enters a text, and opens its link if it contains one. */
  takeText(text: string): void {
    // The text must be stored first, because the click handler reads the link from the content and
    // not from an argument.
    this.setContent(text);
    if (pickFirstValidLinkFromText(text)) this.didSniffButtonClicked();
  }

  /**
   * Blank text leaves both the tab and the earlier input untouched.
   */
  clipboardOkButtonHandler(text: string): void {
    const content = text.trim();
    if (!content) return;
    SourceParseController.shared().switchToTabByType(TAB);
    this.takeText(content);
  }
}
