import { makeAutoObservable } from 'mobx';
import { getFileName, type MediaInput } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import { type ProbedClip, probeClip } from '@/tools/common/clips/probedClip';
import { pickAudio } from '@/tools/common/sound/pickAudio';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';

interface SoundListOptions<T> {
  create(clip: ProbedClip, fileName: string): T;
  /** Of what the user picks himself. */
  accepts(input: MediaInput): boolean;
  onAdded?(sounds: T[]): void;
  /** Some of what was chosen in the album was left out. */
  onSkipped(): void;
  /** What the user reads of a file that is not accepted; `input` is missing when it cannot be read. */
  refusal(input?: MediaInput): string;
}

export const isAudible = ({ sounds, duration }: MediaInput): boolean =>
  sounds.length > 0 && duration > 0;

const getFileNameFromUri = (uri: string): string =>
  getFileName(uri)
    .split('?')[0]!
    .replace(/\.[^.]+$/, '') || '音频';

/** The inputs of a tool for several sounds, and the ways to add more. */
export class SoundList<T extends ProbedClip> {
  readonly clips = new ClipList<T>();
  isMenuOpen = false;

  constructor(
    private readonly visit: ToolVisit,
    private readonly options: SoundListOptions<T>,
  ) {
    makeAutoObservable<this, 'options'>(this, { options: false }, { autoBind: true });
  }

  /** What the tool was opened with; whatever of it cannot be used is left out in silence. */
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

  /** Gives how many were left out. */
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
