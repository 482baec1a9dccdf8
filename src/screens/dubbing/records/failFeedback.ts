import { formatTaskFailFeedback } from '@/tasks';
import { type DubbingSettings, formatSpeed } from '../model/settings';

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
