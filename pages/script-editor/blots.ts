/*
 * Defines how the marks of a script are stored and shown in Quill. Point marks and the edges of
 * spans become embeds, elements that carry their value as JSON and show a caption, while the words
 * between the edges get an inline format. Quill has to know these classes before it can show
 * contents that use them, so `registerBlots` runs before the editor is created.
 */
import Embed from 'quill/blots/embed';
import Inline from 'quill/blots/inline';
import Quill from 'quill/core';
import {
  type DubbingSoundEffect,
  type EmbedKind,
  type Format,
  type NumberMode,
  pointKinds,
  spanKinds,
} from '@/screens/dubbing/script/contents';

const numberModes = { sequence: '序列', tel: '电话', number: '数值' };
const effectTitle = ({ title }: DubbingSoundEffect) => `♪ ${title}`;

/** Returns the visible text of a mark. Prefixes and suffixes are added by CSS. */
const captions: Partial<Record<EmbedKind, (value: never) => string>> = {
  pause: (ms: number) => (ms ? `${ms}ms` : '无停顿'),
  'pause-paragraph': (ms: number) => `段落 ${ms}ms`,
  rhoticity: () => '儿',
  effect: effectTitle,
  'correct-label': (reading: string) => reading,
  'alias-label': (alias: string) => alias,
  'effect-alias-label': effectTitle,
  'intonation-label': (value: number) => `语调 ${value}`,
  'number-label': (mode: NumberMode) => numberModes[mode],
  'speed-label': (value: number) => `${value.toFixed(1)}x`,
  'volume-label': (value: number) => `音量 ${value}`,
};

/**
 * Returns a new class for each kind, because Quill finds a blot by its static names. All of them
 * share the tag `span`, so only the class name tells their elements apart.
 */
const embedBlot = (kind: EmbedKind) =>
  class extends Embed {
    static override blotName = kind;
    static override tagName = 'span';
    static override className = `mark-${kind}`;

    static override create(value: unknown): HTMLElement {
      const node = document.createElement('span');
      node.classList.add(`mark-${kind}`, 'mark');
      // JSON keeps the type of the value: 500 is read back by the static `value` as a number
      // instead of a string, and a sound effect as an object.
      node.dataset.value = JSON.stringify(value);
      // A kind without a caption, such as a prefix, stays empty. Quill's `Embed` puts the content
      // into an inner span, and the styles draw an empty one as a bracket.
      node.textContent = captions[kind]?.(value as never) ?? '';
      return node;
    }

    static override value = (node: HTMLElement): unknown => JSON.parse(node.dataset.value!);

    /** Quill's own implementation would return `true` for a pause or a volume of 0. */
    override value() {
      return { [kind]: this.statics.value(this.domNode) };
    }
  };

const formatBlot = (format: Format) =>
  class extends Inline {
    static override blotName = format;
    static override tagName = 'span';
    static override className = `words-${format}`;
    /**
     * The format has no value besides being there, which matches the `true` that the `format`
     * command sets.
     */
    static override formats = () => true;
  };

export function registerBlots(): void {
  const edges = ['prefix', 'suffix', 'label'] as const;
  // A kind `speed` gives `speed-prefix`, `speed-suffix` and `speed-label`.
  const spanEmbeds = spanKinds.flatMap((kind) => edges.map((edge) => `${kind}-${edge}` as const));
  for (const kind of [...pointKinds, ...spanEmbeds]) Quill.register(embedBlot(kind));
  for (const format of [...spanKinds, 'correct' as const]) Quill.register(formatBlot(format));
}
