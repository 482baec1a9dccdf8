/*
 * Explains automatic parsing in a dialog with a single confirm button. Its visibility lives in the
 * controller, where the header's help icon turns it on; the close action and a press on the
 * backdrop both turn it off.
 */
import { observer } from 'mobx-react-lite';
import { Dialog } from '@/components';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import type { SourceParseMixProfilePendingController } from './SourceParseMixProfilePendingController';

interface Props {
  works: SourceParseMixProfilePendingController;
}

export const ContentProfilePendingAutoParsingDescriptionModal = observer(({ works }: Props) => {
  // The setter can be taken off the controller without losing `this`, because the controller binds
  // its methods automatically.
  const { isAutoParsingDescriptionModalVisible, setAutoParsingDescriptionModalVisible } = works;
  const close = () => setAutoParsingDescriptionModalVisible(false);
  return (
    <Dialog
      isVisible={isAutoParsingDescriptionModalVisible}
      bannerImage={IMG_MODAL_BANNER_QUESTION}
      bannerImageStyle={{ width: 277, height: 96 }}
      title="自动解析链接说明"
      description={'部分平台视频需解析到真实素材链接后\n才可下载。开启后，系统将自动为您解析'}
      confirmButtonText="我知道了"
      hideCancelButton
      showCloseButton
      closeAction={close}
      onBackdropPress={close}
    />
  );
});
