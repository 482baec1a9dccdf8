/*
 * Turns a stored task into the contents of its history row and the values that fill the form
 * again. Fields are first read into checked strings, then the parts that several kinds share are
 * prepared, and the switch combines them. Tags join all ratios or styles of an old task, while the
 * form gets only the first.
 */
import { AiImageStatus, type AiImageTask } from '@/tasks';
import {
  cutTo,
  fieldsOf,
  firstImageOf,
  firstText,
  linkOf,
  posterOf,
  rawText,
  tagText,
  textOf,
} from '../model/content';
import { KINDS, type Kind } from '../model/kinds';
import type { Prefill } from '../model/routes';

/** A task in the history, with the form values to repeat it. */
export interface Row {
  thumbnail: string;
  title: string;
  hasLongTitle?: boolean;
  tags: string[];
  /** Shown above the time. */
  note?: string;
  /** Shown below the time. */
  footnote?: string;
  prefill: Prefill;
}

export function rowOf(task: AiImageTask, kind: Kind): Row {
  const content = fieldsOf(task.content);
  const post = fieldsOf(content.link_parse);
  const { name } = KINDS[kind];
  // `other` stays untrimmed because the form gets it back as it was entered; the texts for display
  // are trimmed where they are used.
  const [image, link_url, other] = [textOf(content.image), linkOf(content), rawText(content.other)];
  const [ratio, style] = [firstText(content.ratio), firstText(content.style)];
  const tags = [tagText(content.ratio), tagText(content.style)];

  const effect = {
    effect_category: textOf(content.effect_category),
    effect_label: textOf(content.effect_label),
    effect_prompt: textOf(content.effect_prompt) || textOf(content.prompt),
  };
  const withEffect = { thumbnail: image, title: effect.effect_category || name };
  // A picture selects tab 1 and a link alone selects tab 0. With neither, `source_tab` is left
  // out, since spreading an empty string adds nothing.
  const source = { image, link_url, ...((image || link_url) && { source_tab: image ? 1 : 0 }) };
  const withSource = {
    thumbnail: image || posterOf(post),
    hasLongTitle: !image && !!link_url,
    tags,
    note: other.trim(),
  };

  switch (kind) {
    // Only a string is shown as the ratio in the title. A list or number from an old task leaves
    // the name of the kind there.
    case 'product':
      return {
        thumbnail: image,
        title: rawText(content.ratio) ? `画面比例 ${content.ratio}` : name,
        tags: [],
        footnote: cutTo(other.trim(), 72) || '未填写产品补充说明',
        prefill: { image, ratio, other },
      };
    case 'tushengwanwu':
      return {
        ...withEffect,
        tags: [tagText(content.ratio), effect.effect_label],
        prefill: { image, ratio, ...effect },
      };
    case 'yijuhuagaitu':
      return {
        ...withEffect,
        tags: [tagText(content.ratio), cutTo(textOf(content.prompt) || effect.effect_prompt, 64)],
        prefill: { image, ratio, ...effect, prompt: effect.effect_prompt },
      };
    case 'baokuanfengmian':
      return {
        ...withSource,
        title: image ? '本地上传' : link_url || name,
        prefill: { ...source, ratio, other, style },
      };
    // Only 'jimengqushuiyin' gets the link and the tab back; the other kind is repeated with its
    // picture alone.
    case 'jimengqushuiyin':
    case 'doubaoqushuiyin':
      return {
        ...withSource,
        title: image ? '本地上传图片' : name,
        prefill: kind === 'jimengqushuiyin' ? source : { image },
      };
    case 'duibiaotuwen': {
      // The result is read only for a finished task, and its first picture is used only if the
      // linked post has none.
      const generated =
        task.status === AiImageStatus.DONE ? fieldsOf(task.result).image : undefined;
      return {
        thumbnail: firstImageOf(post.image_list) || firstImageOf(generated),
        title: link_url || '未填写链接',
        hasLongTitle: true,
        tags,
        prefill: { link_url, ratio, style },
      };
    }
  }
}
