import { reaction } from 'mobx';
import { quietly } from '@/services/quietly';
import type { SourceParseProfileCateController } from '../categories/SourceParseProfileCateController';
import type { SourceParseMixController } from '../mix/SourceParseMixController';
import type { SourceInfoItem } from '../model/parseResult';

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
      // The request layer has told the user of a failure.
      if (content) return quietly(cate.getCate(content, () => mix.content === content));
      cate.setCateList([]);
      cate.setPlatform('');
      mix.reset();
    },
  );
}
