import { makeAutoObservable } from 'mobx';
import { Image } from 'react-native';
import { toUri } from '@/media';
import type { MediaAsset } from '@/media/picker';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { formatMediaSize } from '@/tools/common/format';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE, type InputKind } from '@/tools/common/visit/inputKinds';
import { ToolVisit, type VisitOptions } from '@/tools/common/visit/ToolVisit';

export interface ImageToolOptions extends VisitOptions {
  /** How the work copy is named. */
  copy?: Partial<Pick<InputKind, 'prefix' | 'extensions'>>;
}

/** What the file is like; the texts are those of a source card. */
export interface ImageSource {
  /** With its dot, told from the file's content. */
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

/** Pixels of the upright picture; no size when it cannot be read. */
export async function measureImage(input: InputFile): Promise<Size> {
  const shown = await Image.getSize(toUri(input.uri)).catch(() => undefined);
  // FFmpeg reads formats that cannot be shown.
  const { width, height } = shown ?? (await input.describe())?.picture?.stored ?? noSize;
  return { width, height };
}

/** A tool that works on one picture: from its choice to the file that is made of it. */
export class ImageTool {
  input?: InputFile = undefined;
  /** Also when the picture could not be read; it has no size then. */
  isLoaded = false;
  /** Pixels. */
  imageSize: Size = noSize;
  /** Points that the preview has. */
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

  /** Without a picture the album comes first. */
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

  /** Tells the user how it went, or why his choices do not allow it; gives the file that he got. */
  export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    return this.exporting.runOn(job, this.input, validationError);
  }

  private async load(input: InputFile): Promise<void> {
    this.setPicture(undefined);
    const size = await measureImage(input);
    if (input !== this.input) return;
    this.setPicture(size);
    if (!hasSize(size)) return this.visit.toast('无法加载图片');
    // Probed while the user chooses, so that the export begins at once.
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
      ...{ extension, bytes, hasAlpha },
      format: extension.slice(1).toUpperCase().replace('JPEG', 'JPG'),
      resolution: `${this.imageSize.width}×${this.imageSize.height}`,
      fileSize: bytes ? formatMediaSize(bytes) : '--',
    };
  }
}
