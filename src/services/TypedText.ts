import type { CloudCopy } from './cloudCopy';
import { getStorage, setStorage } from './storage';
import { Session } from './user/session';

interface Typed {
  title?: string;
  content: string;
  /** If the text is saved on the server. */
  copy?: CloudCopy;
  /** Undefined if it was typed without a login. */
  user?: string;
}

declare module './storage/keys' {
  interface StoredValues {
    /** By editor, followed by a time if the editor's place was taken. */
    'typed-texts': Record<string, Typed | undefined>;
  }
}

const KEY = 'typed-texts';
/** The text is stored this often while the user is writing. */
const INTERVAL_MS = 500;

const currentUser = () => Session.shared().userInfo?.user_code;

/**
 * The unsaved text of an editor, stored while that is open. It is only found again if the phone has
 * ended the app meanwhile.
 */
export class TypedText {
  private timer: ReturnType<typeof setTimeout> | undefined;
  private latest: Omit<Typed, 'user'> | undefined;
  /** Key of the stored text. Undefined while those stored for this editor are not to be changed. */
  private place: string | undefined;

  constructor(private readonly editor: string) {}

  /** The editors that have a text of this user, whose names begin like this. */
  static editorsOf(prefix: string): string[] {
    return Object.entries(getStorage(KEY) ?? {}).flatMap(([key, text]) =>
      text && key.startsWith(prefix) && (!text.user || text.user === currentUser())
        ? key.split(' ')[0]!
        : [],
    );
  }

  /** An editor that does not read leaves the earlier texts to the next one. */
  read(): Typed | undefined {
    const texts = Object.entries(getStorage(KEY) ?? {});
    const [place, typed] =
      texts.find(
        ([key, text]) =>
          (key === this.editor || key.startsWith(`${this.editor} `)) &&
          (!text?.user || text.user === currentUser()),
      ) ?? [];
    this.place = place;
    return typed;
  }

  keep(typed: Omit<Typed, 'user'>): void {
    this.latest = typed;
    this.timer ??= setTimeout(() => this.keepNow(this.latest!), INTERVAL_MS);
  }

  keepNow(typed: Omit<Typed, 'user'>): void {
    this.stopTimer();
    this.write({ ...typed, user: currentUser() });
  }

  private stopTimer(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  drop(): void {
    this.stopTimer();
    if (this.place) this.write(undefined);
    this.place = undefined;
  }

  private write(typed: Typed | undefined): void {
    const texts = getStorage(KEY);
    this.place ??= texts?.[this.editor] ? `${this.editor} ${Date.now()}` : this.editor;
    setStorage(KEY, { ...texts, [this.place]: typed });
  }
}
