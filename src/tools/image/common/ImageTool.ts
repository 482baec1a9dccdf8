import { makeAutoObservable } from 'mobx';
import { Image } from 'react-native';
import { toUri } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { formatMediaSize } from '@/services/formatters';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE, type InputKind } from '@/tools/common/visit/inputKinds';
import { ToolVisit, type VisitOptions } from '@/tools/common/visit/ToolVisit';

export interface ImageToolOptions extends VisitOptions {
  /** Overrides how the temporary copy of the picture is named. */
  copy?: Partial<Pick<InputKind, 'prefix' | 'extensions'>>;
}

/** File information; the strings are ready to display. */
export interface ImageSource {
  /** Detected from the file's content; includes the dot. */
  extension: string;
  /** 0 when unknown. */
  bytes: number;
  hasAlpha: boolean;
  /** "JPG" */
  format: string;
  /** "4000×3000" */
  resolution: string;
  /** "1.50 MB" */
  fileSize: string;
}

/** Size in pixels after applying the EXIF orientation, or `noSize` if the picture is unreadable. */
export async function measureImage(input: InputFile): Promise<Size> {
  const shown = await Image.getSize(toUri(input.uri)).catch(() => undefined);
  // FFmpeg can read formats that `Image` cannot.
  const { width, height } = shown ?? (await input.describe())?.picture?.stored ?? noSize;
  return { width, height };
}

/** The state of a tool that edits one picture: its input, preview and export. */
export class ImageTool {
  input?: InputFile = undefined;
  /** True after loading, even if it failed; `imageSize` is then `noSize`. */
  isLoaded = false;
  /** Pixels. */
  imageSize: Size = noSize;
  /** Size of the preview area in points. */
  stageSize: Size = noSize;
  source?: ImageSource = undefined;
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;

  constructor(imagePath?: string, options: ImageToolOptions = {}) {
    this.visit = new ToolVisit({ ...IMAGE, ...options.copy }, options);
    this.exporting = new ToolExport(this.visit);
    if (imagePath) this.input = this.visit.input(imagePath);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get needsInput(): boolean {
    return !this.input;
  }

  get hasPicture(): boolean {
    return hasSize(this.imageSize);
  }

  /** Opens the album if the tool was opened without a picture. */
  open(): Promise<void> {
    return this.input ? this.load(this.input) : this.visit.openPicker();
  }

  pick([asset]: MediaAsset[]): void {
    if (!asset?.uri) return;
    this.input?.close();
    this.input = this.visit.input(asset.uri);
    void this.load(this.input);
  }

  layOut({ width, height }: Size): void {
    this.stageSize = { width, height };
  }

  /**
   * Exports and shows the result, or only shows the given error. Resolves with the path of the
   * exported file.
   */
  export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    return this.exporting.runOn(job, this.input, validationError);
  }

  private async load(input: InputFile): Promise<void> {
    this.setPicture(undefined);
    const size = await measureImage(input);
    if (input !== this.input) return;
    this.setPicture(size);
    if (!hasSize(size)) return this.visit.toast('无法加载图片');
    // Probes the file in advance, so that the export starts without delay.
    const [extension, bytes, found] = await Promise.all([
      input.extension(),
      input.size(),
      input.describe(),
    ]);
    if (input === this.input) this.setSource(extension, bytes, !!found?.picture?.hasAlpha);
  }

  private setPicture(size: Size | undefined): void {
    this.isLoaded = !!size;
    this.imageSize = size ?? noSize;
    this.source = undefined;
  }

  private setSource(extension: string, bytes: number, hasAlpha: boolean): void {
    this.source = {
      extension,
      bytes,
      hasAlpha,
      format: extension.slice(1).toUpperCase().replace('JPEG', 'JPG'),
      resolution: `${this.imageSize.width}×${this.imageSize.height}`,
      fileSize: bytes ? formatMediaSize(bytes) : '--',
    };
  }
}
