/*
 * Runs the extraction of single links: a pasted text is parsed at once, with no categories to wait
 * for. Text from the clipboardLinkParseSingle event is trimmed and, unless blank, handed to
 * takeText.
 */
import { emitter } from '@/services/emitter';
import { single } from '@/services/single';
import { emptyTip, tinted } from '../frame/emptyTip';
import { SourceParseController } from '../stores/SourceParseController';
import { LinkTabController } from './mix/LinkTabController';

/** The tab for single links. */
export class SingleContentController extends LinkTabController {
  static readonly shared = single(() => new SingleContentController());

  constructor() {
    super();
    emitter.on('clipboardLinkParseSingle', this.clipboardOkButtonHandler);
  }

  /**
   * Follows the active tab instead of a fixed type, so the empty tip changes with it.
   */
  protected get tab() {
    return SourceParseController.shared().activeTab;
  }

  get singleEmptyTipRich(): string {
    return emptyTip(
      this.tab,
      `支持：全网 ${tinted('3000+')} 短视频平台的链接`,
      '插件端、网页端、桌面端功能更强大',
    );
  }

  protected parsePasted(): void {
    this.parse();
  }

  clipboardOkButtonHandler = (text: string): void => {
    const content = text.trim();
    if (content) void this.takeText(content);
  };
}
