/*
 * Renders the dialogs of the settings and shows the one that `visibleModal` of the shared
 * `SettingsController` names. That field holds a single name, so opening one dialog hides another.
 * Each dialog gets `closeModal` for closing itself.
 */
import { observer } from 'mobx-react-lite';
import { Dialog, Modal } from '@/components';
import { NameRuleSelector, RecordRetentionSelector, ThreadSelector } from '@/screens/download';
import { IMG_MODAL_BANNER_DOWNLOAD } from '@/theme/pictures';
import { SettingsController } from './SettingsController';
import { SourceLayoutModal } from './SourceLayoutModal';

/**
 * The keys must match names in `SettingsModal`. `Object.entries` widens them to `string`, so the
 * compiler accepts a misspelled key, but its sheet would never open.
 */
const SHEETS = Object.entries({
  sourceLayout: SourceLayoutModal,
  threads: ThreadSelector,
  retention: RecordRetentionSelector,
  nameRule: NameRuleSelector,
});

/**
 * Stands apart from `SHEETS` because it is a `Dialog` with its own frame and buttons, not content
 * for a sheet.
 */
const AutoShowClipboardTipsModal = (props: { isVisible: boolean; onClose(): void }) => (
  <Dialog
    isVisible={props.isVisible}
    bannerImage={IMG_MODAL_BANNER_DOWNLOAD}
    bannerImageStyle={{ width: 277, height: 96 }}
    title="自动展示提取弹窗"
    description={'识别到链接后自动展示弹窗，提取更加\n方便。关闭后，需手动点击粘贴链接'}
    confirmButtonText="我知道了"
    confirmButtonStyle={{ maxWidth: 128, marginHorizontal: 'auto' }}
    hideCancelButton
    showCloseButton
    closeAction={props.onClose}
  />
);

export const SettingsModals = observer(() => {
  const { visibleModal, closeModal } = SettingsController.shared();
  return (
    <>
      {SHEETS.map(([name, Sheet]) => (
        <Modal
          key={name}
          model="sheet"
          isVisible={visibleModal === name}
          onBackdropPress={closeModal}
        >
          <Sheet onClose={closeModal} />
        </Modal>
      ))}
      <AutoShowClipboardTipsModal
        isVisible={visibleModal === 'clipboardTips'}
        onClose={closeModal}
      />
    </>
  );
});
