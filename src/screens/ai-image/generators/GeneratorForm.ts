import { makeAutoObservable } from 'mobx';
import { keepWork, newWork, readWorks } from '@/services/keptWork';
import { type Fields, fieldsOf, textOf, textsOf } from '../model/content';
import type { Kind } from '../model/kinds';
import type { Prefill } from '../model/routes';
import { type EffectRequest, orderedTushengEffectCategories, resolveEffect } from './effects';
import type { AiImageToolConfig } from './toolConfig';

const SourceTab = { link: 0, image: 1 } as const;

/**
 * The form of a generator; each kind uses some of its fields. Options that the user has not
 * selected follow the configuration.
 */
export class GeneratorForm {
  image = '';
  link = '';
  sourceTab: number = SourceTab.link;
  /** The note, or the description of an edit. Kept until it is submitted. */
  text: string;
  private workId: string;
  /** Used until the user selects a ratio. */
  prefilledRatio = '';
  private chosenRatio = '';
  private chosenStyle = '';
  private effectRequest: EffectRequest | undefined = undefined;
  private isPrefilled = false;

  constructor(
    readonly kind: Kind,
    private readonly config: () => AiImageToolConfig | undefined,
  ) {
    const work = readWorks(kind).find(({ input }) => input.trim()) ?? newWork(kind);
    this.text = work.input;
    this.workId = work.id;
    makeAutoObservable<this, 'config'>(this, { kind: false, config: false }, { autoBind: true });
  }

  get ratios(): string[] {
    return textsOf(this.config()?.ratio);
  }

  get styles(): string[] {
    return textsOf(this.config()?.style);
  }

  get ratio(): string {
    return this.prefilledRatio || this.chosenRatio || (this.ratios[0] ?? '');
  }

  get style(): string {
    return this.chosenStyle || (this.styles[0] ?? '');
  }

  get catalogue(): Fields {
    return fieldsOf(this.config()?.effect);
  }

  get categories(): string[] {
    return orderedTushengEffectCategories(this.catalogue);
  }

  get effect() {
    return resolveEffect(this.catalogue, this.effectRequest);
  }

  /** The selected category of effects. */
  get category(): string | undefined {
    const wanted = (this.effect ?? this.effectRequest)?.category;
    return this.categories.find((name) => name === wanted) ?? this.categories[0];
  }

  get isLinkTab(): boolean {
    return this.sourceTab === SourceTab.link;
  }

  setImage(image: string): void {
    this.image = image;
  }

  setLink(link: string): void {
    this.link = link;
  }

  setSourceTab(tab: number): void {
    this.sourceTab = tab;
  }

  setText(text: string): void {
    this.text = text;
    this.keepText(text);
  }

  keepText(input: string): void {
    keepWork({ id: this.workId, tool: this.kind, input });
  }

  chooseRatio(ratio: string): void {
    this.chosenRatio = ratio;
    this.prefilledRatio = '';
  }

  chooseStyle(style: string): void {
    this.chosenStyle = style;
  }

  /** Without `label`, it selects the first effect of the category. */
  chooseEffect(category: string, label?: string): void {
    this.effectRequest = { by: 'user', category, label };
  }

  /** Called when the screen is focused again. A prefilled form keeps its tab. */
  resetSourceTab(): void {
    if (!this.isPrefilled) this.sourceTab = SourceTab.link;
  }

  /**
   * Fills the form with the values of an earlier task, even if the configuration no longer contains
   * them.
   */
  prefill(earlier: Prefill): void {
    const typed = this.text;
    const [image, link] = [textOf(earlier.image), textOf(earlier.link_url)];
    const prompt = textOf(earlier.effect_prompt) || textOf(earlier.prompt);
    this.isPrefilled = true;
    this.image = image || this.image;
    this.link = link || this.link;
    this.prefilledRatio = textOf(earlier.ratio);
    this.chosenStyle = textOf(earlier.style) || this.chosenStyle;

    if (typeof earlier.source_tab === 'number')
      this.sourceTab = earlier.source_tab ? SourceTab.image : SourceTab.link;
    else if (image || link) this.sourceTab = image ? SourceTab.image : SourceTab.link;

    if (this.kind === 'yijuhuagaitu') this.text = prompt || textOf(earlier.other) || this.text;
    else if (typeof earlier.other === 'string') this.text = earlier.other;
    if (this.text !== typed) this.workId = newWork(this.kind).id;

    const [category, label] = [textOf(earlier.effect_category), textOf(earlier.effect_label)];
    this.effectRequest = { by: 'prefill', category, label, prompt };
  }
}
