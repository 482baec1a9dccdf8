import type { PointMark, Range, ScriptContents, Span } from '../script/contents';

/**
 * Commands that the app sends to the editor's web page. Each one is atomic, so typing cannot
 * interfere, and none of them focuses the editor, which would open the keyboard.
 */
export interface EditorCommands {
  configure(options: {
    color: string;
    placeholderColor: string;
    placeholder: string;
    limit?: number;
  }): void;
  /** Returns the last selection if the editor is not focused, or undefined if there was none. */
  getRange(): Range | undefined;
  setRange(index: number, length: number): void;
  getContents(index?: number, length?: number): ScriptContents;
  /**
   * `textNumber` comes back with each change of this text. If the editor `wasEmpty` when the app
   * sent this, what has been typed since continues the new text.
   */
  setContents(contents: ScriptContents, textNumber: number, wasEmpty: boolean): void;
  /**
   * Replaces the contents with a version that differs only in marks, and keeps the cursor at the
   * same text.
   */
  updateContents(contents: ScriptContents): void;
  getText(index: number, length: number): string;
  /** Returns false if marks are not allowed at this position. */
  insert(index: number, mark: PointMark): boolean;
  /** Returns false if the range contains anything but plain text. */
  format(index: number, length: number, span: Span): boolean;
  removeFormat(index: number, length: number): void;
  /**
   * Replaces and selects the text. Returns false if the range contains only some marks of a span.
   */
  replaceText(index: number, length: number, text: string): boolean;
  focus(): void;
  blur(): void;
  hasFocus(): boolean;
  /** Returns as soon as nothing is being composed with an input method. */
  composed(): void;
  /** Shows a caret while the editor is not focused. */
  customCursor(command: 'show' | 'hide'): void;
}

export interface EditorRequest {
  id: number;
  command: keyof EditorCommands;
  args: unknown[];
}

export type EditorEvent =
  /** "refusal" means that text with marks cannot be inserted inside of a span. */
  | { type: 'ready' | 'focus' | 'blur' | 'overflow' | 'refusal' }
  /** The copied or cut text, without (`words`) and with its marks (`text`). */
  | { type: 'copy'; words: string; text: string }
  | { type: 'answer'; id: number; result?: unknown }
  | { type: 'change'; text: string; textNumber: number }
  | { type: 'lineBreak'; index: number };

/** Name of the page's global function that receives an `EditorRequest`. */
export const RECEIVER = 'receiveEditorRequest';
