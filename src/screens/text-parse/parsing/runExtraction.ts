/*
 * Turns one input into a server task and follows it to its end, with the shared controller as the
 * state of the dialog. runExtraction takes the settings, lets the Extraction prepare its source
 * and create the task, and hands the id to queryTask, which polls. An error from any of these
 * three steps is shown either in the dialog or on the failure page. If the user closes the dialog
 * during the polling, the aborted signal makes the task count as left instead of failed.
 */
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { errorMessage, getRejectCode } from '@/services/request';
import { afterInteractions } from '@/services/waiting';
import {
  type CreatedTask,
  fetchTextParseTask,
  isRefusalHandled,
  pollTask,
  type TextParseLinkInput,
  TextParseStatus,
} from '@/tasks';
import type { FeedbackContext } from '../model/failure';
import {
  syncTextParseParsingBadge,
  TextParseRecordsController,
} from '../records/TextParseRecordsController';
import {
  extractTextParseCreateFailNotice,
  getTextParseRequestErrorMessage,
  tryShowCreditsNotEnoughModal,
} from './errors';
import { TextParseController } from './TextParseController';

/**
 * The link input without its content, so that the settings fit the other kinds of input too.
 */
export type TaskSettings = Omit<TextParseLinkInput, 'content'>;

type SourceFacts = Pick<FeedbackContext, 'source_url' | 'source_duration'>;

/** Creates a server task for one kind of input. */
export interface Extraction<Source extends SourceFacts> {
  taskType: string;
  /** Uploads the input if it is a file. */
  prepare(): Promise<Source>;
  create(source: Source, settings: TaskSettings): Promise<CreatedTask | undefined>;
  refreshesConfig?: boolean;
  /** Shows errors in the dialog, except for a rejected creation, which opens the failure page. */
  failsInDialog?: boolean;
}

const QUERY_INTERVAL_MS = 5000;
const CREATE_FAILED = '转文字失败，请稍后重试';
const CONNECTION_LOST = '网络连接中断，任务仍在处理，可稍后在「历史记录」中查看';

/** Snapshot of the settings. Later changes don't affect the extraction. */
async function takeSettings(refreshesConfig = false): Promise<TaskSettings | undefined> {
  const controller = TextParseController.shared();
  // The request is skipped if a language is known, unless the extraction wants a fresh
  // configuration. getConfig never rejects, so a failed load shows up as a missing language below.
  if (refreshesConfig || !controller.selectedLang?.lan) await controller.getConfig();
  // Read after the wait, so a switch that the user flips during loading still counts.
  const { selectedLang, isSubtitle, isSpeakerSeparate } = controller;
  if (!selectedLang?.lan) return undefined;
  return {
    source_lan: selectedLang.lan,
    is_subtitle: isSubtitle ? 1 : 0,
    is_speaker_separate: isSpeakerSeparate ? 1 : 0,
  };
}

/**
 * "left" means that the task continues in the background, because the user wanted that or the
 * server is unreachable.
 */
export type ExtractionEnd = 'not created' | 'left' | 'failed' | 'done';

/** Waits for the task and opens its result. */
async function queryTask(taskId: string, signal: AbortSignal): Promise<ExtractionEnd> {
  const controller = TextParseController.shared();
  controller.setParsingStep('querying');
  const outcome = await pollTask({
    query: () => fetchTextParseTask(taskId),
    // Any status except RUNNING ends the polling. Of these, FAILED opens the failure page and the
    // rest open the result.
    isFinal: (task) => task.task_status !== TextParseStatus.RUNNING,
    intervalMs: QUERY_INTERVAL_MS,
    retryOn: 'network',
    signal,
  });
  // Has to come before any change to the controller. After an abort the dialog may belong to the
  // next run, and endParsing would cancel that one.
  if (signal.aborted) return 'left';
  if (outcome.end === 'failed') {
    // A refusal keeps its code for the error handling. An error without a code means that the
    // server wasn't reached, so the message says that the task goes on.
    throw getRejectCode(outcome.error) ? outcome.error : new Error(CONNECTION_LOST);
  }
  controller.endParsing();
  if (outcome.end !== 'final') return 'left';
  const { task_id, task_status } = outcome.task;
  const hasFailed = task_status === TextParseStatus.FAILED;
  const page = hasFailed ? 'TextParseFailDetail' : 'TextParseResult';
  // The id in the answer is preferred, and the known one fills in if it is missing: without a
  // task_id, the task 'a' opens the page with taskId 'a'. The navigation isn't awaited, so the
  // result is returned before the page opens.
  void afterInteractions().then(() => navigate(page, { taskId: String(task_id || taskId).trim() }));
  return hasFailed ? 'failed' : 'done';
}

function failInDialog(error: unknown): void {
  const controller = TextParseController.shared();
  // The user knows about a handled refusal already, so the dialog just closes instead of showing a
  // second explanation.
  if (isRefusalHandled(error)) controller.endParsing();
  else controller.setParsingError(errorMessage(error, '未知错误，请重试'));
}

async function failOnPage(error: unknown, feedbackContext: FeedbackContext): Promise<void> {
  // Closes the progress dialog first, so that it isn't still open when the credits dialog or the
  // failure page appears.
  TextParseController.shared().endParsing();
  if (await tryShowCreditsNotEnoughModal(error)) return;
  const notice = extractTextParseCreateFailNotice(error);
  const message = notice ? undefined : getTextParseRequestErrorMessage(error, CREATE_FAILED);
  await afterInteractions();
  navigate('TextParseFailDetail', {
    prefetchedFailNotice: notice,
    createPhaseMessage: message,
    feedbackContext,
  });
}

/** Runs an extraction with the progress dialog, and informs the user about any result. */
export async function runExtraction<Source extends SourceFacts>(
  extraction: Extraction<Source>,
): Promise<ExtractionEnd> {
  const controller = TextParseController.shared();
  // No await separates this check from setStarting, so of two taps in quick succession only the
  // first gets through.
  if (controller.isBusy) return 'not created';
  controller.setStarting(true);
  const settings = await takeSettings(extraction.refreshesConfig);
  if (!settings) {
    controller.setStarting(false);
    showToast('语言配置加载失败，请稍后再试');
    return 'not created';
  }

  const signal = controller.beginParsing();
  // Counts the run as pending from before the upload, when there is no task id yet, until
  // uncount() is called after success or failure.
  const uncount = TextParseRecordsController.shared().pending.begin();
  const { is_subtitle, is_speaker_separate } = settings;
  let source: Source | undefined;
  let taskId: string | undefined;
  let end: ExtractionEnd = 'not created';
  try {
    source = await extraction.prepare();
    // A missing task, a missing id and an id of spaces all become an empty string, which the next
    // line rejects; ' 42 ' becomes '42'.
    taskId = String((await extraction.create(source, settings))?.task_id ?? '').trim();
    if (!taskId) throw new Error(CREATE_FAILED);
    // The task exists from here on. If queryTask throws, its assignment doesn't happen and `end`
    // stays 'left', so the badge is still updated for a task that the server may be working on.
    end = 'left';
    end = await queryTask(taskId, signal);
  } catch (error) {
    // With failsInDialog, an error during 'uploading' stays in the dialog, whereas one during
    // 'creating' opens the failure page, which receives the feedback data.
    if (extraction.failsInDialog && controller.parsingStep !== 'creating') failInDialog(error);
    else {
      // If prepare() failed there is no source, and the feedback holds just the task type and the
      // settings.
      const { source_url, source_duration } = source ?? {};
      await failOnPage(error, {
        task_id: taskId,
        task_type: extraction.taskType,
        source_url,
        source_duration: source_duration || undefined,
        is_subtitle,
        is_speaker_separate,
      });
    }
  }
  uncount();
  // The task continues in the background, so update the badge.
  if (end === 'left') void syncTextParseParsingBadge();
  return end;
}
