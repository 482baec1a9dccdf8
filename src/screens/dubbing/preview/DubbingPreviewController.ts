/*
 * Carries out the actions offered for one previewed task: starting a new script from it, and
 * sharing, copying, clipping or saving its sound and subtitles. The ones that start a script fill
 * the shared workspace first and then switch to it. The others pass through `withSound` or
 * `withSubtitles`, which hand over the URL if the task has one.
 */
import { copy } from '@/services/clipboard';
import { navigate, switchToTab } from '@/services/navigation';
import { whileLoading } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { showNotice } from '../components/notices';
import { DubbingController, TabPage } from '../model/DubbingController';
import type { DubbingTask } from '../model/types';
import { findEmotion } from '../model/voices';
import { readableSoundOf } from '../records/readableSound';
import { saveSubtitles, shareAudio, shareSubtitles } from '../records/resultFiles';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Waits for the dialog and the preview to close. */
const SETTINGS_DELAY_MS = 400;

function openWorkspace(): void {
  // The tab remembers its last page, so the dubbing page is selected before switching.
  DubbingController.shared().setTabActiveIndex(TabPage.dubbing);
  switchToTab('Dubbing');
}

function _showNoSubtitleModal(): void {
  showNotice(
    '该配音未生成字幕。如需字幕，请返回配音页，在「声音设置 → 高级设置」中开启「生成字幕」开关，重新合成即可获得字幕文件。',
    {
      title: '暂无字幕文件',
      confirmButtonText: '去开启',
      onConfirm() {
        openWorkspace();
        setTimeout(
          () => DubbingContentController.shared().setSettingsModalVisible(true),
          SETTINGS_DELAY_MS,
        );
      },
    },
  );
}

/** Actions for a previewed dubbing task; those for its sound need a finished task. */
export class DubbingPreviewController {
  constructor(readonly task: DubbingTask) {}

  /** Creates a new script, because the open one would be overwritten on the server. */
  didReDubbingButtonClicked = (): void => {
    DubbingContentController.shared().newScriptWithText(this.task.text ?? '');
    openWorkspace();
  };

  /** Creates an empty script with the task's voice and settings. */
  didDubbingButtonClicked = (): void => {
    const workspace = DubbingContentController.shared();
    const { voice_info, emotion_id, peiyin_config } = this.task;
    const { voice, background } = peiyin_config ?? {};
    workspace.didNewScriptButtonClicked();
    if (voice_info) {
      workspace.voice.setSelectedAnchor(voice_info);
      // An `emotion_id` that the voice does not list gives undefined, so no emotion is selected.
      workspace.voice.setSelectedEmotion(findEmotion(voice_info, emotion_id));
    }
    // A value that the task lacks is passed as undefined and leaves the current setting unchanged:
    // a speed of 120 stays 120.
    workspace.voice.setSettings({
      speed_rate: voice?.speed_rate,
      volume_rate: voice?.volume_rate,
      pitch_rate: voice?.pitch_rate,
      background_music_volume: background?.bg_volume_rate,
      bg_fade_in_duration: background?.fade_in_time,
      bg_fade_out_duration: background?.fade_out_time,
      bg_start_delay: background?.start_gap_time,
      bg_end_early: background?.end_gap_time,
      bg_loop: background?.loop,
    });
    // The start and end only apply to the task's own music.
    const music = workspace.voice.selectedBackgroundMusic;
    // The task gives only the name of its music, so titles are compared. If the task used A with
    // an end of 30, that end is copied with A or nothing selected, but not with B.
    if (!music || music.title === background?.bg_name) {
      workspace.voice.setSettings({
        bg_start_time: background?.bg_start_time,
        bg_end_time: background?.bg_end_time,
      });
    }
    openWorkspace();
  };

  didShareAudioFileButtonClicked = () => this.withSound(shareAudio);
  didCopyAudioLinkButtonClicked = () => this.withSound(copy);
  didAudioClipButtonClicked = () =>
    this.withSound(async () => {
      // `withSound` does not wait for its callback, so a failure has to be caught here.
      try {
        const read = () => readableSoundOf(this.task);
        navigate('AudioClip', { audioPath: await whileLoading({ text: '加载中...' }, read) });
      } catch (error) {
        reportFailure(error, '加载失败，请稍后重试');
      }
    });
  didDownloadSubtitleButtonClicked = () => this.withSubtitles(saveSubtitles);
  didShareSubtitleButtonClicked = () => this.withSubtitles(shareSubtitles);

  private withSound(use: (url: string) => unknown): void {
    // Without a `result_url` the action does nothing.
    if (this.task.result_url) use(this.task.result_url);
  }

  private withSubtitles(use: (url: string, taskId: string) => unknown): void {
    const { srt_url, task_id } = this.task;
    // A task without subtitles leads to the dialog that explains how to turn them on.
    if (srt_url) use(srt_url, task_id);
    else _showNoSubtitleModal();
  }
}
