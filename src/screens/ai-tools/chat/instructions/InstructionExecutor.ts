import { generateOutputPath, generatePreviewPath, normalizePath } from '@/media';
import { extractMediaInfo, type MediaInfo } from '../media/mediaInfo';
import { cleanupTempOutputs, executeFFmpeg, type Paths, type RunResult } from './executeFFmpeg';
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

interface ChainOutput {
  name: string;
  path: string;
  ext: string;
}

export interface ExecutionResult extends RunResult {
  output_path?: string;
  /** Which placeholder `output_path` stood for. */
  placeholder?: string;
  all_outputs?: ChainOutput[];
}

interface ExecutorContext {
  input_paths: Paths;
  /** Of the last run that succeeded. */
  output_path?: string;
}

type OnProgress = (percent: number, description?: string) => void;

const INPUT = '{{INPUT}}';
export const OUTPUT = '{{OUTPUT}}';
export const PREVIEW = '{{PREVIEW}}';

const uses = (args: string[], placeholder: string) =>
  args.some((text) => text.includes(placeholder));
const durationOf = async (path = '') => (await extractMediaInfo(path))?.duration;

export const stepsOf = ({ type, steps }: ExecuteInstruction) => (type === 'chain' && steps) || [];

/** Carries out one instruction at a time on the chat's media. */
export class InstructionExecutor {
  private readonly context: ExecutorContext = { input_paths: {} };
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

  getOutputPath = () => this.context.output_path;
  getAllOutputs = () => this.chainOutputs;

  async prepareMedia(mediaList: MediaInfo[], inputIndex = Infinity): Promise<void> {
    const files = await Promise.all(mediaList.map(({ local_path }) => normalizePath(local_path)));
    const chosen = files[Math.min(inputIndex, files.length - 1)];
    if (!chosen) throw new Error(`No medium at ${inputIndex}`);
    const numbered = files.map(({ path }, index) => [`{{INPUT_${index + 1}}}`, path]);
    this.context.input_paths = { ...Object.fromEntries(numbered), [INPUT]: chosen.path };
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

    const duration = estimated_duration || (await durationOf(this.context.input_paths[INPUT]));
    const files = { inputs: this.context.input_paths, outputs, expected: output_path };
    const result = await executeFFmpeg(args, files, {
      duration,
      onProgress,
      signal: this.aborter.signal,
    });
    if (!result.success) {
      await cleanupTempOutputs(Object.values(outputs));
      return result;
    }
    if (placeholder === OUTPUT) this.context.output_path = output_path;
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

      const input = made.at(-1)?.path ?? this.context.input_paths[INPUT]!;
      const ext = step.output_ext || 'mp4';
      const path = generateOutputPath(ext);
      // A step may only measure, as the first of two passes does.
      const expected = uses(args, OUTPUT) ? path : undefined;
      if (expected) made.push({ name, path, ext });
      const files = {
        inputs: { ...this.context.input_paths, [INPUT]: input },
        outputs: { [OUTPUT]: path },
        expected,
      };
      const duration = await durationOf(input);
      const result = await executeFFmpeg(args, files, {
        duration,
        onProgress: report,
        signal: this.aborter.signal,
      });
      if (!result.success) {
        await cleanupTempOutputs(made.map((output) => output.path));
        return { ...result, error: `${name}失败: ${result.error}` };
      }
    }
    const output_path = made.at(-1)?.path;
    this.context.output_path = output_path ?? this.context.output_path;
    this.chainOutputs = made;
    onProgress(100, '全部处理完成');
    return { success: true, output_path, placeholder: OUTPUT, all_outputs: made };
  }
}
