import { showToast } from '@/services/overlays';
import type { PointMark, Range, ScriptContents, Span } from '../script/contents';
import { withoutParagraphPauses } from '../script/paragraphs';
import { type EditorCommands, type EditorRequest, RECEIVER } from './protocol';

type Command = keyof EditorCommands;

/** The app's interface to an editor. Calls have no effect unless the editor's page is loaded. */
export type EditorHandle = Omit<EditorLink, 'connect' | 'disconnect' | 'answer' | 'change'>;

export const refuseInsertion = (): void => showToast('当前位置无法插入该内容');
const refuseSelection = () => showToast('选中内容不是纯文本');

/** Sends commands to the editor's web page, and returns its responses. */
export class EditorLink {
  private run: ((script: string) => void) | undefined;
  private lastId = 0;
  /** Counts the texts that the page was given. It may still report changes of an earlier one. */
  private textNumber = 0;
  /** Whether the page has reported no text. */
  private isEmpty = true;
  private readonly lateChanges = new Map<number, (text: string) => void>();
  private readonly waiting = new Map<number, (result: unknown) => void>();

  connect(run: (script: string) => void, look: Parameters<EditorCommands['configure']>[0]): void {
    this.disconnect();
    this.run = run;
    this.textNumber = 0;
    this.isEmpty = true;
    this.lateChanges.clear();
    void this.call('configure', look);
  }

  disconnect(): void {
    this.run = undefined;
    for (const id of [...this.waiting.keys()]) this.answer(id, undefined);
  }

  change(text: string, textNumber: number, onChange?: (text: string) => void): void {
    // Changes are reported in order.
    for (const former of this.lateChanges.keys())
      if (former < textNumber) this.lateChanges.delete(former);
    if (textNumber !== this.textNumber) {
      this.lateChanges.get(textNumber)?.(text);
      return;
    }
    this.isEmpty = !text;
    onChange?.(text);
  }

  answer(id: number, result: unknown): void {
    this.waiting.get(id)?.(result);
    this.waiting.delete(id);
  }

  getRange = (): Promise<Range | undefined> => this.call('getRange');
  setRange = (index: number, length: number) => this.call('setRange', index, length);
  getContents = (...range: [index?: number, length?: number]) => this.call('getContents', ...range);
  /** `onLateChange` receives what is reported of this text after the next one was set. */
  setContents = (contents: ScriptContents, onLateChange?: (text: string) => void) => {
    const { isEmpty } = this;
    // What is typed before this text arrives becomes a part of it.
    if (isEmpty) this.lateChanges.delete(this.textNumber);
    this.isEmpty = false;
    this.textNumber++;
    if (onLateChange) this.lateChanges.set(this.textNumber, onLateChange);
    return this.call('setContents', contents, this.textNumber, isEmpty);
  };
  setText = (text: string) => this.setContents({ ops: text ? [{ insert: text }] : [] });
  getText = async (index: number, length: number) =>
    (await this.call('getText', index, length)) ?? '';
  deleteText = (index: number, length: number) => this.replaceText(index, length, '');
  insertText = (index: number, text: string) => this.replaceText(index, 0, text);
  removeFormat = (index: number, length: number) => this.call('removeFormat', index, length);
  focus = () => this.call('focus');
  blur = () => this.call('blur');
  hasFocus = async () => !!(await this.call('hasFocus'));
  composed = () => this.call('composed');
  showCustomCursor = () => this.call('customCursor', 'show');
  hideCustomCursor = () => this.call('customCursor', 'hide');

  hideKeyboard(keepCaretHidden = false): void {
    void this.blur();
    void (keepCaretHidden ? this.hideCustomCursor() : this.showCustomCursor());
  }

  async insert(index: number, mark: PointMark): Promise<void> {
    if ((await this.call('insert', index, mark)) === false) refuseInsertion();
  }

  /** Inserts a mark at the cursor or before the selection. */
  async insertAtCursor(mark: PointMark): Promise<void> {
    const range = await this.getRange();
    if (range) await this.insert(range.index, mark);
  }

  async removeInsert(type: PointMark['type']): Promise<void> {
    if (type === 'pause-paragraph') await this.rewrite(withoutParagraphPauses);
  }

  /** Applies `change` to the whole contents. Resolves with false if the editor is not loaded. */
  async rewrite(change: (contents: ScriptContents) => ScriptContents): Promise<boolean> {
    const contents = await this.getContents();
    if (contents) await this.call('updateContents', change(contents));
    return !!contents;
  }

  async format(index: number, length: number, span: Span): Promise<void> {
    if ((await this.call('format', index, length, span)) === false) refuseSelection();
  }

  async replaceText(index: number, length: number, text: string): Promise<void> {
    if ((await this.call('replaceText', index, length, text)) === false) refuseSelection();
  }

  private call<Name extends Command>(command: Name, ...args: Parameters<EditorCommands[Name]>) {
    return new Promise<ReturnType<EditorCommands[Name]> | undefined>((resolve) => {
      if (!this.run) return resolve(undefined);
      const request: EditorRequest = { id: ++this.lastId, command, args };
      this.waiting.set(request.id, resolve as (result: unknown) => void);
      this.run(`${RECEIVER}(${JSON.stringify(request)})`);
    });
  }
}
