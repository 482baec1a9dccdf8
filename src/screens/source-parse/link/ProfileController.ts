import { makeAutoObservable } from 'mobx';
import { emitter } from '@/services/emitter';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { emptyTip, tinted } from '../frame/emptyTip';
import type { SourceInfoItem } from '../model/parseResult';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseProfileCateController } from './categories/SourceParseProfileCateController';
import { type LinkTabController, takeText, watchContent } from './mix/linkTab';
import { SourceParseMixController } from './mix/SourceParseMixController';

const TAB = 'source_parse_profile';

/** The tab for the homepages of authors. */
export class ProfileController implements LinkTabController {
  static readonly shared = single(() => new ProfileController());

  readonly mixController = new SourceParseMixController();
  readonly profileCateController = new SourceParseProfileCateController();

  constructor() {
    makeAutoObservable(
      this,
      { mixController: false, profileCateController: false },
      { autoBind: true },
    );
    watchContent(this);
    emitter.on('clipboardLinkParseProfile', this.clipboardOkButtonHandler);
  }

  get subTabList(): SourceInfoItem[] {
    return SourceParseController.shared().findTab(TAB)?.sub_tab_info_list ?? [];
  }

  get profileEmptyTipRich(): string {
    return emptyTip(
      SourceParseController.shared().findTab(TAB),
      `支持：全网 ${tinted('热门平台')} 的主页链接`,
      '插件版完美支持dy、ks、xhs、tk等热门平台主页',
    );
  }

  /** Which works are wanted is known only once the link's categories are there. */
  async parsePasted(text: string): Promise<void> {
    const { mixController: mix, profileCateController: cate } = this;
    await cate.getCate(text, () => mix.content === text);
    void mix.didParseButtonClicked(
      cate.selected?.category,
      cate.persistSelectedCategoryIfRemembered,
    );
  }

  clipboardOkButtonHandler(text: string): void {
    const content = text.trim();
    if (!content) return;
    SourceParseController.shared().switchToTabByType(TAB);
    takeText(this, content).catch(reportFailure);
  }
}
