/*
 * Shows text and list components with sample data made up on the spot. `Search` keeps the typed
 * value, while `Pages` loads a list from `sampleList`, which imitates a slow server whose first
 * answer is an error, so loading, failure and further pages can all be seen. The remaining samples
 * are static.
 */
import { useEffect, useState } from 'react';
import {
  AiNotice,
  BannerGrid,
  Markdown,
  PagedRows,
  type RowProps,
  SearchField,
  Text,
  Triangle,
} from '@/components';
import { PagedList } from '@/services/PagedList';
import { wait } from '@/services/waiting';
import { colors } from '@/theme';
import { GalleryItem, Row } from '../Section';
import { samplePicture } from './samplePicture';

/**
 * Puts awkward cases side by side, such as bold text that ends in a full-width colon and a quote
 * directly after a list. Blank lines and their absence are part of the sample.
 */
const markdown = `# 番茄鸡蛋面
**重点：**十分钟做好，*不必*提前备料，用 \`中火\` 就够。
### 步骤
1. 番茄切小块，先炒出沙，再加热水，煮到汤色变红、微微发稠。

2. 鸡蛋单独炒。
- 面条煮到八成熟
> 在汤里再滚一分钟更入味。
---
\`\`\`
盐 2 克
\`\`\``;

function Search() {
  const [value, onChangeText] = useState('');
  // Both fields share this value, so typing in one also fills the other.
  const field = { value, onChangeText, autoFocus: false, onCancel: () => onChangeText('') };
  return (
    <GalleryItem name="SearchField">
      <SearchField {...field} placeholder="搜索主播名称" />
      <SearchField {...field} placeholder="请输入关键词查找" compact />
    </GalleryItem>
  );
}

/** Three pages. The very first request fails. */
function sampleList() {
  // Belongs to one list, so every new list fails once again.
  let requests = 0;
  return new PagedList<string, number>({
    async fetchPage(page = 1) {
      await wait(600);
      if (++requests === 1) throw new Error('请求超时');
      // The page number keeps the rows unique, which matters because the text itself is the key.
      const items = Array.from({ length: 10 }, (_, row) => `第 ${page} 页，第 ${row + 1} 行`);
      return { items, next: page < 3 ? page + 1 : undefined };
    },
  });
}

/**
 * Ten lines of 44 make 440, more than the list's height of 330, so even one page scrolls.
 */
const Line = ({ item }: RowProps<string>) => <Text text={item} style={{ lineHeight: 44 }} />;

function Pages() {
  // Passed as a function, so the list is built once and keeps its pages across renders.
  const [list] = useState(sampleList);
  useEffect(() => {
    void list.load();
    return list.reset;
  }, []);
  return (
    <GalleryItem name="PagedRows · LoadFailed">
      <PagedRows list={list} keyOf={String} Row={Line} style={{ height: 330 }} />
    </GalleryItem>
  );
}

/**
 * The banner grid's margin of -10 cancels the card's padding, so it reaches the card's edges.
 */
export const ContentSection = () => (
  <>
    <Search />
    <Pages />
    <GalleryItem name="Markdown · AiNotice">
      <Markdown content={markdown} />
      <AiNotice />
    </GalleryItem>
    <GalleryItem name="Triangle">
      <Row>
        {(['up', 'down', 'left', 'right'] as const).map((direction) => (
          <Triangle
            key={direction}
            direction={direction}
            width={16}
            height={12}
            color={colors.tint}
          />
        ))}
      </Row>
    </GalleryItem>
    <GalleryItem name="BannerGrid">
      <BannerGrid
        data={Array(3).fill({ image: samplePicture })}
        style={{ marginHorizontal: -10 }}
      />
    </GalleryItem>
  </>
);
