import type { ImageTranslateTask } from '../api/imageTranslate';
import type { VideoMergeTask } from '../api/videoMerge';
import { SPLIT_TYPE_LABELS } from '../api/videoSplit';
import type { VoiceTask } from '../api/voice';
import { formatTaskFailFeedback, valueOrNone } from './format';

interface FailedVideoTask {
  task_id?: string;
  video_url?: string;
  split_type?: number;
}

export const buildImageAiEraseTaskFailFeedbackContent = (task: {
  task_id?: string;
  source_url?: string;
}) =>
  formatTaskFailFeedback('AI 擦除文字失败', 'AI 擦除文字', [
    ['任务ID', valueOrNone(task.task_id)],
    ['原图地址', valueOrNone(task.source_url)],
  ]);

export const buildImageTranslateHistoryFailFeedbackContent = (task: ImageTranslateTask) =>
  formatTaskFailFeedback('图片翻译失败', '图片翻译历史记录', [
    ['任务ID', task.task_id],
    ['源语言', task.source_language],
    ['目标语言', task.target_language],
    ['领域', task.field_translation === 'general' ? '通用领域' : '电商领域'],
    ['原图', valueOrNone(task.original_url)],
  ]);

export const buildImageTranslateInAppFailFeedbackContent = (task: {
  task_id?: string;
  source_language: string;
  target_language: string;
  field: string;
  original_url?: string;
  client_message?: string;
}) =>
  formatTaskFailFeedback('图片翻译失败', '图片翻译功能页', [
    ['任务ID', task.task_id],
    ['源语言', task.source_language],
    ['目标语言', task.target_language],
    ['领域', task.field === 'e-commerce' ? '电商领域' : '通用领域'],
    ['原图', task.original_url],
    ['客户端提示', task.client_message],
  ]);

const splitMethod = (type: number | undefined) =>
  type === undefined ? '（未知）' : (SPLIT_TYPE_LABELS[type] ?? `类型${type}`);

const storyboardFeedback = (scene: string, task: FailedVideoTask) =>
  formatTaskFailFeedback('AI 视频分镜失败', scene, [
    ['任务ID', task.task_id],
    ['分镜方式', splitMethod(task.split_type)],
    ['原视频', valueOrNone(task.video_url)],
  ]);

export const buildVideoAiStoryboardHistoryFailFeedbackContent = (task: FailedVideoTask) =>
  storyboardFeedback('AI 视频分镜历史记录', task);

export const buildVideoAiStoryboardResultFailFeedbackContent = (task: FailedVideoTask) =>
  storyboardFeedback('AI 视频分镜结果页', task);

export const buildVideoMergeHistoryFailFeedbackContent = (task: VideoMergeTask) =>
  formatTaskFailFeedback('视频混剪失败', '视频混剪历史记录', [
    ['任务ID', task.task_id],
    ['素材视频', valueOrNone(task.video_list?.[0])],
  ]);

export const buildVideoReduceWeightInAppFailFeedbackContent = (failure: {
  client_message?: string;
}) =>
  formatTaskFailFeedback('视频降重导出失败', '视频降重功能页', [
    ['说明', '本地素材，本地导出处理'],
    ['客户端提示', failure.client_message],
  ]);

const removerFeedback = (scene: string, task: FailedVideoTask) =>
  formatTaskFailFeedback('AI 视频消除失败', scene, [
    ['任务ID', valueOrNone(task.task_id)],
    ['原视频', valueOrNone(task.video_url)],
  ]);

export const buildVideoWatermarkRemoverHistoryFailFeedbackContent = (task: FailedVideoTask) =>
  removerFeedback('AI 视频消除历史记录', task);

export const buildVideoWatermarkRemoverTaskFailFeedbackContent = (task: FailedVideoTask) =>
  removerFeedback('AI 视频消除', task);

export function buildVoiceAudioToolInAppFailFeedbackContent(task: {
  toolTitle: string;
  task_id?: string;
  ori_url?: string;
  client_message?: string;
}) {
  const tool = task.toolTitle === '人声分离' ? '人声分离' : '声音降噪';
  return formatTaskFailFeedback(`${tool}失败`, `${tool}功能页`, [
    ['任务ID', task.task_id],
    ['源音频', task.ori_url],
    ['客户端提示', task.client_message],
  ]);
}

const voiceHistoryFeedback = (tool: string, task: VoiceTask) =>
  formatTaskFailFeedback(`${tool}失败`, `${tool}历史记录`, [
    ['任务ID', task.task_id],
    ['源音频', valueOrNone(task.ori_url)],
  ]);

export const buildVoiceDenoiseHistoryFailFeedbackContent = (task: VoiceTask) =>
  voiceHistoryFeedback('声音降噪', task);

export const buildVoiceSeparationHistoryFailFeedbackContent = (task: VoiceTask) =>
  voiceHistoryFeedback('人声分离', task);
