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
    /** By editor. */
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
  /** Whether the stored text is this editor's, and not one that another user will look for. */
  private isStored = false;

  constructor(private readonly editor: string) {}

  read(): Typed | undefined {
    const typed = getStorage(KEY)?.[this.editor];
    this.isStored = !!typed && (!typed.user || typed.user === currentUser());
    return this.isStored ? typed : undefined;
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
    if (this.isStored) this.write(undefined);
  }

  private write(typed: Typed | undefined): void {
    this.isStored = !!typed;
    setStorage(KEY, { ...getStorage(KEY), [this.editor]: typed });
  }
}
