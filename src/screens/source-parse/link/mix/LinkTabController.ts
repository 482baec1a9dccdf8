import { reaction } from 'mobx';
import { quietly } from '@/services/quietly';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { pickFirstValidLinkFromText } from '@/services/validators';
import type { SourceParseTabInfo } from '../../model/configuration';
import type { SourceInfoItem } from '../../model/parseResult';
import { SourceParseProfileCateController } from '../categories/SourceParseProfileCateController';
import { SourceParseMixController } from './SourceParseMixController';

/** A tab that takes the link of a post or of an author, and shows what is behind it. */
export abstract class LinkTabController {
  readonly mixController = new SourceParseMixController();
  readonly profileCateController = new SourceParseProfileCateController();

  constructor() {
    const { mixController: mix, profileCateController: cate } = this;
    // Categories belong to the text in the input, and without a text there is no result.
    reaction(
      () => mix.content,
      (content) => {
        // Asked at every keystroke, so a lost connection is not reported: the extraction will do that.
        if (content) return quietly(cate.getCate(content, () => mix.content === content));
        cate.setCateList([]);
        cate.setPlatform('');
        mix.reset();
      },
    );
    forgetInputWithAccount(
      () => !!mix.content,
      () => mix.setContent(''),
    );
  }

  protected abstract get tab(): SourceParseTabInfo | undefined;

  /** Guides, shown until there is a result. */
  get subTabList(): SourceInfoItem[] {
    return this.tab?.sub_tab_info_list ?? [];
  }

  /** Puts a text into the input and goes on with its link, if it has one. */
  async takeText(text: string): Promise<void> {
    this.mixController.setContent(text);
    if (pickFirstValidLinkFromText(text)) await this.parsePasted(text);
  }

  parse(category?: string): void {
    const { persistSelectedCategoryIfRemembered } = this.profileCateController;
    void this.mixController.didParseButtonClicked(category, persistSelectedCategoryIfRemembered);
  }

  protected abstract parsePasted(text: string): Promise<void> | void;
}
