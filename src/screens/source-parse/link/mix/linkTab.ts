import { reaction } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';
import { pickFirstValidLinkFromText } from '@/services/validators';
import type { SourceInfoItem } from '../../model/parseResult';
import type { SourceParseProfileCateController } from '../categories/SourceParseProfileCateController';
import type { SourceParseMixController } from './SourceParseMixController';

/** A tab that takes the link of a post or of an author, and shows what is behind it. */
export interface LinkTabController {
  readonly mixController: SourceParseMixController;
  readonly profileCateController: SourceParseProfileCateController;
  /** Guides, shown until there is a result. */
  readonly subTabList: SourceInfoItem[];
  /** Starts the extraction of a text that has just been put into the input. */
  parsePasted(text: string): Promise<void>;
}

/** Categories belong to the text in the input, and without a text there is no result. */
export function watchContent({
  mixController: mix,
  profileCateController: cate,
}: LinkTabController) {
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
  onLifecycle('accountChanged', () => mix.setContent(''));
}

/** Puts a text into the input of a tab and goes on with its link, if it has one. */
export async function takeText(tab: LinkTabController, text: string): Promise<void> {
  tab.mixController.setContent(text);
  if (pickFirstValidLinkFromText(text)) await tab.parsePasted(text);
}
