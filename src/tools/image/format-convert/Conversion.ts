/*
 * Keeps the chosen target format and the size of the converted file as MobX state for the screen.
 * Until a conversion succeeds, the size is an estimate; choosing another format returns to the
 * estimate.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { stat } from '@/media';
import { formatMediaSize } from '@/services/formatters';
import type { ImageTool } from '../common/ImageTool';
import { convertJob } from './convertJob';
import { estimateBytes, IMAGE_FORMATS, type ImageFormatConfig } from './formats';

/** Target format of a picture, and the size of the result. */
export class Conversion {
  /** Size in bytes of the file in the current target format. */
  private convertedSize?: number = undefined;
  private chosen?: ImageFormatConfig = undefined;
  private lastOutput?: string;

  constructor(private readonly tool: ImageTool) {
    // The format is kept by reference, because target finds it with ===, which a deep observable
    // copy would fail.
    makeAutoObservable<this, 'chosen'>(this, { chosen: observableRef }, { autoBind: true });
  }

  get targets(): ImageFormatConfig[] {
    return IMAGE_FORMATS.filter(({ extension }) => extension !== this.tool.source?.extension);
  }

  /**
   * Falls back to the first target if nothing is chosen, or if the choice equals the format of the
   * source.
   */
  get target(): ImageFormatConfig {
    return this.targets.find((format) => format === this.chosen) ?? this.targets[0]!;
  }

  get isConverted(): boolean {
    return this.convertedSize !== undefined;
  }

  /** Shows an estimate until the file exists. */
  get sizeText(): string {
    const { width, height } = this.tool.imageSize;
    return formatMediaSize(this.convertedSize ?? estimateBytes(this.target, width * height));
  }

  choose(format: ImageFormatConfig): void {
    // Must run before the assignment below, which changes target.
    if (format !== this.target) this.convertedSize = undefined;
    this.chosen = format;
  }

  async convert(): Promise<void> {
    const output = await this.tool.export(convertJob(this.target));
    if (!output) return;
    // An export to the same path has replaced the old file, so discarding it would delete the new
    // result.
    if (this.lastOutput && this.lastOutput !== output) this.tool.visit.discard(this.lastOutput);
    this.lastOutput = output;
    this.setConvertedSize(await stat(output).catch(() => undefined));
  }

  /**
   * A separate action, because code after an await no longer runs inside convert's action.
   */
  private setConvertedSize(bytes: number | undefined): void {
    this.convertedSize = bytes;
  }
}
