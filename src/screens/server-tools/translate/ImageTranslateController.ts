/*
 * Holds the choices for one picture translation and runs it from upload to result. A start copies
 * the choices, then hands the upload, create and poll steps to the wait object, which returns a
 * single outcome. A finished task with a picture opens the result screen; other outcomes become a
 * toast and a prefilled feedback form, except those that end silently. The screen and its setting
 * cards observe the fields and call the methods.
 */
import { makeAutoObservable } from 'mobx';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { errorMessage } from '@/services/request';
import { uploadFile } from '@/services/uploads';
import {
  buildImageTranslateInAppFailFeedbackContent,
  type ImageTranslateInput,
  ImageTranslateRecordsController,
  type ImageTranslateTask,
  imageTranslateCreate,
  imageTranslateQuery,
  isRefusalHandled,
  pollTask,
  type TaskOutcome,
  TaskWait,
  ToolTaskStatus,
} from '@/tasks';
import { targetsOf } from './languages';

type TranslateMode = 'general' | 'ecommerce';
/**
 * A stopped run is excluded because it returns before any failure is described.
 */
type Outcome = Exclude<TaskOutcome<string, ImageTranslateTask>, { end: 'stopped' }>;

/** Returns the toast for the user, and a message for the feedback form if it is different. */
function describeFailure(outcome: Outcome): [toast: string, message?: string] {
  switch (outcome.end) {
    case 'not-created':
      return [errorMessage(outcome.error, '翻译失败，请重试')];
    case 'no-task-id':
      return ['创建任务失败，未获取到任务ID'];
    case 'failed':
      return ['状态查询失败', errorMessage(outcome.error, '无法获取翻译进度，预计是网络异常')];
    default:
      // A task that is done gets here just when it has no result picture, since the caller has
      // already left for the result screen otherwise. That case gets its own wording.
      return outcome.end === 'final' && outcome.task.status === ToolTaskStatus.DONE
        ? ['翻译异常', '获取到的图片翻译结果为空，请重试']
        : ['翻译失败', '图片内容翻译失败，建议更换图片或稍后重试'];
  }
}

/** Translates a picture; created with its screen. */
export class ImageTranslateController {
  readonly wait = new TaskWait({ later: 'hide' });
  image = '';
  source = 'zh';
  target = 'en';
  mode: TranslateMode = 'general';
  ignoresSubject = false;

  constructor() {
    // Binding lets the screen and the cards take methods off the object and pass them as plain
    // callbacks without losing this.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Selects a picture. A running task continues. */
  handleMediaSelect(uri: string): void {
    this.image = uri;
    this.wait.closeFailure();
  }

  clear(): void {
    // Unlike choosing another picture, clearing also abandons the wait.
    this.image = '';
    this.wait.abandon();
  }

  handleSourceLangChange(code: string): void {
    this.source = code;
    // The old target may equal the new source or be unavailable from it, so the first allowed one
    // is taken: en for zh, zh for en.
    this.target = targetsOf(code)[0]!;
  }

  setTarget(code: string): void {
    this.target = code;
  }

  setMode(mode: TranslateMode): void {
    this.mode = mode;
  }

  setIgnoresSubject(isOn: boolean): void {
    this.ignoresSubject = isOn;
  }

  async handleStartTranslate(): Promise<void> {
    // Picture, mode and languages are read before the first await, so edits made during the run
    // affect neither the request nor the result screen.
    const { image, mode } = this;
    if (!image) return showToast('请先选择要翻译的图片', { type: 'error' });
    const languages = { source_language: this.source, target_language: this.target };
    const settings: Omit<ImageTranslateInput, 'original_url'> =
      mode === 'general'
        ? { ...languages, field: 'general' }
        : // The server's flag has the opposite meaning.
          { ...languages, field: 'e-commerce', ignore_entity: this.ignoresSubject ? 0 : 1 };

    const outcome = await this.wait.run({
      pending: ImageTranslateRecordsController.shared().pending,
      upload: async () => (await uploadFile({ filePath: image, scene: 'image-translate' })).url,
      create: (original_url) => imageTranslateCreate({ original_url, ...settings }),
      poll: (task_id, signal) =>
        pollTask({
          query: () => imageTranslateQuery({ task_id }),
          // Any status but processing ends the polling, so a final outcome can still be a failed
          // task.
          isFinal: ({ status }) => status !== ToolTaskStatus.PROCESSING,
          intervalMs: 5000,
          retryOn: 'network',
          signal,
        }),
    });
    // No message here: the run was stopped, or the refusal has already been dealt with.
    if (outcome.end === 'stopped' || ('error' in outcome && isRefusalHandled(outcome.error)))
      return;

    const created = 'taskId' in outcome ? outcome : undefined;
    // Before a task exists there is no uploaded address, so the local one stands in.
    const original_url = created?.source || image;
    const task = outcome.end === 'final' ? outcome.task : undefined;
    if (task?.status === ToolTaskStatus.DONE && task.final_image_url) {
      const resultUrl = task.final_image_url;
      return navigate('ImageTranslateResult', {
        resultUrl,
        original_url,
        ...languages,
        field: mode,
      });
    }
    // With a single text in the pair, the feedback form gets the same words as the toast.
    const [toast, client_message = toast] = describeFailure(outcome);
    showToast(toast, { type: 'error' });
    this.wait.showFailure(
      buildImageTranslateInAppFailFeedbackContent({
        ...settings,
        task_id: created?.taskId,
        original_url,
        client_message,
      }),
    );
  }
}
