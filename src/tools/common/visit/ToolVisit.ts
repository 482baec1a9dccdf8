import { makeAutoObservable } from 'mobx';
import { WorkFiles } from '@/media';
import { goBack } from '@/services/navigation';
import { showToast, type ToastOptions } from '@/services/overlays';
import { InputFile } from './InputFile';
import type { InputKind } from './inputKinds';

export interface AlbumPermission {
  request(): Promise<boolean>;
  /** Milliseconds from the refusal until the tool is closed. */
  leaveAfter: number;
}

export interface VisitOptions {
  /** Requested before the album opens; by default, the album requests it itself. */
  permission?: AlbumPermission;
}

/** Pass these to every FFmpeg run, so that it is cancelled when the user leaves. */
export interface RunOptions {
  signal: AbortSignal;
}

/**
 * The lifetime of a tool's screen. Closing it cancels everything that it has started and deletes
 * its temporary files.
 */
export class ToolVisit {
  isOpen = true;
  /** Whether the album is open above the screen. */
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

  /**
   * Path of a new temporary file, or without an extension of a folder, that is deleted when the
   * tool is closed.
   */
  workPath(prefix: string, extension?: string): string {
    return this.files.path(prefix, extension);
  }

  /** Deletes a temporary file early. */
  discard(path: string): void {
    this.files.discard(path);
  }

  /**
   * Wrap everything that runs FFmpeg or writes temporary files: they are only deleted after it has
   * ended.
   */
  async run<T>(work: (run: RunOptions) => Promise<T>): Promise<T> {
    this.unfinished++;
    try {
      return await work({ signal: this.ending.signal });
    } finally {
      this.unfinished--;
      this.cleanUp();
    }
  }

  /** Shows a toast, unless the user has left the tool. */
  toast(text: string, type: ToastOptions['type'] = 'error'): void {
    if (this.isOpen) showToast(text, { type });
  }

  /** Opens the album. If permission is refused, a tool that `needsInput` is closed. */
  async openPicker(needsInput = true): Promise<void> {
    const { permission } = this.options;
    if (!permission || (await permission.request())) return this.showPicker();
    this.toast(this.kind.texts.noPermission);
    if (needsInput) this.leave(permission.leaveAfter);
  }

  private showPicker(): void {
    this.isPicking = this.isOpen;
  }

  /**
   * Called when the album closes, which also happens after a choice; only closing it without one
   * closes the tool.
   */
  closePicker(needsInput: boolean): void {
    if (needsInput && this.isPicking) this.leave();
    this.isPicking = false;
  }

  /** Closes the tool after `delay` milliseconds, unless the user has left already. */
  leave(delay = 0): void {
    clearTimeout(this.leaving);
    if (this.isOpen) this.leaving = setTimeout(this.goBackWhenOnTop, delay);
  }

  /**
   * If another screen is on top, going back would close that one instead: wait until this one has
   * the focus.
   */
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
