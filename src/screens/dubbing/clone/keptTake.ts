import { readOfAllUsers } from '@/services/user/personalData';

export interface KeptTake {
  path: string;
  /** Milliseconds; 0 while unknown. */
  duration: number;
  /** The text that the user read. */
  text: string;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** A recording that isn't a voice yet. Stored, because the user would have to read it again. */
    'dubbing-clone-take': KeptTake;
  }
}

export const pathsOfKeptTakes = (): string[] =>
  readOfAllUsers('dubbing-clone-take').flatMap((take) => take?.path ?? []);
