/*
 * Shows which of two Android permissions are missing and lets the user grant them. Everything
 * displayed comes from the permissionGuideState of the shared FloatContentController, so the
 * dialog keeps no state of its own. A card asks for its one permission, while the main button
 * calls didConfirmPermissionGuide, which requests what is missing or, if nothing is, starts the
 * recording.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, DialogCard, Modal, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { MainButton, SideButton } from '../components/panel';
import { FloatContentController } from './FloatContentController';

/** Indexed by the number of missing permissions. */
const TEXTS = [
  { summary: '所需权限已开启，可以开始录制了。', button: '开始录制' },
  { summary: '还缺少 1 项权限，开启后即可开始录制。', button: '继续开启' },
  { summary: '还缺少 2 项权限，开启后才可以正常录屏转文字。', button: '去开启权限' },
];

/**
 * Props of one card. The card doesn't observe anything itself; the modal reads the state and
 * passes plain values.
 */
interface PermissionCardProps {
  title: string;
  description: string;
  guide: string;
  /**
   * Selects the text and colour of the status. True also removes the button, as there is nothing
   * left to ask for.
   */
  isHeld: boolean;
  /**
   * Label of the button. For the microphone it depends on the status, because a blocked permission
   * can only be granted in the settings.
   */
  action: string;
  /**
   * The card calls it without arguments, so the press event doesn't reach the request method.
   */
  onAction(): void;
}

const PermissionCard = (props: PermissionCardProps) => (
  <View style={styles.permission}>
    <View style={styles.row}>
      <Text text={props.title} size="15" weight="600" />
      <Text
        text={props.isHeld ? '已开启' : '未开启'}
        size="12"
        style={[styles.status, { color: props.isHeld ? colors.success : colors.error }]}
      />
      {!props.isHeld && (
        <Button
          type="secondary"
          text={props.action}
          textProps={{ size: '12', weight: '500' }}
          radius={radius.$14}
          style={styles.action}
          onPress={() => props.onAction()}
        />
      )}
    </View>
    <Text text={props.description} size="12" style={styles.dim} />
    <View style={styles.guide}>
      <Text text="开启方式" size="12" weight="500" />
      <Text text={props.guide} size="12" style={styles.dim} />
    </View>
  </View>
);

export const FloatRecordPermissionModal = observer(() => {
  // `permissions` stays an object instead of being taken apart, as its fields are read at several
  // places below. These reads happen inside observer, so a permission granted in the meantime
  // updates the open dialog.
  const { permissionGuideState: permissions, didConfirmPermissionGuide } =
    FloatContentController.shared();
  // Uses 82 % of the window, but at least 360: a height of 800 gives 656, while 400 would give 328
  // and is raised to 360. Longer content scrolls inside the card.
  const maxHeight = Math.max(360, 0.82 * useWindowDimensions().height);
  // missingCount has to be 0, 1 or 2. The `!` merely silences the compiler, and any other number
  // would make the destructuring throw, so a third permission needs a fourth entry in TEXTS as
  // well as its own card.
  const { summary, button } = TEXTS[permissions.missingCount]!;
  // Used for the backdrop and the side button. It is passed on without its object, so the method
  // has to be bound to permissionGuideState.
  const close = permissions.didClosePermissionGuide;
  return (
    <Modal isVisible={permissions.permissionGuideVisible} onBackdropPress={close}>
      <DialogCard style={{ maxHeight }}>
        <Text text="开启录屏所需权限" size="18" weight="600" />
        <ScrollView bounces={false} style={styles.list} contentContainerStyle={styles.column}>
          <Text text={summary} size="13" style={[styles.dim, styles.centred]} />
          <PermissionCard
            title="悬浮窗权限"
            description="用于显示录制中的悬浮结束按钮，方便随时停止录制。"
            guide="前往系统设置，开启“显示在其他应用上层”或“悬浮窗”。不同安卓版本入口名称可能不同。"
            isHeld={permissions.overlayGranted}
            action="去开启"
            onAction={permissions.didRequestOverlayPermission}
          />
          <PermissionCard
            title="麦克风权限"
            description="用于采集录制声音，避免转文字内容不完整。"
            guide="允许本应用使用麦克风；如果已拒绝且不再询问，请前往应用设置手动开启。"
            isHeld={permissions.microphoneGranted}
            action={permissions.microphoneStatus === 'blocked' ? '去设置' : '去授权'}
            onAction={permissions.didRequestMicrophonePermission}
          />
          <Text
            text="部分安卓机型的权限页名称会有差异，可在系统设置中搜索“悬浮窗”或“麦克风”。"
            size="11"
            style={styles.dim}
          />
        </ScrollView>
        <View style={styles.row}>
          <SideButton text="暂不录制" onPress={close} />
          <MainButton text={button} onPress={didConfirmPermissionGuide} />
        </View>
      </DialogCard>
    </Modal>
  );
});

/**
 * `row` serves both the head of a card and the two buttons at the bottom. In a card, `status`
 * takes up the free width and so pushes the action button to the right edge. Its line height of 28
 * equals the height of that button, so the row doesn't shrink when the button disappears; change
 * the two together.
 */
const styles = StyleSheet.create({
  list: { alignSelf: 'stretch' },
  column: { gap: spacing.$10 },
  centred: { textAlign: 'center' },
  dim: { lineHeight: 18, color: colors.textDim },
  permission: {
    gap: spacing.$6,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  status: { flex: 1, lineHeight: 28 },
  action: { height: 28, paddingHorizontal: spacing.$12 },
  guide: {
    gap: spacing.$2,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
});
