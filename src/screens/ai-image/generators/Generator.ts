import { makeAutoObservable, runInAction } from 'mobx';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { errorMessage, reportFailure } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import { isWebUrl } from '@/services/validators';
import {
  AI_IMAGE_TASK_STATUS_FAILED,
  isRefusalHandled,
  pollAiImageTaskUntilTerminal,
  submitAiImageTask,
  TaskWait,
} from '@/tasks';
import { AiImageTaskRecordsController } from '../model/AiImageTaskRecordsController';
import { buildAiImageHistoryFailFeedbackContent } from '../model/failFeedback';
import type { Kind } from '../model/kinds';
import { type Draft, draftOf } from './drafts';
import { GeneratorForm } from './GeneratorForm';
import { type AiImageToolConfig, aiImageToolConfig } from './toolConfig';

const NOT_SUBMITTED = '提交失败，请重试';

/** State of a generator screen: its configuration and form, and the running task. */
export class Generator {
  readonly form: GeneratorForm;
  readonly wait = new TaskWait({ later: 'stop', outlivesScreen: true });
  private readonly cachedConfig;
  private configState: 'asked' | 'settled' | 'withdrawn' = 'asked';

  constructor(readonly kind: Kind) {
    this.cachedConfig = aiImageToolConfig(kind);
    this.form = new GeneratorForm(kind, () => this.config);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get config(): AiImageToolConfig | undefined {
    return this.configState === 'withdrawn' ? undefined : this.cachedConfig.value;
  }

  get isLoading(): boolean {
    return this.configState === 'asked' && !this.config;
  }

  get isBusy(): boolean {
    return this.wait.isBusy;
  }

  async loadConfig(): Promise<void> {
    this.configState = 'asked';
    let isWithdrawn = false;
    try {
      isWithdrawn = !(await this.cachedConfig.fetch());
    } catch (error) {
      if (!this.config) reportFailure(error, '加载页面配置失败');
    }
    runInAction(() => {
      this.configState = isWithdrawn ? 'withdrawn' : 'settled';
    });
  }

  /** Shows a toast if the form is incomplete. */
  validate(): boolean {
    const [, complaint] = draftOf(this.form).checks.find(([value]) => !value) ?? [];
    if (complaint) showToast(complaint, { type: 'error' });
    return !complaint;
  }

  async submit(): Promise<void> {
    if (!this.validate()) return;
    const { kind: task_type, wait } = this;
    const outcome = await wait.run({
      pending: AiImageTaskRecordsController.shared().pending[task_type],
      upload: () => this.withUploadedImage(draftOf(this.form).content),
      create: (content) => this.create(content),
      poll: pollAiImageTaskUntilTerminal,
    });

    if (outcome.end === 'no-task-id') showToast(NOT_SUBMITTED, { type: 'error' });
    else if (outcome.end === 'not-created')
      reportFailure(outcome.error, errorMessage(outcome.error, NOT_SUBMITTED));
    else if (outcome.end === 'failed' && !isRefusalHandled(outcome.error)) {
      reportFailure(outcome.error, errorMessage(outcome.error, '生成超时，请在历史记录中查看'));
    } else if (outcome.end === 'final') {
      const { task, taskId: task_id } = outcome;
      if (task.status !== AI_IMAGE_TASK_STATUS_FAILED)
        navigate('AiImageTaskDetail', { task_id, task_type });
      else
        wait.showFailure(buildAiImageHistoryFailFeedbackContent({ ...task, task_id }, task_type));
    }
  }

  private async create(content: Draft['content']) {
    const task = await submitAiImageTask({ task_type: this.kind, content });
    // From now on, the text can be reused from the records.
    if (task?.task_id) this.form.keepText('');
    return task;
  }

  private async withUploadedImage(content: Draft['content']): Promise<Draft['content']> {
    const { image } = content;
    if (!image) return content;
    // The picture of an earlier task is already uploaded.
    if (isWebUrl(image.trim())) return { ...content, image: image.trim() };
    const { url } = await uploadFile({ filePath: image, scene: `ai-image-${this.kind}` });
    return { ...content, image: url };
  }
}
