/*
 * Runs the extraction of author homepages: a pasted text loads its categories first, then is
 * parsed with the selected one. Text from the clipboardLinkParseProfile event takes the same path
 * after a switch to this tab.
 */
import { emitter } from '@/services/emitter';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { emptyTip, tinted } from '../frame/emptyTip';
import { SourceParseController } from '../stores/SourceParseController';
import { LinkTabController } from './mix/LinkTabController';

const TAB = 'source_parse_profile';

/** The tab for authors' homepages. */
export class ProfileController extends LinkTabController {
  static readonly shared = single(() => new ProfileController());

  constructor() {
    super();
    emitter.on('clipboardLinkParseProfile', this.clipboardOkButtonHandler);
  }

  protected get tab() {
    return SourceParseController.shared().findTab(TAB);
  }

  get profileEmptyTipRich(): string {
    return emptyTip(
      this.tab,
      `支持：全网 ${tinted('热门平台')} 的主页链接`,
      '插件版完美支持dy、ks、xhs、tk等热门平台主页',
    );
  }

  /** Loads the link's categories first, because the request needs the selected one. */
  protected async parsePasted(text: string): Promise<void> {
    const { mixController: mix, profileCateController: cate } = this;
    const isLatest = this.extractions.begin();
    // Asked again after the wait, since either can change meanwhile: a newer extraction ends
    // isLatest, an edit of the input ends the match with the text.
    const isWanted = () => isLatest() && mix.content === text;
    // A failure that still matters is rethrown, which also skips the parse below.
    await cate.getCate(text).catch((error) => {
      if (isWanted()) throw error;
    });
    if (isWanted()) this.parse(cate.selected?.category);
  }

  clipboardOkButtonHandler = (text: string): void => {
    const content = text.trim();
    // Blank text must stop here, before the switch moves the user to another tab.
    if (!content) return;
    SourceParseController.shared().switchToTabByType(TAB);
    this.takeText(content).catch(reportFailure);
  };
}
