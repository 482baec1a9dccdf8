/*
 * Takes an export from the picked inputs to a delivered file. `run` describes the inputs, lets the
 * job write its file while the sources are checked for damage, checks the result and delivers it;
 * `save` delivers a file made earlier. Both go through `attempt`, which admits one run at a time
 * and turns errors into toasts. The visit owns the output files and ends the runs when the tool is
 * closed. Views observe `isRunning` and `progress`.
 */
import { makeAutoObservable } from 'mobx';
import {
  checkSource,
  EmptyOutputError,
  exists,
  FFmpegError,
  type MediaInput,
  NoOutputError,
  type SourceCheck,
  WorkFiles,
  type WrittenFile,
} from '@/media';
import { logError } from '@/services/logError';
import { isStorageFull, STORAGE_FULL, saveFailure } from '@/services/storageFull';
import type { InputFile } from '../visit/InputFile';
import type { RunOptions, ToolVisit } from '../visit/ToolVisit';
import { checkResult } from './checkResult';
import { isFromDamaged, rememberDamaged } from './damagedResults';
import { toAlbum, toPublicFolder } from './deliveries';
import { DAMAGED, type Delivery, type ExportJob, ExportNotice } from './exportJob';
import { sourceFailure } from './sourceFailure';
import { stopsAnimation } from './stopsAnimation';

const usualDeliveries = {
  video: toAlbum(),
  image: toAlbum({ type: 'photo' }),
  audio: toPublicFolder('audio'),
};

type FailureHandling = Pick<ExportJob, 'failure' | 'commandFailure' | 'tellsReason' | 'onFailure'>;

/**
 * The order matters. A full storage can surface as an FFmpeg error, so it is tested first, and the
 * two output errors take precedence even over `tellsReason`. Without `commandFailure`, an FFmpeg
 * error shows the same text as any other.
 */
function failureText(error: unknown, handling: FailureHandling) {
  const { failure = '导出失败', commandFailure, tellsReason } = handling;
  if (isStorageFull(error)) return STORAGE_FULL;
  if (error instanceof EmptyOutputError) return '导出文件为空';
  if (error instanceof NoOutputError) return '导出文件不存在';
  if (tellsReason && error instanceof Error && error.message) return error.message;
  return error instanceof FFmpegError ? (commandFailure ?? failure) : failure;
}

async function describe(
  file: InputFile,
  { needsNoPicture }: ExportJob,
  unreadable = file.kind.texts.unreadable,
): Promise<MediaInput> {
  const input = await file.describe();
  // A file picked as a video may contain sound alone. That counts as unreadable unless the job
  // only needs the sound.
  const isBlind = file.kind.type === 'video' && !needsNoPicture && !input?.picture;
  if (!input || isBlind) throw new ExportNotice(saveFailure(file.copyError, unreadable));
  return input;
}

/** Runs a tool's exports, and informs the user about their result. */
export class ToolExport {
  isRunning = false;
  /** In percent; 100 when the file is finished. */
  progress = 0;

  constructor(private readonly visit: ToolVisit) {
    // `autoBind` lets `setProgress` be handed to a job as a bare function without losing `this`.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /**
   * Exports and resolves with the file's path once it is delivered; the file is deleted when the
   * tool is closed. The last argument says why the chosen settings cannot be exported: it is only
   * shown as a toast.
   */
  async run(
    job: ExportJob,
    inputs: InputFile[],
    validationError?: string,
  ): Promise<string | undefined> {
    if (validationError) return void this.visit.toast(validationError);
    return this.attempt(job, async (run) => {
      const described = inputs.map((file, index) => describe(file, job, job.unreadable?.(index)));
      // One unreadable input rejects the whole batch here, before anything is written.
      const files = await Promise.all(described);
      // Runs in parallel with the export, which takes longer.
      const checks = files.map((input) => checkSource(input, run));
      const { path, made, isComplete } = await this.make(job, files, checks, run).catch(
        async (error: unknown) => {
          // `describe` keeps the order of the inputs, so the same index finds a file, its metadata
          // and its check.
          const sources = files.map((input, i) => ({ file: inputs[i]!, input, check: checks[i]! }));
          throw await sourceFailure(error, sources, job, run);
        },
      );
      // A check may still be running when the file is finished, so all are awaited. If every
      // source is whole, `findIndex` gives -1 and `damaged` is undefined.
      const damaged = inputs[(await Promise.all(checks)).findIndex(({ isWhole }) => !isWhole)];
      // The warning names the kind of the damaged input, which can differ from the tool's: a
      // broken sound added in a video tool is reported as a sound.
      const { type } = damaged?.kind ?? this.visit.kind;
      const isDamaged = !isComplete || !!damaged || job.madeFrom?.some(isFromDamaged);
      // Recorded before the delivery, so that a later `save`, or a job that lists this path in
      // `madeFrom`, warns again.
      if (isDamaged) rememberDamaged(path);
      const note = (await stopsAnimation(job, files, path, run)) ? '，动图只保留第一帧' : '';
      return this.deliver(path, job.deliver, { made, warning: isDamaged && DAMAGED[type], note });
    });
  }

  /** Like `run`, for a tool with a single input, which may not have been picked yet. */
  runOn(job: ExportJob, input?: InputFile, validationError?: string): Promise<string | undefined> {
    // With no input, the "missing" text goes in as the validation error, so `run` returns before
    // it uses the empty list.
    return input
      ? this.run(job, [input], validationError)
      : this.run(job, [], this.visit.kind.texts.missing);
  }

  /** Shows the progress dialog while something is loading that an export needs. */
  async prepare(load: () => Promise<void>): Promise<void> {
    // `isRunning` also blocks exports during loading. It is reset at the end, so a caller has to
    // await this before it calls `run`, which would otherwise do nothing. A failure to load is
    // logged without a toast.
    if (this.isRunning) return;
    this.setRunning(true);
    await load().catch(logError);
    this.setRunning(false);
  }

  /** Delivers a file that an earlier job made `withoutDelivery`. */
  save(path: string, delivery?: Delivery, missing = '导出文件不存在'): Promise<string | undefined> {
    return this.attempt({ failure: '保存失败' }, async () => {
      if (!(await exists(path))) throw new ExportNotice(missing);
      this.setProgress(50);
      // Only the path of a damaged result is remembered, not its source, so the text follows the
      // tool's kind.
      const warning = isFromDamaged(path) && DAMAGED[this.visit.kind.type];
      return this.deliver(path, delivery, { warning });
    });
  }

  private async attempt(handling: FailureHandling, work: (run: RunOptions) => Promise<string>) {
    if (this.isRunning) return undefined;
    // Set before the first await, so that a second tap in the same moment is already turned away.
    this.setRunning(true);
    try {
      return await this.visit.run(work);
    } catch (error) {
      this.report(error, handling);
      return undefined;
    } finally {
      this.setRunning(false);
    }
  }

  private async make(
    job: ExportJob,
    inputs: MediaInput[],
    checks: Promise<SourceCheck>[],
    run: RunOptions,
  ) {
    const [input] = inputs;
    const { name, extension = this.visit.kind.fallback } = job;
    const stated = typeof job.length === 'function' ? job.length(inputs) : job.length;
    // Only an estimate for the progress bar. An input of 10 seconds gives 10000; without input or
    // stated length it is 0, and time reports are ignored.
    const expected = stated ?? (input?.duration ?? 0) * 1000;
    let outputPath = this.visit.files.path(name, extension, job.stamp);
    const scratch = new WorkFiles();
    const written = new Map<string, WrittenFile>();
    try {
      const made = await job.make({
        ...run,
        inputs,
        input: input!,
        inputPath: input?.path ?? '',
        outputPath,
        // Reassigns the variable that the check, the clean-up and the returned path use below, so
        // a job must write to the path it gets back.
        changeExtension: (other) => {
          outputPath = this.visit.workPath(name, other);
          return outputPath;
        },
        onProgress: (milliseconds) => {
          if (expected > 0 && milliseconds > 0) {
            // With 10000 expected, 2500 finished milliseconds show as 25. The cap of 99 leaves 100
            // to `deliver`, even if the output runs longer than estimated.
            this.setProgress(Math.min(99, Math.floor((milliseconds / expected) * 100)));
          }
        },
        setProgress: this.setProgress,
        // A job may write several files, so the results are kept by path and only the final
        // output's is looked up.
        onWritten: (path, result) => written.set(path, result),
        workPath: (prefix, extension) => scratch.path(prefix, extension),
      });
      const source = job.keepsLength ? await checks[0] : undefined;
      // Unlike the estimate above, this must be exact, since a shorter video counts as damaged. It
      // is the stated length, or where the first source really ends if the job keeps its length; 0
      // skips the comparison.
      const length = stated ?? (source?.end ?? 0) * 1000;
      const result = await checkResult(outputPath, length, written.get(outputPath));
      // Stops an unplayable file from being delivered, whereas a short one is delivered with a
      // warning.
      if (result === 'unplayable') throw new Error('导出的视频无法播放');
      return { path: outputPath, made, isComplete: result === 'good' };
    } catch (error) {
      this.visit.discard(outputPath);
      throw error;
    } finally {
      scratch.discardAll();
    }
  }

  /** `warning` replaces the delivery's own message, and `note` follows it. */
  private async deliver(
    path: string,
    delivery = usualDeliveries[this.visit.kind.type],
    { made, warning, note = '' }: { made?: unknown; warning?: string | false; note?: string },
  ): Promise<string> {
    // The user may leave while the result is being checked. Throwing here prevents a late
    // delivery, and `report` stays silent about it.
    if (!this.visit.isOpen) throw new Error('The user has left');
    this.setProgress(100);
    const message = await delivery(path, {
      made,
      // Takes the file out of the visit's care, so that closing the tool no longer deletes it.
      keep: () => this.visit.files.release(path),
    });
    if (warning) this.visit.toast(warning);
    else if (message) this.visit.toast(message + note, 'success');
    return path;
  }

  private report(error: unknown, handling: FailureHandling): void {
    if (!this.visit.isOpen) return;
    // A notice is an expected outcome with its own text, so it is neither logged nor replaced by
    // the job's messages.
    if (error instanceof ExportNotice) return void this.visit.toast(error.message, error.type);
    logError(error);
    // A full storage gets its toast even if the job handles failures itself.
    if (handling.onFailure && !isStorageFull(error)) handling.onFailure(error);
    else this.visit.toast(failureText(error, handling));
  }

  private setRunning(isRunning: boolean): void {
    this.isRunning = isRunning;
    // Reset at the start and not at the end, so the last value stays until the next run.
    if (isRunning) this.progress = 0;
  }

  private setProgress(percent: number): void {
    this.progress = percent;
  }
}
