/*
 * Turns the speech of a file into subtitles: uploads the file, creates a task on the server, polls
 * it and converts the answer. `status` moves from 'idle' through 'uploading' and 'processing' to
 * 'completed' or 'failed', and `resetRecognition` has to bring it back to 'idle' before another
 * start. A task that timed out is remembered in `overdue`, so that a later start in the same
 * language skips the upload and goes straight to polling.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { randomHex } from '@/services/random';
import { errorMessage } from '@/services/request';
import { unixSeconds } from '@/services/unixSeconds';
import { uploadToOss } from '@/services/uploads';
import { Session } from '@/services/user/session';
import {
  createTextParseAudioTask,
  failCreation,
  fetchTextParseTask,
  type PollEnd,
  pollTask,
  TextParseStatus,
  type TextParseTask,
} from '@/tasks';
import type { InputFile } from '@/tools/common/visit/InputFile';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { SubtitleItem } from './subtitleFormats';

type RecognitionStatus = 'idle' | 'uploading' | 'processing' | 'completed' | 'failed';

interface LanguageOption {
  code: string;
  label: string;
}

export const LANGUAGES: readonly LanguageOption[] = [
  { code: 'zh', label: '中文' },
  { code: 'en', label: '英文' },
  { code: 'ja', label: '日语' },
  { code: 'ko', label: '韩语' },
  { code: 'auto', label: '自动识别' },
];

async function upload(path: string): Promise<string> {
  const user = Session.shared().userInfo?.user_code;
  const second = unixSeconds();
  // All guests share the name "unknown", so add a random part.
  const name = user ? `${user}_${second}` : `unknown_${second}_${randomHex(8)}`;
  // Takes an extension of one to five characters from the end of the path: '/a/voice.m4a' gives
  // 'm4a'. Without a match, as for '/a.b/voice', it falls back to 'mp3'.
  const [, extension = 'mp3'] = /\.([^./]{1,5})$/.exec(path) ?? [];
  const objectKey = `text-parse_${name}.${extension}`;
  const { url } = await uploadToOss({ apiSource: 'tencent', objectKey, filePath: path }).catch(
    (cause) => {
      throw new Error('文件上传失败', { cause });
    },
  );
  return url;
}

/**
 * Times stay in milliseconds. The place serves as the id, which is unique within one result, but
 * not across results.
 */
const subtitlesOf = ({ result_srt = [] }: TextParseTask): SubtitleItem[] =>
  result_srt.map(({ start_time = 0, end_time = 0, text = '', speaker_id }, place) => ({
    id: `${place}`,
    startTime: start_time,
    endTime: end_time,
    text,
    speakerId: speaker_id,
  }));

/** Generates subtitles for a file on the server. Polling ends with the visit. */
export class Recognition {
  status: RecognitionStatus = 'idle';
  /** In percent. */
  progress = 0;
  subtitles: SubtitleItem[] = [];
  error = '';
  language = 'zh';
  /**
   * A task that has exceeded the waiting time. It has been paid for, so the next start resumes
   * waiting for it.
   */
  private overdue?: { taskId: string; language: string } = undefined;

  constructor(private readonly visit: ToolVisit) {
    // `subtitles` is tracked by reference, so it has to be replaced as a whole; changing the array
    // in place would not update the views.
    makeAutoObservable(this, { subtitles: observableRef }, { autoBind: true });
  }

  setLanguage(code: string): void {
    this.language = code;
  }

  /** `duration` is in seconds. */
  async start(file: InputFile, duration: number): Promise<void> {
    // `advance` below leaves 'idle' before anything is awaited, so a second tap returns here.
    if (this.status !== 'idle') return;
    const { overdue, language } = this;
    // Cleared up front, so a start in another language drops the old task. If the resumed task
    // times out again, `finish` stores it anew.
    this.overdue = undefined;
    this.advance('uploading', 0);
    await this.visit
      .run(async ({ signal }) => {
        // After a timeout in 'zh', another start in 'zh' polls the old task, while one in 'en'
        // uploads the file and creates a second task.
        const taskId =
          overdue?.language === language ? overdue.taskId : await this.create(file, duration);
        this.finish(taskId, await this.pollRecognitionTask(taskId, signal));
      })
      .catch((error) => this.fail(errorMessage(error, '识别失败')));
  }

  /**
   * Leaves `overdue` alone, as the next start needs it.
   */
  resetRecognition(): void {
    this.advance('idle', 0);
  }

  private async create(file: InputFile, duration: number): Promise<string> {
    const path = await file.path();
    if (!path) throw new Error('无法获取媒体文件');
    const size = await file.size();
    this.advance('uploading', 10);
    const url = await upload(path);
    // The upload can take long. Without this check, leaving in the meantime would still create a
    // task that nobody waits for.
    if (!this.visit.isOpen) throw new Error('The user has left');
    this.advance('uploading', 40);
    // The duration is sent in whole seconds, so 5.9 becomes 5. Every kind other than audio is sent
    // as video.
    const created = await createTextParseAudioTask({
      source_url: url,
      source_lan: this.language,
      is_speaker_separate: 0,
      source_duration: Math.floor(duration),
      source_file_size: size,
      task_type: file.kind.type === 'audio' ? 'audio' : 'video',
    }).catch((error) => failCreation(error, '「转文字」的历史记录'));
    if (!created?.task_id) throw new Error('识别失败');
    return created.task_id;
  }

  private pollRecognitionTask(
    taskId: string,
    signal: AbortSignal,
  ): Promise<PollEnd<TextParseTask>> {
    this.advance('processing', 50);
    // Asks once per second, the first time after one second, so it gives up after roughly two
    // minutes.
    return pollTask({
      query: () => fetchTextParseTask(taskId),
      isFinal: ({ task_status }) =>
        task_status === TextParseStatus.DONE || task_status === TextParseStatus.FAILED,
      intervalMs: 1000,
      firstAfterMs: 1000,
      maxQueries: 120,
      retryOn: 'all',
      // The server's answer isn't used for the progress, so it is simulated: from 50, each answer
      // adds 2 until it stops at 90 after 20 answers. `finish` sets 100.
      onAnswer: () => this.advance('processing', Math.min(90, this.progress + 2)),
      signal,
    });
  }

  private finish(taskId: string, poll: PollEnd<TextParseTask>): void {
    // A final answer can also be a failed task, so both conditions are needed before reading the
    // result.
    const isDone = poll.end === 'final' && poll.task.task_status === TextParseStatus.DONE;
    this.subtitles = isDone ? subtitlesOf(poll.task) : [];
    // A finished task without subtitles counts as a failure, so 'completed' guarantees at least
    // one item.
    if (this.subtitles.length) {
      this.advance('completed', 100);
      this.visit.toast('识别完成', 'success');
    } else if (poll.end === 'timeout') {
      this.overdue = { taskId, language: this.language };
      this.fail('识别超时，请重试');
    } else this.fail(isDone ? '未识别到字幕' : '识别失败，请重试');
  }

  /**
   * Sets both in one MobX action, so observers never see a new status with the old progress.
   */
  private advance(status: RecognitionStatus, progress: number): void {
    this.status = status;
    this.progress = progress;
  }

  private fail(error: string): void {
    this.status = 'failed';
    this.error = error;
  }
}
