import { reaction } from 'mobx';
import { latest } from '@/services/latest';
import { quietly } from '@/services/quietly';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { pickFirstValidLinkFromText } from '@/services/validators';
import type { SourceParseTabInfo } from '../../model/configuration';
import type { SourceInfoItem } from '../../model/parseResult';
import { SourceParseProfileCateController } from '../categories/SourceParseProfileCateController';
import { SourceParseMixController } from './SourceParseMixController';

/** Base of the tabs that extract a link to a post or to an author's homepage. */
export abstract class LinkTabController {
  readonly mixController = new SourceParseMixController();
  readonly profileCateController = new SourceParseProfileCateController();
  /** Guards against extracting a pasted link late, when the user has already started another. */
  protected readonly extractions = latest();

  constructor() {
    const { mixController: mix, profileCateController: cate } = this;
    // Loads the categories of a new text. An empty text clears the result.
    reaction(
      () => mix.content,
      (content) => {
        // Runs for every keystroke, so errors are ignored; parsing the link will report them.
        if (content) return quietly(cate.getCate(content));
        cate.clear();
        mix.reset();
      },
    );
    forgetInputWithAccount(
      () => mix.content,
      () => mix.setContent(''),
    );
  }

  protected abstract get tab(): SourceParseTabInfo | undefined;

  /** Guides that are shown until there is a result. */
  get subTabList(): SourceInfoItem[] {
    return this.tab?.sub_tab_info_list ?? [];
  }

  /** Puts a text into the input, and parses its link if it has one. */
  async takeText(text: string): Promise<void> {
    this.mixController.setContent(text);
    if (pickFirstValidLinkFromText(text)) await this.parsePasted(text);
  }

  parse(category?: string): void {
    this.extractions.drop();
    const { persistSelectedCategoryIfRemembered } = this.profileCateController;
    void this.mixController.didParseButtonClicked(category, persistSelectedCategoryIfRemembered);
  }

  protected abstract parsePasted(text: string): Promise<void> | void;
}
