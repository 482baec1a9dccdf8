/**
 * Builds the style sheet of the editor page as one string. Each kind of mark has an ink, which
 * generated rules pass on as the variables `--ink` and `--wash`, and the general rules for words
 * and marks take their colours from these. The text and placeholder colours come from the
 * `configure` command through `--color` and `--placeholder`. Selections use the caret's colour
 * with the alpha `33`, which is 20%.
 */
const CARET = '#3D8AFF';

/**
 * The keys must equal the kinds in the class names that the blots set. A kind without an entry
 * here would get neither variable.
 */
const inks = {
  pause: '#2388FF',
  'pause-paragraph': '#7B88A1',
  rhoticity: '#E5489A',
  effect: '#F08300',
  correct: '#FF5E57',
  alias: '#8B5CF6',
  'effect-alias': '#F08300',
  intonation: '#D946A8',
  number: '#0EA5B7',
  speed: '#0BAF6A',
  volume: '#4F6BF6',
};

const inkRules = Object.entries(inks).map(([kind, ink]) => {
  // The empty edge stands for point marks, the others for the parts of a span. Combinations that
  // no blot uses match nothing.
  const marks = ['', '-prefix', '-suffix', '-label'].map((edge) => `.mark-${kind}${edge}`);
  // The added `1F` is an alpha of about 12%: `pause` gets the ink `#2388FF` and the wash
  // `#2388FF1F`. The words of a span share the ink of its marks.
  return `${marks.join()}, .words-${kind} { --ink: ${ink}; --wash: ${ink}1F; }`;
});

// With `white-space: pre-wrap`, each key in a long mixed script takes the browser three times as long.
export const style = `
html, body { height: 100%; margin: 0; overflow: hidden; background: transparent; }
body { font: 16px/2 system-ui, sans-serif; color: var(--color); }
.ql-container { position: relative; height: 100%; overflow: hidden; }
.ql-editor {
  height: 100%; overflow-y: auto; outline: none; scrollbar-width: none;
  white-space: break-spaces; overflow-wrap: break-word; caret-color: ${CARET};
}
.ql-editor p { margin: 0; unicode-bidi: plaintext; }
.ql-editor::selection, .ql-editor ::selection { background: ${CARET}33; }
::highlight(kept-selection) { background: ${CARET}33; }
.ql-blank::before {
  content: attr(data-placeholder); position: absolute; left: 0; right: 0;
  color: var(--placeholder); pointer-events: none;
}

${inkRules.join('\n')}
[class^="words-"] { color: var(--ink); }
.mark > span {
  display: inline-block; box-sizing: border-box; max-width: 12em; height: 20px; margin: 0 2px;
  padding: 0 6px; border-radius: 6px; vertical-align: -4px; overflow: hidden;
  font-size: 11px; line-height: 20px; font-weight: 500; white-space: nowrap; text-overflow: ellipsis;
  color: var(--ink); background: var(--wash);
}
.mark > span:empty { width: 4px; padding: 0; border: 1.5px solid; background: none; }
[class*="-prefix"] > span:empty { border-right: 0; border-radius: 3px 0 0 3px; }
[class*="-suffix"] > span:empty { border-left: 0; border-radius: 0 3px 3px 0; }

.custom-cursor {
  position: absolute; z-index: 9999; width: 2px; background: ${CARET}; pointer-events: none;
  animation: blink 750ms infinite;
}
.other-field {
  position: fixed; top: 0; width: 1px; height: 1px; padding: 0; border: 0; opacity: 0;
  pointer-events: none;
}
@keyframes blink { 0%, 50% { opacity: 1; } 51%, 100% { opacity: 0; } }
`;
