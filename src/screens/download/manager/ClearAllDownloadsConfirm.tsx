/*
 * Asks the user to confirm clearing the download list and offers a switch that extends the
 * clearing to unfinished tasks. The position of the switch is kept inside the dialog, where it
 * decides the description and the warning, and it reaches the caller as the argument of
 * `onConfirm`. `confirmClearAll` shows the dialog as an overlay and hands it the overlay's own
 * `close` function. Nothing is removed here; that is left to the callback.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  ConfirmCard,
  getDialogContentWidth,
  Modal,
  Switch,
  showOverlayModal,
  Text,
} from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_REMOVE } from '@/theme/pictures';

/**
 * Serves as both the visible label and the accessibility label of the switch, so the two cannot
 * drift apart.
 */
const UNFINISHED = '同时清除进行中的任务';

interface Props {
  closeAction: () => void;
  /**
   * Gets the position of the switch at the moment of confirming.
   */
  onConfirm: (includesUnfinished: boolean) => void;
}

/** Confirms clearing the list, with an option to include unfinished tasks. */
export function ClearAllDownloadsConfirm({ closeAction, onConfirm }: Props) {
  // Starts as off whenever the dialog is mounted, so including running tasks takes a deliberate
  // step each time.
  const [includesUnfinished, setIncludesUnfinished] = useState(false);
  const width = getDialogContentWidth(useWindowDimensions().width);
  return (
    <Modal isVisible onError={closeAction}>
      <ConfirmCard
        width={width}
        closeAction={closeAction}
        bannerImage={IMG_MODAL_BANNER_REMOVE}
        bannerImageStyle={styles.banner}
        title="温馨提示"
        description={
          includesUnfinished
            ? '将清除列表中的全部任务，进行中的任务也会被取消。'
            : '仅清除已完成和失败的任务，进行中的任务会保留。'
        }
        tipText={includesUnfinished ? '此操作不可恢复' : undefined}
        extra={
          <View style={styles.choice}>
            <Text text={UNFINISHED} size="14" weight="500" />
            <Switch
              accessibilityLabel={UNFINISHED}
              value={includesUnfinished}
              onValueChange={setIncludesUnfinished}
            />
          </View>
        }
        confirmButtonText="删除"
        confirmButtonStyle={styles.confirm}
        confirmButtonTextStyle={styles.confirmText}
        onConfirm={() => onConfirm(includesUnfinished)}
      />
    </Modal>
  );
}

export const confirmClearAll = (onConfirm: Props['onConfirm']): void => {
  showOverlayModal((close) => (
    <ClearAllDownloadsConfirm closeAction={close} onConfirm={onConfirm} />
  ));
};

const styles = StyleSheet.create({
  banner: { width: 248, height: 86 },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: spacing.$12,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  confirm: { backgroundColor: colors.errorBackground },
  confirmText: { color: colors.error },
});
