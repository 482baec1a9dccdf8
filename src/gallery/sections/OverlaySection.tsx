/*
 * Renders a row of buttons that each open one kind of overlay with fixed sample data. Most buttons
 * call a function that shows its overlay from anywhere, without state here. The two plain Modal
 * samples instead keep their own visibility, and offer further buttons inside to show how a
 * confirmation or a toast stacks above an open modal.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import {
  Button,
  Modal,
  showInnerPush,
  showOverlayModal,
  showRewardModal,
  showRichDialogModal,
  showTicketRewardModal,
  Text,
  useSafeSheetBottom,
} from '@/components';
import {
  hideLoading,
  showConfirmModal,
  showImageActivityModal,
  showLoading,
  showToast,
  showUpdateModal,
} from '@/services/overlays';
import { colors } from '@/theme';
import { IMG_MODAL_BANNER_REMOVE } from '@/theme/pictures';
import { GalleryItem, Row } from '../Section';
import { samplePicture } from './samplePicture';

const Opener = ({ name, open }: { name: string; open: () => void }) => (
  <Button text={name} type="secondary" radius={10} style={{ padding: 10 }} onPress={open} />
);

/**
 * Each instance has its own visibility state, so the dialog and the sheet open independently.
 * Here, only a press on the backdrop closes the modal.
 */
function ModalOpener({ model, children }: { model: 'dialog' | 'sheet'; children?: ReactNode }) {
  const [isVisible, setVisible] = useState(false);
  const bottom = useSafeSheetBottom();
  // Later styles in the array win: for a sheet, the safe bottom inset replaces the lower part of
  // the padding of 20, and the lower corners become square. For a dialog the condition yields
  // false, which React Native ignores in a style array.
  return (
    <>
      <Opener name={`Modal ${model}`} open={() => setVisible(true)} />
      <Modal isVisible={isVisible} model={model} onBackdropPress={() => setVisible(false)}>
        <View
          style={[
            styles.content,
            model === 'sheet' && { ...styles.atBottom, paddingBottom: bottom },
          ]}
        >
          <Text text="内容" weight="600" />
          <TextInput placeholder="键盘" />
          <Opener name="showConfirmModal" open={() => showConfirmModal({ title: '上面一层' })} />
          <Opener name="showToast" open={() => showToast('上面一层')} />
          {children}
        </View>
      </Modal>
    </>
  );
}

/**
 * Stands for slow work after a confirmation. Its 1500 ms are what the tip text in the dialog below
 * announces, so change both together.
 */
const waitAWhile = () => new Promise<void>((resolve) => setTimeout(resolve, 1500));
const ask = () =>
  showConfirmModal({
    bannerImage: IMG_MODAL_BANNER_REMOVE,
    bannerImageStyle: { width: 277, height: 96 },
    title: '确定删除？',
    description: '删除后无法恢复。',
    tipText: '会等待一秒半',
    onConfirm: waitAWhile,
  });
/**
 * Nothing else ends this loading overlay, so the timer has to hide it, two seconds after it is
 * shown.
 */
const load = () => {
  showLoading({ text: '保存中...', type: 'primary' });
  setTimeout(hideLoading, 2000);
};
const award = { award: 50, award_source: '每日签到', credits: 120 };
const ticket = {
  is_high_award: true,
  low_award: 10,
  high_award: 80,
  credits: 200,
  award_source: '任务',
  ticket_name: '加倍券',
  rest_ticket_count: 2,
  task_ticket_award: 30,
};

/**
 * The content of showOverlayModal is built by a callback that receives close, and its button is
 * wired to that. In the rich dialog, the braces in the color tag are part of a quoted string, not
 * JSX: they reach the function as literal text, as a server would send them.
 */
export const OverlaySection = () => (
  <GalleryItem name="@/components/overlays">
    <Row>
      <Opener name="showToast" open={() => showToast('一条提示')} />
      <Opener name="success" open={() => showToast('已保存到相册', { type: 'success' })} />
      <Opener name="error" open={() => showToast('保存失败\n请重试', { type: 'error' })} />
      <Opener name="showLoading" open={load} />
      <Opener name="showConfirmModal" open={ask} />
      <Opener
        name="showUpdateModal"
        open={() => showUpdateModal({ title: '发现新版本', description: '<b>新增</b> 图片工具' })}
      />
      <ModalOpener model="dialog" />
      <ModalOpener model="sheet" />
      <Opener
        name="showOverlayModal"
        open={() =>
          showOverlayModal((close) => (
            <View style={{ flex: 1, justifyContent: 'center', backgroundColor: '#0006' }}>
              <Button text="关闭" style={{ padding: 20 }} onPress={close} />
            </View>
          ))
        }
      />
      <Opener
        name="showRichDialogModal"
        open={() =>
          showRichDialogModal({
            title: '活动',
            description: '服务器的<color value={colors.palette.primary}>说明</color>',
            header_image: samplePicture,
            buttons: [{ text: '稍后', style: 'secondary' }, { text: '参加' }],
            show_close_button: true,
          })
        }
      />
      <Opener
        name="showImageActivityModal"
        open={() => void showImageActivityModal({ image: samplePicture, button_text: '去看看' })}
      />
      <Opener name="showRewardModal" open={() => showRewardModal(award)} />
      <Opener name="showTicketRewardModal" open={() => showTicketRewardModal(ticket)} />
      <Opener
        name="showInnerPush"
        open={() =>
          showInnerPush({ icon: samplePicture, title: '通知', des: '内容', button_text: '查看' })
        }
      />
    </Row>
  </GalleryItem>
);

/**
 * The specific corners in atBottom take precedence over the borderRadius of content, so a sheet
 * stays rounded at the top only.
 */
const styles = StyleSheet.create({
  content: { gap: 12, padding: 20, borderRadius: 16, backgroundColor: colors.palette.neutral100 },
  atBottom: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
});
