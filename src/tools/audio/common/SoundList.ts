import { makeAutoObservable } from 'mobx';
import { getFileName, type MediaInput } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import { type ProbedClip, probeClip } from '@/tools/common/clips/probedClip';
import { pickAudio } from '@/tools/common/sound/pickAudio';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';

interface SoundListOptions<T> {
  create(clip: ProbedClip, fileName: string): T;
  /**
   * Checks a file that the user picks. Files that the tool was opened with only have to be audible.
   */
  accepts(input: MediaInput): boolean;
  onAdded?(sounds: T[]): void;
  /** Called when files picked from the album were rejected. */
  onSkipped(): void;
  /** Message for a rejected file; `input` is undefined if the file is unreadable. */
  refusal(input?: MediaInput): string;
}

export const isAudible = ({ sounds, duration }: MediaInput): boolean =>
  sounds.length > 0 && duration > 0;

const getFileNameFromUri = (uri: string): string =>
  getFileName(uri)
    .split('?')[0]!
    .replace(/\.[^.]+$/, '') || '音频';

/** The input list of a tool for several sounds, with the ways to add to it. */
export class SoundList<T extends ProbedClip> {
  readonly clips = new ClipList<T>();
  isMenuOpen = false;

  constructor(
    private readonly visit: ToolVisit,
    private readonly options: SoundListOptions<T>,
  ) {
    makeAutoObservable<this, 'options'>(this, { options: false }, { autoBind: true });
  }

  /** Adds the files that the tool was opened with, and ignores unusable ones without a message. */
  async initAudios(uris: string[] = []): Promise<void> {
    await this.add(
      uris.map((uri) => ({ uri })),
      isAudible,
    );
  }

  setMenuOpen(isOpen: boolean): void {
    this.isMenuOpen = isOpen;
  }

  async openAlbum(): Promise<void> {
    await this.visit.openPicker(false);
  }

  async addFromAlbum(assets: MediaAsset[]): Promise<void> {
    const picks = assets.map(({ uri, filename }) => ({
      uri,
      name: filename && getFileNameFromUri(filename),
    }));
    if (await this.add(picks, this.options.accepts)) this.options.onSkipped();
  }

  async addFromFile(): Promise<void> {
    const picked = await pickAudio(this.visit);
    if (!picked) return;
    let found: MediaInput | undefined;
    const skipped = await this.add([picked], (input) => {
      found = input;
      return this.options.accepts(input);
    });
    if (skipped) this.visit.toast(this.options.refusal(found));
  }

  /** Returns the number of rejected files. */
  private async add(
    picks: { uri: string; name?: string }[],
    accepts: (input: MediaInput) => boolean,
  ) {
    const { added, skipped } = await this.clips.load(picks, async ({ uri, name }) => {
      const clip = await probeClip(this.visit, uri, accepts);
      return clip && this.options.create(clip, name || getFileNameFromUri(uri));
    });
    this.options.onAdded?.(added);
    return skipped;
  }
}
