/*
 * Fetches the media of a post by its link and holds the result for display. resolve sets
 * isResolving, waits for fetchMedia and passes its list to show, which replaces the items and ends
 * the work. A failed request arrives as an empty list, so it takes the same path.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { fetchSourceParseMix, type SourceInfoItem } from '@/screens/source-parse';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';

/**
 * An image entry with an empty source list does not count.
 */
const mixInfoListHasImage = (list: SourceInfoItem[]): boolean =>
  list.some((item) => item?.info_type === 'image' && item.source_list?.length);

/** Shows a toast if there are no results. */
async function fetchMedia(content: string): Promise<SourceInfoItem[]> {
  try {
    const post = (await fetchSourceParseMix({ content }))?.source_info;
    if (!post) showToast('解析失败，请重试', { type: 'error' });
    else if (!post.status) showToast('解析失败，请检查链接', { type: 'error' });
    else if (post.info_list && mixInfoListHasImage(post.info_list)) return post.info_list;
    else showToast('未解析到图片', { type: 'info' });
  } catch (error) {
    reportFailure(error, '解析失败，请重试');
  }
  return [];
}

/** Gets images without a watermark by parsing the link of a post, which needs no server task. */
export class LinkResolution {
  items: SourceInfoItem[] = [];
  selectedIndex = 0;
  isResolving = false;

  /**
   * autoBind lets the result view take select off the object.
   */
  constructor() {
    makeAutoObservable(this, { items: observableRef }, { autoBind: true });
  }

  async resolve(link: string): Promise<void> {
    // Ignores a second call while one is running.
    if (this.isResolving) return;
    this.isResolving = true;
    this.show(await fetchMedia(link.trim()));
  }

  select(index: number): void {
    this.selectedIndex = index;
  }

  clear(): void {
    this.show([]);
  }

  /**
   * The index returns to 0 because the old one could exceed the new list.
   */
  private show(items: SourceInfoItem[]): void {
    this.items = items;
    this.selectedIndex = 0;
    this.isResolving = false;
  }
}
