import { makeAutoObservable } from 'mobx';
import { WorkFiles } from '@/media';
import { goBack } from '@/services/navigation';
import { showToast, type ToastOptions } from '@/services/overlays';
import { InputFile } from './InputFile';
import type { InputKind } from './inputKinds';

export interface AlbumPermission {
  request(): Promise<boolean>;
  /** Milliseconds between a refusal and the way back. */
  leaveAfter: number;
}

export interface VisitOptions {
  /** Asked before the album opens; without it the album asks itself. */
  permission?: AlbumPermission;
}

/** To be handed to every FFmpeg run, which then ends when the user leaves. */
export interface RunOptions {
  signal: AbortSignal;
}

/** A stay on a tool's screen. What it has started ends with it, and what it has written goes. */
export class ToolVisit {
  isOpen = true;
  /** The album lies over the screen. */
  isPicking = false;
  readonly files = new WorkFiles();
  private readonly ending = new AbortController();
  private unfinished = 0;
  private isFocused = true;
  private wantsToLeave = false;
  private leaving?: ReturnType<typeof setTimeout>;

  constructor(
    readonly kind: InputKind,
    private readonly options: VisitOptions = {},
  ) {
    makeAutoObservable<this, 'options' | 'unfinished' | 'leaving'>(
      this,
      { kind: false, options: false, unfinished: false, leaving: false },
      { autoBind: true },
    );
  }

  input(uri: string, kind = this.kind): InputFile {
    return new InputFile(uri, kind, this);
  }

  /** A new name in the cache for a file, or without an extension a folder, that goes with the visit. */
  workPath(prefix: string, extension?: string): string {
    return this.files.path(prefix, extension);
  }

  /** Deletes a work file before the visit ends. */
  discard(path: string): void {
    this.files.discard(path);
  }

  /** For whatever runs FFmpeg or writes work files: these are deleted only once it has ended. */
  async run<T>(work: (run: RunOptions) => Promise<T>): Promise<T> {
    this.unfinished++;
    try {
      return await work({ signal: this.ending.signal });
    } finally {
      this.unfinished--;
      this.cleanUp();
    }
  }

  /** Says nothing once the user is on another screen. */
  toast(text: string, type: ToastOptions['type'] = 'error'): void {
    if (this.isOpen) showToast(text, { type });
  }

  /** A tool that cannot do without the album (`needsInput`) leaves when it is refused. */
  async openPicker(needsInput = true): Promise<void> {
    const { permission } = this.options;
    if (!permission || (await permission.request())) return this.showPicker();
    this.toast(this.kind.texts.noPermission);
    if (needsInput) this.leave(permission.leaveAfter);
  }

  private showPicker(): void {
    this.isPicking = this.isOpen;
  }

  /** The album also reports its closing after a choice; by then it is closed, and nobody leaves. */
  closePicker(needsInput: boolean): void {
    if (needsInput && this.isPicking) this.leave();
    this.isPicking = false;
  }

  /** Goes back after so many milliseconds, unless the user has done so himself. */
  leave(delay = 0): void {
    clearTimeout(this.leaving);
    if (this.isOpen) this.leaving = setTimeout(this.goBackWhenOnTop, delay);
  }

  /** Going back from below another screen would close that one. */
  private goBackWhenOnTop(): void {
    this.wantsToLeave = !this.isFocused;
    if (this.isFocused) goBack();
  }

  setFocused(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused && this.wantsToLeave) this.leave();
  }

  onClose(listener: () => void): void {
    this.ending.signal.addEventListener('abort', listener);
  }

  close(): void {
    this.isOpen = false;
    clearTimeout(this.leaving);
    this.ending.abort();
    this.cleanUp();
  }

  private cleanUp(): void {
    if (!this.isOpen && !this.unfinished) this.files.discardAll();
  }
}
