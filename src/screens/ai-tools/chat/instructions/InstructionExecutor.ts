import {
  checkAndCreateDir,
  generateOutputPath,
  generatePreviewPath,
  moveFile,
  normalizePath,
  unlink,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { extractMediaInfo, type MediaInfo, uniqueName } from '../media/mediaInfo';
import { executeFFmpeg, type Paths, type RunResult } from './executeFFmpeg';
import { validateExtension, validateInstructionSecurity } from './validators';

interface ChainStep {
  name?: string;
  args?: string[];
  output_ext?: string;
}

/** FFmpeg arguments from the server, with placeholders for the files. */
export interface ExecuteInstruction {
  type?: 'full' | 'preview' | 'chain';
  args?: string[];
  steps?: ChainStep[];
  /** Index of the media file for "{{INPUT}}"; the last one by default. */
  input_index?: number;
  output_placeholder?: string;
  output_ext?: string;
  /** Expected duration in seconds, to calculate the progress; that of the input by default. */
  estimated_duration?: number;
  on_complete?: { send_message?: string };
  /** The media that the server has numbered. Added by the app. */
  media?: MediaInfo[];
}

interface ChainOutput {
  name: string;
  path: string;
  ext: string;
}

export interface ExecutionResult extends RunResult {
  output_path?: string;
  /** The placeholder that `output_path` replaces. */
  placeholder?: string;
  all_outputs?: ChainOutput[];
}

interface Inputs {
  /** By placeholder. */
  paths: Paths;
  /** Total duration of all inputs in seconds. */
  mediaDuration: number;
}

interface Options {
  signal: AbortSignal;
  onProgress(percent: number, description?: string): void;
}

const INPUT = '{{INPUT}}';
export const OUTPUT = '{{OUTPUT}}';
export const PREVIEW = '{{PREVIEW}}';

const uses = (args: string[], placeholder: string) =>
  args.some((text) => text.includes(placeholder));
const durationOf = async (path = '') => (await extractMediaInfo(path))?.duration;

export const stepsOf = ({ type, steps }: ExecuteInstruction) => (type === 'chain' && steps) || [];

/** Runs instructions on the conversation's media, one at a time. */
export class InstructionExecutor {
  /**
   * Contains all files that the commands write, so that later commands can use them. Complete
   * results are moved elsewhere.
   */
  private readonly folder = `${fileSystem.constants.cacheDir}/${uniqueName('part_chat')}`;
  /** Path of the input of each result, by the result's path. */
  private readonly sources = new Map<string | undefined, string>();

  async execute(
    instruction: ExecuteInstruction,
    mediaList: MediaInfo[],
    options: Options,
  ): Promise<ExecutionResult> {
    const inputs = await this.inputsOf(instruction, mediaList);
    const steps = stepsOf(instruction);
    const refused = (steps.length ? steps : [instruction])
      .flatMap(({ args = [], output_ext = '' }) => [
        validateInstructionSecurity(args),
        validateExtension(output_ext),
      ])
      .find(({ is_valid }) => !is_valid);
    if (refused) {
      return { success: false, error: `安全校验失败: ${refused.error}`, logs: refused.logs };
    }
    await checkAndCreateDir(this.folder);
    const run = steps.length
      ? this.executeChain(steps, inputs, options)
      : this.executeSingle(instruction, inputs, options);
    const result = await run.catch(
      ({ message: error }): ExecutionResult => ({ success: false, error }),
    );
    if (result.success) this.sources.set(result.output_path, inputs.paths[INPUT]!);
    else await this.discardFiles();
    return result;
  }

  /** Takes the media as the server has numbered them: the list may have changed since. */
  private async inputsOf(
    { media = [], input_index = -1 }: ExecuteInstruction,
    mediaList: MediaInfo[],
  ): Promise<Inputs> {
    const numbered = media.map((medium) => this.latestOf(medium, mediaList));
    const chosen = numbered[input_index] ?? mediaList.at(-1);
    if (!chosen) throw new Error(`No medium at ${input_index}`);
    const pathOf = async ({ local_path }: MediaInfo) => (await normalizePath(local_path)).path;
    const paths = await Promise.all(numbered.map(pathOf));
    const entries = paths.map((path, index) => [`{{INPUT_${index + 1}}}`, path]);
    return {
      paths: { ...Object.fromEntries(entries), [INPUT]: await pathOf(chosen) },
      mediaDuration: numbered.reduce((sum, { duration = 0 }) => sum + duration, 0),
    };
  }

  /** If a run has changed a result since it was numbered, the next run continues with that. */
  private latestOf(medium: MediaInfo, mediaList: MediaInfo[]): MediaInfo {
    const latest = mediaList.find(({ is_output }) => is_output);
    let path = latest?.local_path;
    while (path && path !== medium.local_path) path = this.sources.get(path);
    return (medium.is_output && path && latest) || medium;
  }

  /** Deletes the files that the commands have written in addition to their results. */
  discardFiles = (): Promise<void> => unlink(this.folder).catch(() => {});

  private unfinished = (extension: string) => `${this.folder}/${uniqueName('result')}.${extension}`;

  private async executeSingle(
    instruction: ExecuteInstruction,
    { paths: inputs, mediaDuration }: Inputs,
    { signal, onProgress }: Options,
  ): Promise<ExecutionResult> {
    const { args = [], output_ext, output_placeholder, estimated_duration } = instruction;
    const outputs: Paths = {
      [OUTPUT]: this.unfinished(output_ext || 'mp4'),
      [PREVIEW]: this.unfinished('jpg'),
    };
    const written = Object.keys(outputs).filter((placeholder) => uses(args, placeholder));
    const placeholder = written.find((name) => name === output_placeholder) ?? written[0];
    const expected = placeholder && outputs[placeholder];

    const duration = estimated_duration || (await durationOf(inputs[INPUT]));
    const files = { inputs, outputs, expected, folder: this.folder };
    const result = await executeFFmpeg(args, files, {
      duration,
      mediaDuration,
      onProgress,
      signal,
    });
    if (!result.success) return result;

    let output_path: string | undefined;
    if (expected) {
      output_path =
        placeholder === OUTPUT ? generateOutputPath(output_ext || 'mp4') : generatePreviewPath();
      await moveFile(expected, output_path);
    }
    onProgress(100, '处理完成');
    return { success: true, output_path, placeholder };
  }

  private async executeChain(
    steps: ChainStep[],
    { paths: inputs, mediaDuration }: Inputs,
    { signal, onProgress }: Options,
  ): Promise<ExecutionResult> {
    const made: ChainOutput[] = [];
    for (const [index, { args = [], ...step }] of steps.entries()) {
      const name = step.name || `步骤${index + 1}`;
      const description = `${name} (${index + 1}/${steps.length})`;
      const report = (percent: number) =>
        onProgress(Math.round((index * 100 + percent) / steps.length), description);
      report(0);

      const input = made.at(-1)?.path ?? inputs[INPUT]!;
      const ext = step.output_ext || 'mp4';
      const path = this.unfinished(ext);
      // A step may have no output, e.g. the first pass of a two-pass encoding.
      const expected = uses(args, OUTPUT) ? path : undefined;
      if (expected) made.push({ name, path, ext });
      const files = {
        inputs: { ...inputs, [INPUT]: input },
        outputs: { [OUTPUT]: path },
        expected,
        folder: this.folder,
      };
      const duration = await durationOf(input);
      const result = await executeFFmpeg(args, files, {
        duration,
        mediaDuration,
        onProgress: report,
        signal,
      });
      if (!result.success) return { ...result, error: `${name}失败: ${result.error}` };
    }
    for (const output of made) {
      const path = generateOutputPath(output.ext);
      await moveFile(output.path, path);
      output.path = path;
    }
    onProgress(100, '全部处理完成');
    return {
      success: true,
      output_path: made.at(-1)?.path,
      placeholder: OUTPUT,
      all_outputs: made,
    };
  }
}
