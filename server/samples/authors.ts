import type { ClipName } from '../../scenes/clips.ts';

export interface Author {
  name: string;
  works: number;
  pageSize: number;
  /** Returns the works as links, which have to be extracted one at a time. */
  pending?: boolean;
}

export const authors: Record<string, Author> = {
  xiaoman: { name: '小满的厨房', works: 46, pageSize: 20 },
  laochen: { name: '海边的老陈', works: 2000, pageSize: 500 },
  acha: { name: '阿茶在路上', works: 30, pageSize: 12, pending: true },
};

/** Topics of the authors' posts, used repeatedly. */
export const topics: { clip: ClipName; caption: string }[] = [
  { clip: 'noodles', caption: '番茄炒出沙再加水，汤才会浓' },
  { clip: 'harbour', caption: '凌晨四点半，第一船鱼靠岸了' },
  { clip: 'camping', caption: '雨天的帐篷里，听了一下午雨声' },
  { clip: 'kitten', caption: '小橘今天学会了开抽屉' },
  { clip: 'pottery', caption: '拉坯失败的第三次，居然更好看' },
  { clip: 'tram', caption: '坐到终点站，再坐回来' },
];

export const categories = [
  { category: 'post', title: '作品' },
  { category: 'like', title: '喜欢', tip: '对方公开了<b>喜欢</b>列表才能提取' },
  { category: 'collection', title: '合集' },
];
