import { makeAutoObservable, observableRef } from 'mobx';
import type { DubbingScript } from '../model/types';
import { isSameScript } from '../script/limit';

const voiceKeys = ['voice_id', 'emotion_id', 'speed_rate', 'volume_rate', 'pitch_rate'] as const;

export const isSame = (a: DubbingScript, b: DubbingScript | undefined): boolean =>
  !!b && isSameScript(a.text ?? '', b.text ?? '') && voiceKeys.every((key) => a[key] === b[key]);

/** Whatever a server makes of blanks is no edit. */
export const hasSameWords = (a: DubbingScript | undefined, b: DubbingScript | undefined): boolean =>
  a?.text?.replace(/\s/g, '') === b?.text?.replace(/\s/g, '');

/**
 * - saved: the cloud has the user's version.
 * - waiting: it goes there with the next save.
 * - refused: the cloud did not take it. It is sent again when it has changed, or the list is read.
 */
export type ScriptState = 'saved' | 'waiting' | 'refused';

/** One script in its two versions, the user's and the cloud's. */
export class LocalScript {
  /** The user's version, as it was last noted. */
  draft: DubbingScript | undefined = undefined;
  /** The cloud's version, as this phone last knew it. */
  cloudCopy: DubbingScript | undefined;
  refused: DubbingScript | undefined = undefined;
  /** Sent as a new script, but no answer came: the cloud may have it. */
  unanswered: DubbingScript | undefined = undefined;
  /** It was parted from a script that had been edited elsewhere. */
  isSplitOff = false;
  /** Begun while nobody was logged in: it comes along into the account that logs in next. */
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

  /** None before its first save, and none after its deletion. */
  get id(): string | undefined {
    return this.cloudCopy?.text_id;
  }

  /** The cloud has this version now. */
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
