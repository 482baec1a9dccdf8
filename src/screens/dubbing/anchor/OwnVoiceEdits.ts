/*
 * Carries out changes to the user's own voices and templates, and holds the state of the two
 * sheets for them. An edit button stores the item and opens its sheet. Saving sends the request
 * first, and only after it succeeds closes the sheet and reloads the list. Deleting asks for
 * confirmation, then removes the row locally without a reload. Cloned voices also affect the voice
 * selected in the dubbing workspace, so that is updated too.
 */
import { compareStructural, makeAutoObservable, observableRef } from 'mobx';
import { confirmRemoval } from '@/components';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { type VoiceTemplate, voiceIdOf } from '../model/anchors';
import { updateDubbingTemplateAnchor } from '../model/api';
import type { DubbingEmotion, VoiceInfo } from '../model/types';
import { toSettings, type VoiceSettingsValues } from '../sheets/voiceSettings';
import { DubbingContentController } from '../workspace/DubbingContentController';
import * as api from './api';
import type { VoiceLists } from './VoiceLists';

/** Rethrows the error, which keeps the dialog open for a retry. */
const confirmDeleting = (question: string, remove: () => Promise<void>) =>
  confirmRemoval(question, '删除', () =>
    remove().catch((error) => {
      reportFailure(error);
      throw error;
    }),
  );

/**
 * Builds the draft and also the value it is later compared with. Both get the same defaults, so a
 * voice without a description doesn't count as changed when its sheet is closed untouched.
 */
const updateOf = ({ voice_id, voice_name = '', voice_des = '', voice_avatar }: VoiceInfo) => ({
  voice_id,
  voice_name,
  voice_des,
  voice_avatar,
});

/** Edits and deletes the user's cloned voices and templates. */
export class OwnVoiceEdits {
  isAnchorUpdateModalVisible = false;
  isTemplateSettingsModalVisible = false;
  /** Closes the swiped row, which hides its new name. */
  savedCount = 0;
  // These are not reset when their sheet closes, because they are visible during its exit animation.
  editingAnchor: VoiceInfo | undefined = undefined;
  cloneUpdate: api.CloneUpdate | undefined = undefined;
  editingTemplateAnchor: VoiceTemplate | undefined = undefined;

  /**
   * `lists` is a function that is called at the time of use. After a change of user it returns the
   * new lists, even in a method that was waiting for a request.
   */
  constructor(private readonly lists: () => VoiceLists) {
    makeAutoObservable<this, 'lists'>(
      this,
      {
        editingAnchor: observableRef,
        cloneUpdate: observableRef,
        editingTemplateAnchor: observableRef,
        lists: false,
      },
      { autoBind: true },
    );
  }

  closeSheets(): void {
    this.isAnchorUpdateModalVisible = false;
    this.isTemplateSettingsModalVisible = false;
  }

  /**
   * Shared by both kinds of save, and called only after the request has succeeded.
   */
  private saved(): void {
    this.savedCount++;
    this.closeSheets();
  }

  didCloneAnchorEditButtonClicked(voice: VoiceInfo): void {
    this.editingAnchor = voice;
    this.cloneUpdate = updateOf(voice);
    this.isAnchorUpdateModalVisible = true;
  }

  /**
   * The draft is observed by reference, so it has to be replaced. Assigning to one of its fields
   * would not render the form again.
   */
  changeClone(changes: Partial<api.CloneUpdate>): void {
    if (this.cloneUpdate) this.cloneUpdate = { ...this.cloneUpdate, ...changes };
  }

  /**
   * Compares contents and not a changed flag: typing a letter and deleting it again closes the
   * sheet without a question.
   */
  closeCloneSheet(): void {
    const { editingAnchor: voice, cloneUpdate } = this;
    if (!voice || compareStructural(cloneUpdate, updateOf(voice))) this.closeSheets();
    else askBeforeLeaving(this.closeSheets);
  }

  async didCloneAnchorUpdateButtonClicked(update: api.CloneUpdate): Promise<void> {
    // The login may have expired while the sheet was open.
    if (!UserStore.shared().checkLogin()) return;
    // A rejection ends the method here, so the workspace and the row keep their old values and the
    // sheet stays open. The caller has to handle the error.
    await api.updateDubbingCloneAnchor(update);
    DubbingContentController.shared().voice.syncSelectedAnchorFromCloneUpdate(update);
    // The patched row combines the voice as it was opened with the update, because the update
    // carries just four fields and would otherwise drop the rest.
    const { clones } = this.lists();
    // Updates the row before the list has reloaded, since the user may already tap on it.
    clones.patch((entry) => voiceIdOf(entry) === update.voice_id, {
      voice_info: { ...this.editingAnchor, ...update },
    });
    // Closes the sheet before the reload, so the user doesn't wait for a second request.
    this.saved();
    await clones.load();
  }

  didCloneAnchorDeleteButtonClicked({ voice_id }: VoiceInfo): void {
    confirmDeleting('确认删除克隆音色吗？', async () => {
      // The row disappears and the selection is reset only after the server has deleted the voice.
      // On failure, both stay as they are.
      await api.deleteDubbingCloneAnchor(voice_id);
      this.lists().clones.remove((entry) => voiceIdOf(entry) === voice_id);
      await DubbingContentController.shared().voice.resetSelectedAnchorIfCloneDeleted(voice_id);
    });
  }

  didTemplateAnchorEditButtonClicked(template: VoiceTemplate): void {
    this.editingTemplateAnchor = template;
    this.isTemplateSettingsModalVisible = true;
  }

  async didTemplateAnchorUpdateButtonClicked(
    values: VoiceSettingsValues,
    emotion: DubbingEmotion | undefined,
  ): Promise<void> {
    if (!this.editingTemplateAnchor || !UserStore.shared().checkLogin()) return;
    const { template_id, voice_id } = this.editingTemplateAnchor;
    // An explicit null says that no emotion is chosen, whereas JSON would leave out a field that
    // is undefined.
    const emotion_id = emotion?.emotion_id ?? null;
    await updateDubbingTemplateAnchor({ template_id, voice_id, emotion_id, ...toSettings(values) });
    this.saved();
    // The row isn't patched as it is for clones, so new settings reach the list with this reload.
    await this.lists().templates.load();
  }

  didTemplateAnchorDeleteButtonClicked({ template_id }: VoiceTemplate): void {
    confirmDeleting('确认删除模板音色吗？', async () => {
      await api.deleteDubbingTemplateAnchor(template_id);
      this.lists().templates.remove((template) => template.template_id === template_id);
    });
  }
}
