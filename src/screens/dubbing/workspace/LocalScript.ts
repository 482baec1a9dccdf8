import { makeAutoObservable, observableRef } from 'mobx';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';

const voiceKeys = ['voice_id', 'emotion_id', 'speed_rate', 'volume_rate', 'pitch_rate'] as const;

export const isSame = (a: DubbingScript, b: DubbingScript | undefined): boolean =>
  !!b && isSameScript(a.text ?? '', b.text ?? '') && voiceKeys.every((key) => a[key] === b[key]);

/** Ignores whitespace, because the server may change it. */
export const hasSameWords = (a: DubbingScript | undefined, b: DubbingScript | undefined): boolean =>
  a?.text?.replace(/\s/g, '') === b?.text?.replace(/\s/g, '');

/**
 * - saved: the server has the user's version.
 * - waiting: it will be sent with the next save.
 * - refused: the server rejected it. It is sent again after a change or a reload of the list.
 */
export type ScriptState = 'saved' | 'waiting' | 'refused';

/** The user's and the server's version of a script. */
export class LocalScript {
  /** The user's version. */
  draft: DubbingScript | undefined = undefined;
  /** The last known version on the server. */
  cloudCopy: DubbingScript | undefined;
  refused: DubbingScript | undefined = undefined;
  /** Set if the response to creating the script was lost, so it may exist on the server. */
  unanswered: DubbingScript | undefined = undefined;
  /** Whether it was copied from a script that had changed on the server. */
  isSplitOff = false;
  /** Written while logged out; belongs to the account that logs in next. */
  isGuests = false;

  constructor(cloudCopy?: DubbingScript) {
    this.cloudCopy = cloudCopy;
    makeAutoObservable(this, {
      draft: false,
      cloudCopy: observableRef,
      refused: false,
      unanswered: false,
      isSplitOff: false,
      isGuests: false,
    });
  }

  /** Undefined before the script is first saved, and after it is deleted. */
  get id(): string | undefined {
    return this.cloudCopy?.text_id;
  }

  /** To be called when the cloud has saved this version. */
  didSave(version: DubbingScript): void {
    this.cloudCopy = version;
    this.unanswered = undefined;
  }

  stateOf(draft: DubbingScript): ScriptState {
    if (isSame(draft, this.cloudCopy)) return 'saved';
    return isSame(draft, this.refused) ? 'refused' : 'waiting';
  }

  get state(): ScriptState {
    return this.draft ? this.stateOf(this.draft) : 'saved';
  }
}
