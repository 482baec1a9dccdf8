/*
 * Turns the configured catalogue, prompts keyed by category and label, into ordered categories and
 * selectable effects, and resolves a request to one effect. A request carries either a user's
 * press or the values of an earlier task; without one, the first effect of the first category is
 * taken. An undefined result means that no effect was found.
 */
import { type Fields, fieldsOf } from '../model/content';

export interface TushengEffectSelection {
  category: string;
  label: string;
  prompt: string;
}

/** The requested effect, which is looked up again whenever the configuration changes. */
export type EffectRequest =
  { by: 'user'; category: string; label?: string } | ({ by: 'prefill' } & TushengEffectSelection);

const LEADING_CATEGORIES = ['产品展示', '平台专属', '热单营销', '个人IP', '风格创意'];
const FREE_PROMPT_LABEL = '一句话改图';

/**
 * Known categories come first in their fixed order, the others sorted after them: 'B', '热单营销',
 * 'A', '产品展示' becomes '产品展示', '热单营销', 'A', 'B'.
 */
export function orderedTushengEffectCategories(catalogue: Fields): string[] {
  const names = Object.keys(catalogue);
  return [
    ...LEADING_CATEGORIES.filter((name) => names.includes(name)),
    ...names.filter((name) => !LEADING_CATEGORIES.includes(name)).sort(),
  ];
}

export const effectsOf = (catalogue: Fields, category = ''): TushengEffectSelection[] =>
  Object.entries(fieldsOf(catalogue[category])).map(([label, prompt]) => ({
    category,
    label,
    prompt: String(prompt ?? ''),
  }));

const defaultEffect = (catalogue: Fields) =>
  effectsOf(catalogue, orderedTushengEffectCategories(catalogue)[0])[0];

/** Finds an effect by its prompt, for an earlier task without a label. */
function findTushengEffectSelection(catalogue: Fields, prompt: string) {
  const all = orderedTushengEffectCategories(catalogue).flatMap((name) =>
    effectsOf(catalogue, name),
  );
  const found =
    all.find((effect) => effect.prompt.trim() === prompt) ??
    all.find((effect) => effect.label === FREE_PROMPT_LABEL) ??
    defaultEffect(catalogue);
  // The task's own prompt replaces that of the effect found, so a fallback supplies a category and
  // label but does not change the text.
  return found && { ...found, prompt };
}

export function resolveEffect(
  catalogue: Fields,
  request: EffectRequest | undefined,
): TushengEffectSelection | undefined {
  if (!request) return defaultEffect(catalogue);
  const effects = effectsOf(catalogue, request.category);
  const listed = effects.find(({ label }) => label === request.label);
  if (request.by === 'user') {
    // A tab press has no label and takes the category's first effect. A label that has left the
    // catalogue falls back to the default.
    const isTabPress = request.label === undefined && Object.hasOwn(catalogue, request.category);
    return isTabPress ? effects[0] : (listed ?? defaultEffect(catalogue));
  }
  // A complete prefill keeps its category and label even if they are no longer listed; a catalogue
  // prompt that is not blank wins over the task's.
  const { category, label, prompt } = request;
  if (category && label) return { category, label, prompt: listed?.prompt.trim() || prompt };
  return prompt ? findTushengEffectSelection(catalogue, prompt) : defaultEffect(catalogue);
}
