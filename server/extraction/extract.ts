import { applyOutcome } from '../host/outcomes.ts';
import type { Params } from '../host/routes.ts';
import { authors } from '../samples/authors.ts';
import { posts } from '../samples/posts.ts';
import { failure, sniffable } from './failure.ts';
import { extractHomepage } from './homepage.ts';
import { barePost, extractPost } from './post.ts';

/** Returns the link in a shared text, with the names at the end of its path. */
function readLink(content: unknown) {
  const link = /https?:\/\/[^\s，。！]+/.exec(String(content))?.[0] ?? '';
  const names = link.split(/[?#]/)[0]!.split('/').filter(Boolean);
  const [before, last = ''] = names.slice(-2);
  return { link, author: before === 'user' ? last : '', post: last };
}

/** Returns the result for a shared link: a post, a page of an author's works, or an explanation. */
export async function extract(params: Params) {
  const { link, author, post } = readLink(params.content);
  const outcome = await applyOutcome(link, params);
  const failed = (reason: string) => ({ status: false, info_list: [failure(reason)] });

  if (outcome === 'fail') return failed('作品已被作者删除，或者链接已经过期');
  if (outcome === 'sniff') return { ...failed('这个网页需要登录才能查看'), sniff_info: sniffable };
  if (outcome === 'line' && params.line_node_type !== 'backup') {
    return failed('当前线路繁忙，请换到备用线路');
  }
  if (Object.hasOwn(authors, author)) {
    const profile = extractHomepage(author, authors[author]!, params.cursor, params.category);
    return { status: true, info_list: null, profile };
  }
  if (post === 'bare') return barePost;
  if (Object.hasOwn(posts, post)) {
    return { status: true, info_list: await extractPost(posts[post]!, outcome), profile: null };
  }
  return failed('暂时不支持这个平台');
}

export const isHomepage = (content: unknown) => Object.hasOwn(authors, readLink(content).author);
