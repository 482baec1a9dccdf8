import { makeAutoObservable, observableRef } from 'mobx';
import {
  type CloudCopy,
  type CloudText,
  copyOf,
  isKnown,
  nextStep,
  type SaveStep,
} from '@/services/cloudCopy';
import type { DubbingScript } from '../model/types';
import { withoutClosingBreak } from '../script/limit';

export const textOf = ({ text = '' }: DubbingScript): string => withoutClosingBreak(text);

export const toCloudText = (script: DubbingScript): CloudText & { script: DubbingScript } => ({
  id: script.text_id,
  text: textOf(script),
  time: script.update_time,
  script,
});

export type Voice = Omit<DubbingScript, 'text_id' | 'text' | 'update_time'>;

export const voiceOf = (script: DubbingScript): Voice => {
  const { voice_id, voice_info, emotion_id, speed_rate, volume_rate, pitch_rate } = script;
  return { voice_id, voice_info, emotion_id, speed_rate, volume_rate, pitch_rate };
};

const voiceKeys = ['voice_id', 'emotion_id', 'speed_rate', 'volume_rate', 'pitch_rate'] as const;

const hasSameVoice = (a: Voice, b: Voice | undefined): boolean =>
  !!b && voiceKeys.every((key) => a[key] === b[key]);

/**
 * - saved: the server has the user's version.
 * - waiting: it will be sent with the next save.
 * - refused: the server rejected it. It is sent again after a change or a reload of the list.
 */
export type ScriptState = 'saved' | 'waiting' | 'refused';

/** The user's version of a script, and what the phone knows about the server's. */
export class LocalScript {
  draft: DubbingScript = {};
  copy: CloudCopy = { sent: [] };
  /** The user's voice and rates that the server has for sure. */
  savedVoice: Voice | undefined = undefined;
  refused: DubbingScript | undefined = undefined;
  /** Whether it became a script of its own because the original was changed elsewhere. */
  isSplitOff = false;
  /** Written while logged out; belongs to the account that logs in next. */
  isGuests = false;
  /** For a draft of the edit screen: whether the user did not want to go on with it at a start. */
  isPutOff = false;

  constructor(listed?: DubbingScript) {
    makeAutoObservable(this, {
      draft: observableRef,
      copy: observableRef,
      savedVoice: observableRef,
      refused: observableRef,
      isSplitOff: false,
      isGuests: false,
      isPutOff: false,
    });
    if (listed) this.take(listed);
  }

  /** Undefined before the script is first saved, and after it is deleted. */
  get id(): string | undefined {
    return this.copy.id as string | undefined;
  }

  get state(): ScriptState {
    return this.stateOf(this.draft);
  }

  /** Whether the server has also shown the user's version, so the phone no longer needs it. */
  get isSettled(): boolean {
    return this.state === 'saved' && !this.copy.sent.length;
  }

  stateOf(draft: DubbingScript): ScriptState {
    if (textOf(draft) === this.copy.saved && this.hasSavedVoice(draft)) return 'saved';
    const { refused } = this;
    const isRefused = refused && textOf(refused) === textOf(draft) && hasSameVoice(draft, refused);
    return isRefused ? 'refused' : 'waiting';
  }

  /** Whether this version goes on from that one. */
  knows(version: DubbingScript): boolean {
    return isKnown(this.copy, textOf(version));
  }

  hasSavedVoice(draft: DubbingScript): boolean {
    return hasSameVoice(draft, this.savedVoice);
  }

  stepFor(draft: DubbingScript, listed: DubbingScript | undefined, isReadBack?: boolean): SaveStep {
    const step = nextStep(this.copy, textOf(draft), listed && textOf(listed), isReadBack);
    return step === 'none' && !this.hasSavedVoice(draft) ? 'update' : step;
  }

  /** A version of its own for the edit screen, which knows that this one may be sent meanwhile. */
  fork(): LocalScript {
    const { copy, savedVoice, draft } = this;
    const fork = Object.assign(new LocalScript(), { copy, savedVoice, draft });
    fork.noteSent(draft);
    return fork;
  }

  /** Another version of this script may have reached the server. */
  noteSent(version: DubbingScript): void {
    this.copy = { ...this.copy, sent: [...this.copy.sent, textOf(version)] };
  }

  /** The server's version is now the user's as well. */
  take(listed: DubbingScript): void {
    this.draft = listed;
    this.copy = copyOf(toCloudText(listed));
    this.savedVoice = voiceOf(listed);
  }

  /** The server has confirmed this version, or shown it. */
  didSave(version: DubbingScript, copy: CloudCopy): void {
    this.copy = { ...copy, saved: textOf(version) };
    this.savedVoice = voiceOf(version);
    this.refused = undefined;
  }
}
