/*
 * Tells the user that the voice settings were saved as a template, with a link to the list of
 * templates. Visibility lives in the shared controller, so closing the dialog, or an error in the
 * modal, resets the flag there.
 */
import { observer } from 'mobx-react-lite';
import { Modal, useAfterHiding } from '@/components';
import { navigate } from '@/services/navigation';
import { IMG_MODAL_BANNER_DUBBING_TEMPLATE } from '@/theme/pictures';
import { BannerDialog, DialogButton, DialogLink } from '../components/BannerDialog';
import { DubbingContentController } from '../workspace/DubbingContentController';

export const TemplateSavedModal = observer(() => {
  const store = DubbingContentController.shared();
  const next = useAfterHiding();
  const close = () => store.setTemplateSavedModalVisible(false);
  function openTemplates() {
    // The navigation is remembered before closing, because `next.run` is the modal's `onModalHide`
    // handler: the screen changes once the dialog is hidden, not at the press.
    next.remember(() => navigate('DubbingAnchor', { cateType: 'template' }));
    close();
  }
  return (
    <Modal isVisible={store.isTemplateSavedModalVisible} onError={close} onModalHide={next.run}>
      <BannerDialog
        bannerImage={IMG_MODAL_BANNER_DUBBING_TEMPLATE}
        bannerImageStyle={{ width: 277, height: 114 }}
        title="已存为配音模板"
        description={
          '配音模板可为您保存主播的语速、情绪等属性，方便下次快速调用。\n在「配音模板」列表左滑可删除或编辑。'
        }
        onClose={close}
      >
        <DialogButton text="我知道了" onPress={close} />
        <DialogLink
          text="去配音模板查看"
          rightIconProps={{ icon: 'arrow_blue', size: 14 }}
          onPress={openTemplates}
        />
      </BannerDialog>
    </Modal>
  );
});
