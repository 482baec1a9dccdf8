/*
 * Opens the general voice settings for a saved template. The template comes from the `edits`
 * store, which also saves the values and closes the sheet once that has succeeded.
 */
import { observer } from 'mobx-react-lite';
import { reportFailure } from '@/services/request';
import { DubbingSheet } from '../components/DubbingSheet';
import { defaultSettings } from '../model/settings';
import { findEmotion } from '../model/voices';
import { SettingsContent } from '../sheets/SettingsContent';
import { toValues } from '../sheets/voiceSettings';
import { DubbingAnchorController } from './DubbingAnchorController';

export const TemplateSettingsModal = observer(() => {
  const { edits } = DubbingAnchorController.shared();
  const template = edits.editingTemplateAnchor;
  // Spreading the template after the defaults lets its own settings win, and fields it lacks keep
  // the default. Before any template was opened, the defaults alone are used. Failed saves are
  // reported and leave the sheet open.
  return (
    <DubbingSheet
      title="配音模板设置"
      isVisible={edits.isTemplateSettingsModalVisible}
      onClose={edits.closeSheets}
    >
      <SettingsContent
        tabIndex={0}
        voice={template?.voice_info}
        values={toValues({ ...defaultSettings, ...template })}
        selectedEmotion={findEmotion(template?.voice_info, template?.emotion_id)}
        onSave={(values, emotion) =>
          edits.didTemplateAnchorUpdateButtonClicked(values, emotion).catch(reportFailure)
        }
      />
    </DubbingSheet>
  );
});
