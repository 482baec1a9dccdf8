import { makeAutoObservable } from 'mobx';
import { emitter } from '@/services/emitter';
import { single } from '@/services/single';
import { emptyTip, tinted } from '../frame/emptyTip';
import type { SourceInfoItem } from '../model/parseResult';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseProfileCateController } from './categories/SourceParseProfileCateController';
import { type LinkTabController, takeText, watchContent } from './mix/linkTab';
import { SourceParseMixController } from './mix/SourceParseMixController';

/** The tab for one link at a time. */
export class SingleContentController implements LinkTabController {
  static readonly shared = single(() => new SingleContentController());

  readonly mixController = new SourceParseMixController();
  readonly profileCateController = new SourceParseProfileCateController();

  constructor() {
    makeAutoObservable(
      this,
      { mixController: false, profileCateController: false },
      { autoBind: true },
    );
    watchContent(this);
    emitter.on('clipboardLinkParseSingle', this.clipboardOkButtonHandler);
  }

  get subTabList(): SourceInfoItem[] {
    return SourceParseController.shared().activeTab?.sub_tab_info_list ?? [];
  }

  get singleEmptyTipRich(): string {
    return emptyTip(
      SourceParseController.shared().activeTab,
      `支持：全网 ${tinted('3000+')} 短视频平台的链接`,
      '插件端、网页端、桌面端功能更强大',
    );
  }

  async parsePasted(): Promise<void> {
    const { persistSelectedCategoryIfRemembered } = this.profileCateController;
    void this.mixController.didParseButtonClicked(undefined, persistSelectedCategoryIfRemembered);
  }

  clipboardOkButtonHandler(text: string): void {
    const content = text.trim();
    if (content) void takeText(this, content);
  }
}
