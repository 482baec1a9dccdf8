import { makeAutoObservable } from 'mobx';
import { checkAndCreateDir, extractSegmentThumbnail, fileUri, unlink } from '@/media/service';
import { quietly } from '@/services/quietly';
import { workPath } from '../../workFiles';

export interface FramesJob {
  inputPath: string;
  /** It exists. */
  folder: string;
  /** Seconds. */
  duration: number;
  /** Asked before each frame. */
  isWanted(): boolean;
  add(path: string): void;
}

export const FRAME_COUNT = 8;
export const FRAME_QUALITY = 10;
/** The player comes first. */
const DELAY_MS = 100;

/** The first frame of each eighth, one after another. */
export async function takeFrames({ inputPath, folder, duration, isWanted, add }: FramesJob) {
  for (let index = 0; index < FRAME_COUNT && isWanted(); index++) {
    const path = `${folder}/frame_${`${index}`.padStart(3, '0')}.jpg`;
    const time = (index * duration * 1000) / FRAME_COUNT;
    await extractSegmentThumbnail(inputPath, path, time, FRAME_QUALITY).then(
      () => add(path),
      () => {},
    );
  }
}

/** The pictures below a preview, which come in one by one. A frame that cannot be read is left out. */
export class VideoFrames {
  list: string[] = [];
  isLoading = false;
  private timer?: ReturnType<typeof setTimeout>;
  /** A later strip takes the place of one that is still being made. */
  private strip = 0;
  private work: Promise<unknown> = Promise.resolve();
  private folder?: string;

  constructor(
    /** Begins the name of the folder with the pictures. */
    private readonly prefix: string,
    private readonly input: () => Promise<string | undefined>,
    private readonly take = takeFrames,
  ) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Takes the frames of a video of so many seconds. */
  load(duration: number): void {
    this.stop();
    this.list = [];
    this.isLoading = true;
    const { strip } = this;
    const isWanted = () => this.strip === strip;
    this.timer = setTimeout(() => {
      this.work = this.work
        .then(() => this.fill(duration, isWanted))
        .catch(() => {})
        .then(() => isWanted() && this.finish());
    }, DELAY_MS);
  }

  private async fill(duration: number, isWanted: () => boolean): Promise<void> {
    const inputPath = await this.input();
    if (!inputPath || !isWanted()) return;
    await this.clear();
    const folder = workPath(`${this.prefix}_frames`);
    this.folder = folder;
    await checkAndCreateDir(folder);
    const add = (path: string) => isWanted() && this.add(fileUri(path));
    await this.take({ inputPath, folder, duration, isWanted, add });
  }

  /** Frames still to come keep their place, so that those that are there stay where they are. */
  private add(picture: string): void {
    const taken = [...this.list.filter(Boolean), picture];
    this.list = [...taken, ...Array(FRAME_COUNT - taken.length).fill('')];
  }

  private finish(): void {
    this.list = this.list.filter(Boolean);
    this.stop();
  }

  private async clear(): Promise<void> {
    if (this.folder) await unlink(this.folder).catch(() => {});
  }

  /** Keeps the frames that are there. */
  stop(): void {
    clearTimeout(this.timer);
    this.strip++;
    this.isLoading = false;
  }

  /** What still writes into the folder has to end before it goes. */
  close(): void {
    this.stop();
    quietly(this.work.then(this.clear));
  }
}
