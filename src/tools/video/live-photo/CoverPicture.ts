import { makeAutoObservable } from 'mobx';
import { extractSegmentThumbnail, fileUri } from '@/media';
import { clamp } from '@/services/clamp';
import type { VideoTool } from '../common/VideoTool';

/** In milliseconds. There is no frame at the very end of a video. */
const END_MARGIN = 120;
const QUALITY = 2;

/**
 * Extracts the frame at a time that changes often. Runs once at a time, and then only for the
 * latest request.
 */
export class CoverPicture {
  private path?: string = undefined;
  private wanted?: number;
  private isBusy = false;

  constructor(private readonly tool: Pick<VideoTool, 'visit' | 'input'>) {
    makeAutoObservable<this, 'tool' | 'wanted' | 'isBusy'>(this, {
      tool: false,
      wanted: false,
      isBusy: false,
    });
  }

  get uri(): string | undefined {
    return this.path && fileUri(this.path);
  }

  async show(milliseconds: number): Promise<void> {
    this.wanted = milliseconds;
    if (this.isBusy) return;
    this.isBusy = true;
    for (let taken: number | undefined; taken !== this.wanted; ) {
      taken = this.wanted;
      // On a failure, keep the previous picture.
      await this.take(taken).catch(() => {});
    }
    this.isBusy = false;
  }

  private async take(milliseconds: number): Promise<void> {
    const { visit } = this.tool;
    const input = await this.tool.input?.describe();
    if (!input) return;
    const time = clamp(milliseconds, 0, input.duration * 1000 - END_MARGIN);
    const path = visit.workPath('livephoto_cover', '.jpg');
    await visit.run((run) => extractSegmentThumbnail(input.path, path, time, QUALITY, run));
    this.replace(path);
  }

  private replace(path: string): void {
    if (this.path) this.tool.visit.discard(this.path);
    this.path = path;
  }
}
