/*
 * Turns the stored submission of an image task into what its result screen shows: an aspect ratio,
 * the URL of the source picture and labelled rows of settings. Fields may be missing, so they are
 * read through the helpers of the content model, and a gap ends as undefined, an empty string or a
 * placeholder text.
 */
import { clamp } from '@/services/clamp';
import {
  cutTo,
  type Fields,
  fieldsOf,
  firstText,
  linkOf,
  posterOf,
  tagText,
  textOf,
} from '../../model/content';
import type { Kind } from '../../model/kinds';

/** The kinds whose results only consist of images. */
export type ImageKind = Exclude<Kind, 'product' | 'duibiaotuwen'>;

const NONE = '—';

/** Width / height, limited to the range that a card supports; undefined for an invalid size. */
export const shownAspect = (width: number, height: number): number | undefined =>
  width > 0 && height > 0 ? clamp(width / height || 1, 0.25, 2.5) : undefined;

/** The requested aspect ratio, used until the image has loaded. */
export function ratioHintOf(content: Fields): number | undefined {
  // Accepts both colon forms and decimals: "3:4" gives 0.75, and "10:1" is limited to 2.5. Other
  // text doesn't match, so both numbers become NaN and the result is undefined.
  const [, width, height] =
    /^(\d+(?:\.\d+)?)\s*[:：]\s*(\d+(?:\.\d+)?)$/.exec(firstText(content.ratio)) ?? [];
  return shownAspect(Number(width), Number(height));
}

export function resolveBaokuanOriginalCoverUrl(content: Fields): string {
  const post = fieldsOf(content.link_parse);
  // The order is the priority: the task's own image comes before the references of the parsed
  // link, and the poster of the link is the last resort. If no candidate has text, find returns
  // undefined, which is what `??` needs.
  const candidates = [
    content.image,
    post.baokuan_reference_image_url,
    post.jimeng_reference_image_url,
    post.meng_reference_image_url,
  ];
  return candidates.map(textOf).find(Boolean) ?? posterOf(post);
}

/** Rows of the section "提交配置". */
export function submissionRows(kind: ImageKind, content: Fields): [label: string, value: string][] {
  const ratio = tagText(content.ratio) || NONE;
  const upload = textOf(content.image) && '本地上传图片';
  if (kind === 'tushengwanwu' || kind === 'yijuhuagaitu') {
    const effect = [content.effect_category, content.effect_label]
      .map(textOf)
      .filter(Boolean)
      .join(' · ');
    // Shown only if neither effect field has text. For yijuhuagaitu the label of the row changes
    // in that case, too.
    const prompt = textOf(content.prompt) || textOf(content.effect_prompt);
    return [
      ['画面比例', ratio],
      [kind === 'yijuhuagaitu' && !effect ? '自定义描述' : '画面风格', effect || prompt || NONE],
      ['素材来源', upload || NONE],
    ];
  }
  const link = linkOf(content);
  const source = upload || (link ? `链接素材（${cutTo(link, 48)}）` : NONE);
  // The two remaining kinds besides baokuanfengmian show nothing but the source.
  if (kind !== 'baokuanfengmian') return [['素材来源', source]];
  return [
    ['画面比例', ratio],
    ['画面风格', tagText(content.style) || NONE],
    ['补充说明', textOf(content.other) || '无'],
    ['素材来源', source],
  ];
}
