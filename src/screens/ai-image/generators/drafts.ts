/*
 * Translates a form into the request content and the required values for its kind. draftOf picks
 * the builder by form.kind; the builders only read the form, trim typed text and leave the
 * evaluation of the checks to the caller. Some kinds share a builder or extend the result of
 * another.
 */
import type { Kind } from '../model/kinds';
import type { GeneratorForm } from './GeneratorForm';

/** The request that a form creates. */
export interface Draft {
  /** `image` is a local path until it is uploaded. */
  content: Record<string, string>;
  /** Required values with their error messages, in the order of the form. */
  checks: [value: unknown, complaint: string][];
}

const NO_RATIO = '请选择比例';

const imageOnly = ({ image }: GeneratorForm): Draft => ({
  content: { image },
  checks: [[image, '请先选择图片']],
});

/**
 * Only the active tab counts: on the link tab a picture chosen earlier is neither sent nor
 * checked, and the reverse holds for the album tab.
 */
function linkOrImage(form: GeneratorForm): Draft {
  const link_url = form.link.trim();
  return form.isLinkTab
    ? { content: { link_url }, checks: [[link_url, '请先粘贴链接']] }
    : imageOnly(form);
}

/**
 * The Record type makes a missing kind a compile error.
 */
const drafts: Record<Kind, (form: GeneratorForm) => Draft> = {
  product: ({ image, ratio, text }) => ({
    content: { image, ratio, other: text.trim() },
    checks: [
      [image, '请先上传产品图'],
      [ratio, NO_RATIO],
    ],
  }),
  // Without an effect, all three effect fields become empty strings and both effect checks lack a
  // value; an effect with a blank prompt lacks only the last one.
  tushengwanwu({ image, ratio, effect }) {
    const { category = '', label = '', prompt = '' } = effect ?? {};
    const effect_prompt = prompt.trim();
    return {
      content: {
        image,
        ratio,
        effect_category: category.trim(),
        effect_label: label.trim(),
        effect_prompt,
      },
      checks: [
        [image, '请先上传图片'],
        [ratio, NO_RATIO],
        [effect, '请选择效果'],
        [effect_prompt, '请选择带描述的效果'],
      ],
    };
  },
  yijuhuagaitu: ({ image, ratio, text }) => ({
    content: { ratio, prompt: text.trim(), image },
    checks: [
      [image, '请先上传图片'],
      [ratio, NO_RATIO],
      [text.trim(), '请填写自定义描述'],
    ],
  }),
  // With an empty styles list the style key is left out entirely, since spreading false adds
  // nothing.
  baokuanfengmian(form) {
    const { ratio, style, text } = form;
    const source = linkOrImage(form);
    // A style is always selected if there are any.
    return {
      content: {
        ratio,
        other: text.trim(),
        ...(form.styles.length > 0 && { style }),
        ...source.content,
      },
      checks: [...source.checks, [ratio, NO_RATIO]],
    };
  },
  jimengqushuiyin: linkOrImage,
  doubaoqushuiyin: imageOnly,
  duibiaotuwen: ({ link, ratio, style }) => ({
    content: { link_url: link.trim(), ratio, style },
    checks: [
      [link.trim(), '请先粘贴对标链接'],
      [ratio, NO_RATIO],
      [style, '请选择平台风格'],
    ],
  }),
};

export const draftOf = (form: GeneratorForm): Draft => drafts[form.kind](form);
