import { getStorage, setStorage } from '@/services/storage';
import type { DubbingScript } from '../model/types';
import { LocalScript } from './LocalScript';

interface KeptScript extends DubbingScript {
  /** The cloud's text, from before the user's changes. */
  cloudText?: string;
  isGuests?: boolean;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** Scripts that the cloud lacks: the one in the editor, and others. */
    'dubbing-unsaved-scripts': { open?: KeptScript; others?: KeptScript[] };
  }
}

const toKept = ({ id, cloudCopy, isGuests, draft }: LocalScript): KeptScript => ({
  ...draft,
  text_id: id,
  cloudText: id && cloudCopy?.text,
  isGuests: isGuests || undefined,
});

function fromKept({ cloudText: text, isGuests = false, text_id, ...draft }: KeptScript) {
  const script = new LocalScript(text_id ? { text_id, text } : undefined);
  // The app may have been killed before the response arrived.
  return Object.assign(script, { draft, isGuests, unanswered: draft });
}

export function writeKeptScripts(open: LocalScript | undefined, others: LocalScript[]): void {
  setStorage('dubbing-unsaved-scripts', {
    open: open && toKept(open),
    others: others.length ? others.map(toKept) : undefined,
  });
}

export function readKeptScripts(): { open?: LocalScript; others: LocalScript[] } {
  const { open, others = [] } = getStorage('dubbing-unsaved-scripts') ?? {};
  return { open: open && fromKept(open), others: others.map(fromKept) };
}
