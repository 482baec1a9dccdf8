import type { Account } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { TaskFailure, type TaskFiles } from '../host/taskResults.ts';
import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import { type SampleSound, sampleSounds } from '../samples/materials.ts';

export type Kind = SampleSound['kind'];

export const OWN_UPLOADS = 'user_upload';
/** Higher than the ids of the samples. */
const FIRST_UPLOAD_ID = 1001;

interface Material {
  kind: Kind;
  cid: string;
  source_id: number;
  title: string;
  source_url: string;
  duration: number;
}

interface Shelf {
  favorites: number[];
  /** Sorted from newest to oldest. */
  uploads: Material[];
  /**
   * Number of all uploads ever made. Ids aren't reused, because a script may still contain that of
   * a deleted one.
   */
  uploadCount: number;
}

const samples = sampleSounds.map(
  ({ id, kind, group, title, seconds }): Material => ({
    kind,
    title,
    cid: group,
    source_id: id,
    duration: seconds,
    source_url: mediaAddress(`open/sound-${id}.mp3`),
  }),
);

/** Keyed by account. */
const shelves = jsonStore<Shelf>('dubbing-materials');

const shelfOf = (account?: Account): Shelf =>
  (account && shelves.records[account.user_code]) ?? { favorites: [], uploads: [], uploadCount: 0 };

export function changeShelf(account: Account, change: (shelf: Shelf) => Partial<Shelf>): void {
  const shelf = shelfOf(account);
  shelves.records[account.user_code] = { ...shelf, ...change(shelf) };
  shelves.save();
}

export const addUpload = (account: Account, kind: Kind, source_url: string, duration: number) =>
  changeShelf(account, ({ uploads, uploadCount }) => {
    const title = `${kind === 'music' ? '我的音乐' : '我的音效'} ${uploadCount + 1}`;
    const source_id = FIRST_UPLOAD_ID + uploadCount;
    const upload = { kind, cid: OWN_UPLOADS, source_id, title, source_url, duration };
    return { uploads: [upload, ...uploads], uploadCount: uploadCount + 1 };
  });

/**
 * Returns a library with the account's favourites and uploads. Without an account, only the
 * samples.
 */
export function materialsOf(kind: Kind, account?: Account) {
  const { favorites, uploads } = shelfOf(account);
  return [...samples, ...uploads]
    .filter((material) => material.kind === kind)
    .map((material) => ({
      ...material,
      cover_url: picture('materialCover', { text: material.title, kind }),
      is_favorite: favorites.includes(material.source_id),
    }));
}

/** Returns the file of some music or a sound effect, if the account has access to it. */
export async function materialFile(id: number, files: TaskFiles, account: Account) {
  const material = [...samples, ...shelfOf(account).uploads].find(
    ({ source_id }) => source_id === id,
  );
  if (!material) throw new TaskFailure('所选的音乐或音效已不存在');
  return files.fetchSource(material.source_url);
}
