export type TextId = string | number;

/** A text as the server lists it. */
export interface CloudText {
  id?: TextId;
  text: string;
}

/**
 * What this phone knows about the server's copy of a text that the user writes. It is stored with
 * the text, because the phone may end the app at any time.
 */
export interface CloudCopy {
  /** Missing until the server has named it. */
  id?: TextId;
  /** The exact text that the server last showed. */
  shown?: string;
  /** The user's text that the server has for sure. */
  saved?: string;
  /** The texts sent since the server last showed one, whether or not a response came. */
  sent: string[];
  /** All ids that the server had when the text was first sent without one. */
  idsBefore?: TextId[];
}

/**
 * - none: the server has the user's text.
 * - update: it has an earlier one of the user's.
 * - create: it has none.
 * - split: somebody else has changed it, so the user's text becomes a new one.
 * - adopt: somebody else has changed it, and the user has not.
 */
export type SaveStep = 'none' | 'update' | 'create' | 'split' | 'adopt';

const words = (text: string): string => text.replace(/\s/g, '');

export const copyOf = ({ id, text }: CloudText): CloudCopy => ({
  id,
  shown: text,
  saved: text,
  sent: [],
});

/** Whether the server had these words before, or was sent them. */
export const isKnown = ({ shown = '', saved = '', sent }: CloudCopy, text: string): boolean =>
  [shown, saved, ...sent].some((known) => words(known) === words(text));

/** Finds the text in the server's list, even if the response to its creation was lost. */
export function findCopy<Listed extends CloudText>(
  { id: known, idsBefore, sent }: CloudCopy,
  list: Listed[],
): Listed | undefined {
  if (known !== undefined) return list.find(({ id }) => String(id) === String(known));
  const before = idsBefore && new Set(idsBefore.map(String));
  const created = new Set(sent.map(words));
  const isCreated = ({ id, text }: Listed) =>
    before?.has(String(id)) === false && created.has(words(text));
  // Lists begin with the latest. A later text with the same words has been created on its own.
  return list.filter(isCreated).at(-1);
}

/**
 * Decides how to save the user's text over what the server shows now. The server may change the
 * white space of what it receives, so until it has shown a text, only the words count.
 * `isReadBack` says that the list was read right after saving, when nobody else can have changed
 * the white space.
 */
export function nextStep(
  { shown, saved, sent }: CloudCopy,
  text: string,
  listed: string | undefined,
  isReadBack = false,
): SaveStep {
  if (listed === undefined) return 'create';
  const wasSent = sent.some((own) => words(own) === words(listed));
  if (listed !== shown && !wasSent) return text === saved && !sent.length ? 'adopt' : 'split';
  if (listed === text) return 'none';
  if (words(listed) !== words(text)) return 'update';
  if (text === saved && (isReadBack || listed === shown)) return 'none';
  return listed !== shown && sent.includes(text) ? 'adopt' : 'update';
}

/** To be stored before the text is sent over the listed one. */
export const sentOver = ({ sent }: CloudCopy, text: string, listed: CloudText): CloudCopy => ({
  id: listed.id,
  shown: listed.text,
  sent: [...sent.filter((own) => words(own) !== words(listed.text)), text],
});

/** To be stored before the text is sent as a new one. `list` has to be complete. */
export const sentAsNew = (copy: CloudCopy, text: string, list: CloudText[]): CloudCopy => {
  const former = copy.id === undefined ? copy : undefined;
  return {
    sent: [...(former?.sent ?? []), text],
    idsBefore: former?.idsBefore ?? list.flatMap(({ id }) => id ?? []),
  };
};
