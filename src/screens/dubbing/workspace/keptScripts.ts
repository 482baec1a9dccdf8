import type { CloudCopy } from '@/services/cloudCopy';
import { getStorage, setStorage } from '@/services/storage';
import type { DubbingScript } from '../model/types';
import { LocalScript, textOf, type Voice } from './LocalScript';

interface KeptScript extends DubbingScript {
  copy?: CloudCopy;
  savedVoice?: Voice;
  isGuests?: boolean;
  isPutOff?: boolean;
  /** The last known text on the server, stored by older versions of the app instead of `copy`. */
  cloudText?: string;
}

interface KeptScripts<Script> {
  /** The script in the editor. */
  open?: Script;
  others?: Script[];
  /** Drafts of the edit screen, which the user hasn't saved. */
  edits?: Script[];
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** Scripts of which the server lacks the latest version. */
    'dubbing-unsaved-scripts': KeptScripts<KeptScript>;
  }
}

const toKept = ({ draft, copy, savedVoice, isGuests, isPutOff }: LocalScript): KeptScript => ({
  ...draft,
  copy,
  savedVoice,
  isGuests: isGuests || undefined,
  isPutOff: isPutOff || undefined,
});

/** An older version of the app may have sent the text without storing that. */
const copyOfOlder = ({ text_id: id, cloudText: text, ...draft }: KeptScript): CloudCopy =>
  id ? { id, shown: textOf({ text }), sent: [textOf({ text }), textOf(draft)] } : { sent: [] };

function fromKept(kept: KeptScript): LocalScript {
  const { copy = copyOfOlder(kept), savedVoice, cloudText, ...rest } = kept;
  const { isGuests = false, isPutOff = false, ...draft } = rest;
  return Object.assign(new LocalScript(), { draft, copy, savedVoice, isGuests, isPutOff });
}

const listOf = <From, To>(scripts: From[], convert: (script: From) => To): To[] | undefined =>
  scripts.length ? scripts.map(convert) : undefined;

export function writeKeptScripts({ open, others = [], edits = [] }: KeptScripts<LocalScript>) {
  setStorage('dubbing-unsaved-scripts', {
    open: open && toKept(open),
    others: listOf(others, toKept),
    edits: listOf(edits, toKept),
  });
}

export function readKeptScripts(): KeptScripts<LocalScript> {
  const { open, others, edits } = getStorage('dubbing-unsaved-scripts') ?? {};
  return {
    open: open && fromKept(open),
    others: others?.map(fromKept),
    edits: edits?.map(fromKept),
  };
}
