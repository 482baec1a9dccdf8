/*
 * Builds the text that accompanies a report about a failed dubbing. One formatter describes the
 * settings of the page, the other those of a stored task, and either result can serve as the
 * settingsSummary of the report. The page has complete settings, whereas a record may lack parts,
 * so the second formatter filters its entries.
 */
import { formatTaskFailFeedback } from '@/tasks';
import { type DubbingSettings, formatSpeed } from '../model/settings';
import type { DubbingTask } from '../model/types';
import { DEFAULT_EMOTION, findEmotion } from '../model/voices';

const reasonText = (reason: string | undefined) => reason?.trim() || '未返回具体原因';

interface DubbingFailure {
  scene: string;
  taskId?: string;
  anchorName?: string;
  voiceId?: string;
  failReason?: string;
  settingsSummary: string;
}

export const buildDubbingFailFeedbackContent = (failure: DubbingFailure): string =>
  formatTaskFailFeedback('配音合成失败', failure.scene, [
    ['配音任务ID', failure.taskId],
    ['主播/音色', failure.anchorName],
    ['音色ID', failure.voiceId],
    ['失败原因', reasonText(failure.failReason)],
    ['设置', failure.settingsSummary],
  ]);

/**
 * Quality 1 is written as 48K and other values as 24K. The emotion is left out without a title,
 * whereas absent music is written as 无.
 */
export const formatPeiyinSettingsFromPage = (
  settings: DubbingSettings & { emotion_title?: string; background_music_name?: string },
): string =>
  [
    `语速：${formatSpeed(settings.speed_rate)}`,
    `音量：${settings.volume_rate}`,
    `语调：${settings.pitch_rate}`,
    `采样：${settings.quality === 1 ? '48K' : '24K'}`,
    `导出格式：${settings.audio_type}`,
    `字幕下载：${settings.gen_srt ? '开' : '关'}`,
    `旁白模式：${settings.narration_mode}`,
    `背景音乐音量：${settings.background_music_volume}`,
    ...(settings.emotion_title ? [`情绪：${settings.emotion_title}`] : []),
    `背景音乐：${settings.background_music_name || '无'}`,
  ].join('；');

/**
 * Indexed by sentence_cut_model, so the order must not change.
 */
const SENTENCE_CUT_MODEL_LABELS = [
  '不切割',
  '四句切割',
  '约50字切割',
  '按中文句号切割',
  '其他分段',
];

/** Describes a task's settings. Leaves out what the record does not contain. */
export function formatPeiyinSettingsFromTask(record: DubbingTask): string {
  const { voice, background, gpt } = record.peiyin_config ?? {};
  const { emotion_id } = record;
  // An empty title becomes undefined, so the emotion id is shown in its place, unless it is the
  // default one.
  const emotion = findEmotion(record.voice_info, emotion_id)?.emotion_title || undefined;
  const cut = gpt?.sentence_cut_model;
  // Compares with undefined, so a volume of 0 is still reported. The text is used only together
  // with a music name.
  const musicVolume =
    background?.bg_volume_rate === undefined ? '' : `（音量${background.bg_volume_rate}）`;
  // The order of the keys is the order of the text. Only undefined is filtered out, so a volume of
  // 0 stays as 音量：0. A cut model beyond the labels is printed as its number.
  return Object.entries({
    语速: voice?.speed_rate && formatSpeed(voice.speed_rate),
    音量: voice?.volume_rate,
    语调: voice?.pitch_rate,
    音质: voice && (voice.quality === 1 ? '48K' : '标准'),
    AI增强: voice && (voice.enhance_model === 1 ? '开' : '关'),
    分段: cut === undefined ? undefined : (SENTENCE_CUT_MODEL_LABELS[cut] ?? cut),
    情绪: emotion,
    情绪ID: !emotion && emotion_id && emotion_id !== DEFAULT_EMOTION ? emotion_id : undefined,
    背景音乐: background?.bg_name ? background.bg_name + musicVolume : '无',
    试听任务: record.is_trial === 1 ? '是' : '否',
    配音类型: record.peiyin_type,
  })
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}：${value}`)
    .join('；');
}
