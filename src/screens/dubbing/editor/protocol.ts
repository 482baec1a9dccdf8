import type { PointMark, Range, ScriptContents, Span } from '../script/contents';

/**
 * What the app can ask of the editor's page. Each is one step there, so typing cannot come between
 * its check and its change, and none takes the focus, which would raise the keyboard.
 */
export interface EditorCommands {
  configure(options: {
    color: string;
    placeholderColor: string;
    placeholder: string;
    limit?: number;
  }): void;
  /** Without the focus, the last selection; nothing when there has never been one. */
  getRange(): Range | undefined;
  setRange(index: number, length: number): void;
  getContents(index?: number, length?: number): ScriptContents;
  setContents(contents: ScriptContents): void;
  /** For contents that differ in a few marks: the cursor stays with its words. */
  updateContents(contents: ScriptContents): void;
  getText(index: number, length: number): string;
  /** False where no mark may stand. */
  insert(index: number, mark: PointMark): boolean;
  /** False unless the range is plain text. */
  format(index: number, length: number, span: Span): boolean;
  removeFormat(index: number, length: number): void;
  /** Selects the new text; false when the range holds only some marks of a span. */
  replaceText(index: number, length: number, text: string): boolean;
  focus(): void;
  blur(): void;
  hasFocus(): boolean;
  /** The caret that marks the place while the editor has no focus. */
  customCursor(command: 'show' | 'hide'): void;
}

export interface EditorRequest {
  id: number;
  command: keyof EditorCommands;
  args: unknown[];
}

export type EditorEvent =
  /** "refusal": what was to be inserted has marks, and its place is inside a span. */
  | { type: 'ready' | 'focus' | 'blur' | 'overflow' | 'refusal' }
  /** Words that were copied or cut, and the same with their marks. */
  | { type: 'copy'; words: string; text: string }
  | { type: 'answer'; id: number; result?: unknown }
  | { type: 'change'; text: string }
  | { type: 'lineBreak'; index: number };

/** The function of the page that takes an `EditorRequest`. */
export const RECEIVER = 'receiveEditorRequest';
