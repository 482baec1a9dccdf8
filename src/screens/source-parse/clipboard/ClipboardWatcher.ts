import { makeAutoObservable } from 'mobx';
import { AppState, Keyboard } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import {
  detectProbableURL,
  hasNewClipboardContent,
  paste,
  subscribeClipboardChanged,
} from '@/services/clipboard';
import { MainConfigStore } from '@/services/config';
import { emitter } from '@/services/emitter';
import { type IsLatest, latest } from '@/services/latest';
import { recordRecentClipboardUrls } from '@/services/storage';
import { isSingleParseTab } from '../model/configuration';
import { SourceParseController } from '../stores/SourceParseController';
import { SourceParseSettingsStore } from '../stores/SourceParseSettingsStore';
import { hasExtractableLink } from './linkRule';
import { getClipboardSuppressReason, normalizeClipboardDedupKey } from './suppressReason';

/** Milliseconds before checking the clipboard, by the reason for the check. */
const delays = {
  mount: 120,
  'active-tab-ready': 120,
  'screen-focus': 120,
  'app-active': 200,
  'clipboard-changed': 80,
  'android-fallback-poll': 0,
  'modal-hide': 120,
  'manual-close': 500,
};

/** Time before a rejected link is offered again. */
const REFUSAL_MS = 300_000;
/** Pause after the user has pasted something. */
const MUTE_MS = 2000;
/** Timeout for reading the clipboard. */
const STUCK_MS = 3000;
const POLL_MS = 30_000;

type Timer = ReturnType<typeof setTimeout>;

/** Detects new links on the clipboard, and offers each of them once. */
export class ClipboardWatcher {
  isVisible = false;
  text = '';
  /** True while the screen is focused. */
  isFocused = false;
  /** Identifies the latest check, since only that one may open the dialog. */
  private readonly checks = latest();
  private scheduled?: Timer;
  private opening?: Timer;
  /** Timeout of the running check. */
  private guard?: Timer;
  private mutedUntil = 0;
  private accepted?: string;
  private refused?: { key: string; time: number };
  private lastRead?: string;

  constructor() {
    makeAutoObservable<ClipboardWatcher, 'scheduled' | 'opening' | 'guard' | 'checks'>(
      this,
      { scheduled: false, opening: false, guard: false, checks: false },
      { autoBind: true },
    );
  }

  /** Returns the function that stops watching. */
  start(): () => void {
    this.schedule('mount');
    emitter.on('cancelClipboardModal', this.cancel);
    const foreground = AppState.addEventListener('change', (state) => {
      if (state === 'active' && this.isFocused) this.schedule('app-active');
    });
    return () => {
      emitter.off('cancelClipboardModal', this.cancel);
      foreground.remove();
      this.isFocused = false;
      for (const timer of [this.scheduled, this.opening, this.guard]) clearTimeout(timer);
    };
  }

  /**
   * Watches for changes while a tab for single links is open. Returns the function that stops it.
   */
  watchTab(): () => void {
    this.schedule('active-tab-ready');
    const changes = subscribeClipboardChanged(() => this.schedule('clipboard-changed'));
    const poll = setInterval(this.poll, POLL_MS);
    return () => {
      changes.remove();
      clearInterval(poll);
    };
  }

  setFocused(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused) this.schedule('screen-focus');
    else if (this.isVisible) this.drop();
  }

  schedule(reason: keyof typeof delays): void {
    clearTimeout(this.scheduled);
    this.scheduled = setTimeout(this.check, delays[reason]);
  }

  accept(): void {
    UmengHelper.onEvent(UmengEventId.EventClickParseDialog, { dialog_from: 'clipboard' });
    this.accepted = this.text;
    this.refused = undefined;
    recordRecentClipboardUrls(this.text);
    this.isVisible = false;
  }

  /** The dialog also calls this after `accept`; the link then does not count as rejected. */
  close(): void {
    if (!this.isVisible) return;
    const key = normalizeClipboardDedupKey(this.text);
    this.refused = key ? { key, time: Date.now() } : undefined;
    this.isVisible = false;
    this.schedule('manual-close');
  }

  /**
   * Emits the accepted link after the dialog has closed, because parsing it opens other overlays.
   */
  didHide(): void {
    const { accepted } = this;
    this.accepted = undefined;
    if (accepted) requestAnimationFrame(() => emitter.emit('clipboardLinkParse', accepted));
    else this.schedule('modal-hide');
  }

  private cancel(): void {
    this.checks.drop();
    this.mutedUntil = Date.now() + MUTE_MS;
    clearTimeout(this.scheduled);
    this.drop();
  }

  private drop(): void {
    this.accepted = undefined;
    clearTimeout(this.opening);
    this.opening = undefined;
    this.isVisible = false;
  }

  private async poll(): Promise<void> {
    if (this.isVisible) return;
    const text = await paste(false).catch(() => undefined);
    if (!text || text !== this.lastRead) this.schedule('android-fallback-poll');
  }

  private async check(): Promise<void> {
    const isMuted = Date.now() < this.mutedUntil;
    if (!this.isFocused || isMuted || this.isVisible || this.guard || this.opening) return;
    const guard = setTimeout(() => this.endCheck(guard), STUCK_MS);
    this.guard = guard;
    try {
      if (this.isWanted) await this.look();
    } catch {
      // Ignores a clipboard that cannot be read.
    } finally {
      this.endCheck(guard);
    }
  }

  private endCheck(guard: Timer): void {
    clearTimeout(guard);
    if (this.guard === guard) this.guard = undefined;
  }

  private get isWanted(): boolean {
    return (
      SourceParseSettingsStore.shared().autoShowClipboardModal &&
      !MainConfigStore.shared().isReviewing &&
      isSingleParseTab(SourceParseController.shared().activeTab)
    );
  }

  private async look(): Promise<void> {
    const isLatest = this.checks.begin();
    if (!(await hasNewClipboardContent()) || !(await detectProbableURL())) return;
    const text = await paste(false);
    this.lastRead = text;
    if (!text || !hasExtractableLink(text) || !isLatest()) return;
    if (getClipboardSuppressReason(text) || this.isRefused(text)) return;
    this.opening = setTimeout(() => this.open(text, isLatest), 0);
  }

  private isRefused(text: string): boolean {
    if (!this.refused || this.refused.key !== normalizeClipboardDedupKey(text)) return false;
    if (Date.now() - this.refused.time < REFUSAL_MS) return true;
    this.refused = undefined;
    return false;
  }

  /** Checks the conditions again, because they may have changed since the check started. */
  private open(text: string, isLatest: IsLatest): void {
    this.opening = undefined;
    if (!this.isFocused || Date.now() < this.mutedUntil || !isLatest()) return;
    if (getClipboardSuppressReason(text)) return;
    Keyboard.dismiss();
    this.text = text;
    this.isVisible = true;
  }
}
