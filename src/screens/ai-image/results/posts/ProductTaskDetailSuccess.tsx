/*
 * Shows a finished product post as a column of cards around one ProductPost. Callbacks of the
 * cards change the post, the observer renders the new values, and the export card assembles its
 * data from the same object.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { AiImageTask } from '@/tasks';
import { ProductCoverImageCard, ProductImageCard } from '../cards/imageCards';
import { AiImageDetailExportCard } from './AiImageDetailExportCard';
import { ProductPost } from './ProductPost';
import {
  CardTabs,
  ProductDetailNeirongCard,
  ProductDetailTitleCard,
  ProductDetailTopicCard,
} from './textCards';

export const ProductTaskDetailSuccess = observer(({ record }: { record: AiImageTask }) => {
  // Kept in state, so that the selection survives re-renders. The record is parsed on the first
  // render only.
  const [post] = useState(() => new ProductPost(record));
  // The index goes to the tabs as well as to the text card, so both change together. A single body
  // gets no tabs.
  const { bodies, activeTabIndex } = post;
  return (
    <>
      <ProductCoverImageCard
        urls={post.covers}
        selectedIndex={post.coverIndex}
        onSelectIndex={post.chooseCover}
      />
      <ProductImageCard urls={post.images} />
      <ProductDetailTitleCard
        titles={post.titles}
        selectedIndex={post.selectedTitleIndex}
        onSelectIndex={post.chooseTitle}
      />
      <ProductDetailNeirongCard
        title="内容"
        bodies={bodies}
        activeTabIndex={activeTabIndex}
        tabs={
          bodies.length > 1 && (
            <CardTabs
              tabs={bodies}
              shown={bodies[activeTabIndex]}
              onSelect={(_, index) => post.chooseBody(index)}
            />
          )
        }
      />
      <ProductDetailTopicCard post={post} />
      <AiImageDetailExportCard record={record} post={post} />
    </>
  );
});
