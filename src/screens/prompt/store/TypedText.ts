import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';

interface Typed {
  title?: string;
  content: string;
  /** Undefined if it was typed without a login. */
  user?: string;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** The texts of open editors, by the id of their word. */
    'prompt-typed-texts': Record<string, Typed | undefined>;
  }
}

const KEY = 'prompt-typed-texts';
const DELAY_MS = 500;

const currentUser = () => UserStore.shared().userInfo?.user_code;

/**
 * The unsaved text of an editor, stored while that is open. It is only found again if the phone has
 * ended the app meanwhile.
 */
export class TypedText {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly editor: string) {}

  read(): Typed | undefined {
    const typed = getStorage(KEY)?.[this.editor];
    return typed && (!typed.user || typed.user === currentUser()) ? typed : undefined;
  }

  keep(typed: Omit<Typed, 'user'>): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.write({ ...typed, user: currentUser() }), DELAY_MS);
  }

  drop(): void {
    clearTimeout(this.timer);
    this.write(undefined);
  }

  private write(typed: Typed | undefined): void {
    setStorage(KEY, { ...getStorage(KEY), [this.editor]: typed });
  }
}
