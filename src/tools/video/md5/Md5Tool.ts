/*
 * Copies the picked files into the work folder, gives each copy a new MD5 and saves the results to
 * the album. `pick` fills the list through `read`, and `export` hands `changeAll` to `ToolExport`,
 * which goes through the list one file at a time. Results are written back to the same list, so a
 * new MD5 or a failure appears next to its file. A file that fails doesn't stop the others, except
 * when the storage is full.
 */
import { makeAutoObservable } from 'mobx';
import {
  copyAtomically,
  describeInput,
  extensionOf,
  getFileName,
  getMD5,
  isWhole,
  modifyMD5,
  saveToAlbum,
} from '@/media';
import type { MediaAsset } from '@/media/picker';
import { ClipList } from '@/tools/common/clips/ClipList';
import {
  DAMAGED,
  type ExportFiles,
  ExportNotice,
  throwIfStorageFull,
} from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { IMAGE, VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';

export interface Md5File {
  /** Path of its copy in the work folder. */
  id: string;
  name: string;
  md5: string;
  /** In milliseconds; 0 for a picture. */
  length: number;
  /**
   * Missing before the export and after a failed one.
   */
  newMd5?: string;
  hasFailed?: boolean;
}

type Source = Pick<MediaAsset, 'uri' | 'filename'>;

/** Saves copies of videos or pictures that only differ in their MD5. */
export class Md5Tool {
  readonly files = new ClipList<Md5File>();
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  private readonly isForPictures: boolean;

  /**
   * The order matters: the kind of input decides the visit, and the exporter needs the visit.
   * Binding the methods lets `changeAll` be passed on without its object.
   */
  constructor(private readonly params: ToolRouteParams<'VideoMD5'>) {
    this.isForPictures = !!params.imagePath || !!params.page?.startsWith('ImageTools');
    this.visit = new ToolVisit(this.isForPictures ? IMAGE : VIDEO);
    this.exporting = new ToolExport(this.visit);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get needsInput(): boolean {
    return !this.files.items.length;
  }

  get picker() {
    return {
      assetType: this.isForPictures ? 'Photos' : 'Videos',
      selectionMode: this.params.page?.includes('Batch') ? 'multiple' : 'single',
      maxSelectCount: 9,
    } as const;
  }

  open(): Promise<void> {
    const uri = this.params.videoPath ?? this.params.imagePath;
    return uri ? this.pick([{ uri, filename: getFileName(uri) }]) : this.visit.openPicker();
  }

  /**
   * Files that can't be read are skipped with a single toast. The tool is left if the list is
   * still empty afterwards.
   */
  async pick(sources: Source[]): Promise<void> {
    const { skipped } = await this.files.load(sources, (source) =>
      this.visit.run(() => this.read(source)),
    );
    if (skipped) this.visit.toast(this.visit.kind.texts.unreadable);
    if (this.needsInput) this.visit.leave(1500);
  }

  /**
   * `deliver` has nothing but the message to return, because `change` has already saved each file
   * to the album.
   */
  export(): Promise<unknown> {
    return this.exporting.run(
      { name: 'md5', make: this.changeAll, deliver: async () => '已保存到相册' },
      [],
    );
  }

  /**
   * Takes the extension from the file name, because album URIs have none and the format depends on
   * it.
   */
  private async read({ uri, filename }: Source): Promise<Md5File> {
    const name = filename || getFileName(uri);
    // Accepts a dot followed by word characters, such as `.jpg`; anything else, including no
    // extension, becomes the fallback for this kind of input.
    const extension = /^\.\w+$/.exec(extensionOf(name))?.[0] ?? this.visit.kind.fallback;
    const id = this.visit.workPath('md5_source', extension);
    // Must finish first, as the MD5 and the length are read from the copy.
    await copyAtomically(uri, id);
    const [md5, length] = await Promise.all([getMD5(id), this.lengthOf(id)]);
    return { id, name, md5, length };
  }

  /**
   * An unreadable duration counts as 0 instead of failing the file. It only costs the progress
   * within that file.
   */
  private async lengthOf(path: string): Promise<number> {
    if (this.isForPictures) return 0;
    const input = await describeInput(path).catch(() => undefined);
    return (input?.duration ?? 0) * 1000;
  }

  private async changeAll(run: ExportFiles): Promise<void> {
    const { items } = this.files;
    for (const [index, file] of items.entries()) {
      if (run.signal?.aborted) return;
      // Combines finished files with the share of the current one: half of the second of four
      // files gives 100 * 1.5 / 4, rounded down to 37.
      const setShare = (share: number) =>
        run.setProgress(Math.floor((100 * (index + share)) / items.length));
      // A full storage is thrown on and ends the loop, since the next files would fail too. Other
      // errors become `undefined`, which marks the file as failed below.
      const newMd5 = await this.change(file, run, setShare).catch((error): undefined => {
        throwIfStorageFull(error);
      });
      this.files.update(file.id, { newMd5, hasFailed: !newMd5 });
      setShare(1);
    }
    // Reported after the loop, so files that succeeded are already in the album and keep their new
    // MD5. Counts from the list again, because `update` has changed it.
    const failed = this.files.items.filter(({ hasFailed }) => hasFailed).length;
    if (failed) throw new ExportNotice(`${failed} 个文件修改失败`);
    if (!(await this.areWhole(run))) throw new ExportNotice(DAMAGED[this.visit.kind.type]);
  }

  /**
   * Examines the work copies of the inputs, not the results. Pictures aren't checked.
   */
  private async areWhole({ signal }: ExportFiles): Promise<boolean> {
    if (this.isForPictures) return true;
    const inputs = await Promise.all(this.files.items.map(({ id }) => describeInput(id)));
    const answers = await Promise.all(inputs.map((input) => isWhole(input, { signal })));
    return answers.every(Boolean);
  }

  /**
   * Saves to the album only after the abort and the success checks, so a cancelled or failed
   * change leaves nothing there.
   */
  private async change(
    { id: inputPath, md5, length }: Md5File,
    { signal, workPath }: ExportFiles,
    setShare: (share: number) => void,
  ) {
    const outputPath = workPath('md5', extensionOf(inputPath));
    // Calculating the new MD5 takes the second half.
    const onProgress = (time: number) => length && setShare(Math.min(0.5, time / length / 2));
    const result = await modifyMD5({ inputPath, outputPath, md5, signal, onProgress });
    if (signal?.aborted) return undefined;
    if (!result.success) throw new Error(result.error);
    await saveToAlbum({ path: outputPath, type: this.isForPictures ? 'photo' : 'video' });
    return result.md5;
  }
}
