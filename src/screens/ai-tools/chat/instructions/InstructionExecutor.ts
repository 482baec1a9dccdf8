import {
  ffmpeg,
  generateOutputPath,
  generatePreviewPath,
  isEmptyOutput,
  normalizePath,
  unlink,
} from '@/media';
import { copyToCache, extractMediaInfo, type MediaInfo } from '../media/mediaInfo';
import { validateExtension, validateInstructionSecurity } from './validators';

interface ChainStep {
  name?: string;
  args?: string[];
  output_ext?: string;
}

/** FFmpeg's arguments as the server sends them, with placeholders for the files. */
export interface ExecuteInstruction {
  type?: 'full' | 'preview' | 'chain';
  args?: string[];
  steps?: ChainStep[];
  /** Which medium "{{INPUT}}" is; the last one without it. */
  input_index?: number;
  output_placeholder?: string;
  output_ext?: string;
  /** Seconds that the progress is measured against; those of the input without it. */
  estimated_duration?: number;
  on_complete?: { send_message?: string };
}

export interface ChainOutput {
  name: string;
  path: string;
  ext: string;
}

export interface ExecutionResult {
  success: boolean;
  output_path?: string;
  /** Which placeholder `output_path` stood for. */
  placeholder?: string;
  all_outputs?: ChainOutput[];
  error?: string;
  logs?: string;
}

type OnProgress = (percent: number, description?: string) => void;
type Paths = Record<string, string>;

const INPUT = '{{INPUT}}';
export const OUTPUT = '{{OUTPUT}}';
export const PREVIEW = '{{PREVIEW}}';
const PLACEHOLDERS = /\{\{\w+\}\}/g;
const CANCELLED: ExecutionResult = { success: false, error: '用户取消' };

const uses = (args: string[], placeholder: string) =>
  args.some((text) => text.includes(placeholder));
const cleanupTempOutputs = (paths: string[]) => Promise.allSettled(paths.map(unlink));
const durationOf = async (path = '') => (await extractMediaInfo(path))?.duration;

export const stepsOf = ({ type, steps }: ExecuteInstruction) => (type === 'chain' && steps) || [];

/** Carries out one instruction at a time on the chat's media. */
export class InstructionExecutor {
  private inputPaths: Paths = {};
  private outputPath: string | undefined;
  private chainOutputs: ChainOutput[] = [];
  private aborter = new AbortController();

  /** From here on `cancel` counts, also while no FFmpeg runs. */
  begin(): AbortSignal {
    this.aborter = new AbortController();
    return this.aborter.signal;
  }

  cancel(): void {
    this.aborter.abort();
  }

  /** Of the last run that succeeded. */
  getOutputPath = () => this.outputPath;
  getAllOutputs = () => this.chainOutputs;

  async prepareMedia(mediaList: MediaInfo[], inputIndex = Infinity): Promise<void> {
    const files = await Promise.all(mediaList.map(({ local_path }) => normalizePath(local_path)));
    const chosen = files[Math.min(inputIndex, files.length - 1)];
    if (!chosen) throw new Error(`No medium at ${inputIndex}`);
    const numbered = files.map(({ path }, index) => [`{{INPUT_${index + 1}}}`, path]);
    this.inputPaths = { ...Object.fromEntries(numbered), [INPUT]: chosen.path };
  }

  async execute(instruction: ExecuteInstruction, onProgress: OnProgress): Promise<ExecutionResult> {
    const steps = stepsOf(instruction);
    const refused = (steps.length ? steps : [instruction])
      .flatMap(({ args = [], output_ext = '' }) => [
        validateInstructionSecurity(args),
        validateExtension(output_ext),
      ])
      .find(({ is_valid }) => !is_valid);
    if (refused) return { success: false, error: `安全校验失败: ${refused.error}` };
    return steps.length
      ? this.executeChain(steps, onProgress)
      : this.executeSingle(instruction, onProgress);
  }

  private async executeSingle(instruction: ExecuteInstruction, onProgress: OnProgress) {
    const { args = [], output_ext, output_placeholder, estimated_duration } = instruction;
    const outputs: Paths = {
      [OUTPUT]: generateOutputPath(output_ext || 'mp4'),
      [PREVIEW]: generatePreviewPath(),
    };
    const written = Object.keys(outputs).filter((placeholder) => uses(args, placeholder));
    const placeholder = written.find((name) => name === output_placeholder) ?? written[0];
    const output_path = placeholder && outputs[placeholder];

    const duration = estimated_duration || (await durationOf(this.inputPaths[INPUT]));
    const files = { inputs: this.inputPaths, outputs, expected: output_path };
    const result = await this.executeFFmpeg(args, files, duration, onProgress);
    if (!result.success) {
      await cleanupTempOutputs(Object.values(outputs));
      return result;
    }
    if (placeholder === OUTPUT) this.outputPath = output_path;
    onProgress(100, '处理完成');
    return { success: true, output_path, placeholder };
  }

  private async executeChain(steps: ChainStep[], onProgress: OnProgress): Promise<ExecutionResult> {
    const made: ChainOutput[] = [];
    for (const [index, { args = [], ...step }] of steps.entries()) {
      const name = step.name || `步骤${index + 1}`;
      const description = `${name} (${index + 1}/${steps.length})`;
      const report = (percent: number) =>
        onProgress(Math.round((index * 100 + percent) / steps.length), description);
      report(0);

      const input = made.at(-1)?.path ?? this.inputPaths[INPUT]!;
      const ext = step.output_ext || 'mp4';
      const path = generateOutputPath(ext);
      // A step may only measure, as the first of two passes does.
      const expected = uses(args, OUTPUT) ? path : undefined;
      if (expected) made.push({ name, path, ext });
      const files = {
        inputs: { ...this.inputPaths, [INPUT]: input },
        outputs: { [OUTPUT]: path },
        expected,
      };
      const result = await this.executeFFmpeg(args, files, await durationOf(input), report);
      if (!result.success) {
        await cleanupTempOutputs(made.map((output) => output.path));
        return { ...result, error: `${name}失败: ${result.error}` };
      }
    }
    const output_path = made.at(-1)?.path;
    this.outputPath = output_path ?? this.outputPath;
    this.chainOutputs = made;
    onProgress(100, '全部处理完成');
    return { success: true, output_path, placeholder: OUTPUT, all_outputs: made };
  }

  /** Never rejects. */
  private async executeFFmpeg(
    args: string[],
    { inputs, outputs, expected }: { inputs: Paths; outputs: Paths; expected?: string },
    duration: number | undefined,
    onProgress: OnProgress,
  ): Promise<ExecutionResult> {
    const { signal } = this.aborter;
    const isInput = (argument: string, index: number) =>
      args[index - 1] === '-i' && Object.hasOwn(inputs, argument);
    const onStatistics = ({ time }: { time: number }) => {
      if (duration && time > 0) onProgress(Math.min(99, Math.round(time / 10 / duration)));
    };
    const copies: Paths = {};
    try {
      // A filter gets a copy: it might write to its file, and would take signs in a name for syntax.
      const embedding = args.filter((argument, index) => !isInput(argument, index));
      for (const [placeholder, path] of Object.entries(inputs)) {
        if (uses(embedding, placeholder)) copies[placeholder] = await copyToCache(path);
      }
      const filled = args.map((argument, index) =>
        isInput(argument, index)
          ? inputs[argument]!
          : argument.replace(PLACEHOLDERS, (name) => copies[name] ?? outputs[name] ?? name),
      );
      const run = await ffmpeg.run(filled, { signal, onStatistics });
      if (signal.aborted) return CANCELLED;
      // FFmpeg calls it a success when a range behind the end leaves nothing to write.
      if (run.succeeded && !(expected && (await isEmptyOutput(expected)))) return { success: true };
      const lines = run.logs.slice(-10).map(({ message }) => message.trimEnd());
      const error = run.failStackTrace || run.output || 'FFmpeg 执行失败';
      return { success: false, error, logs: lines.filter(Boolean).join('\n') };
    } catch (error) {
      return { success: false, error: (error as Error).message || '执行异常' };
    } finally {
      await cleanupTempOutputs(Object.values(copies));
    }
  }
}
