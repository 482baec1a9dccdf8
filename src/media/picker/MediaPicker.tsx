/*
 * Shows the picker in a sheet as high as the window, and connects the permission, the picker's
 * state and the caller's callbacks. The outer component only controls the sheet and gives its
 * content a new key for each opening. The content creates one AlbumPicker, waits for access to the
 * album and then opens it. In single mode a tap returns the item at once; in multiple mode taps
 * collect items until the button in the header confirms them. Either way the result is passed on
 * first and the sheet is closed afterwards.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Header, Modal } from '@/components';
import { colors, spacing } from '@/theme';
import { AlbumList } from './AlbumList';
import { AlbumPicker, type MediaAsset, type PickerLimits } from './AlbumPicker';
import { PermissionCard } from './PermissionCard';
import { PickerGrid } from './PickerGrid';
import { usePhotoPermission } from './usePhotoPermission';

export interface MediaPickerProps extends Partial<PickerLimits> {
  visible: boolean;
  /** Called by the back button, the back key, and after each selection. */
  onClose(): void;
  /**
   * Receives at least one item: the one tapped, or those confirmed, in the order of the taps.
   */
  onSelect(assets: MediaAsset[]): void;
  /** "Photos" or "Videos"; any other value shows both. */
  assetType?: string;
}

/** Full-screen picker for photos and videos from the album. */
export function MediaPicker(props: MediaPickerProps) {
  const { visible } = props;
  const { height } = useWindowDimensions();
  // A new key resets the picker, even if it is reopened during its closing animation.
  const [openings, setOpenings] = useState({ visible, count: 0 });
  // Setting state while rendering makes React render again at once, before the content appears
  // with an old key; the condition ends the repetition. Opening raises the count from 0 to 1, but
  // closing keeps it, so the content isn't reset while it slides out.
  if (openings.visible !== visible) {
    setOpenings({ visible, count: openings.count + (visible ? 1 : 0) });
  }
  return (
    <Modal
      isVisible={visible}
      model="sheet"
      keyboardSticky={false}
      // An invisible backdrop: the sheet covers it, but its blur would cost time on every scrolled
      // frame.
      backdropOpacity={0}
      onBackdropPress={props.onClose}
      style={{ height }}
    >
      <Content key={openings.count} {...props} />
    </Modal>
  );
}

/**
 * Applies the defaults: one item per selection, and in multiple mode at most 9 with no minimum.
 * The rest of the props also holds the callbacks, so the limits are picked out by name.
 */
function makePicker({ assetType, ...limits }: MediaPickerProps): AlbumPicker {
  const isOneKind = assetType === 'Photos' || assetType === 'Videos';
  const { selectionMode = 'single', maxSelectCount = 9, minSelectCount = 0 } = limits;
  const all = { selectionMode, maxSelectCount, minSelectCount };
  return new AlbumPicker(isOneKind ? assetType : 'All', all);
}

const Content = observer((props: MediaPickerProps) => {
  const { onClose, onSelect } = props;
  // Created once per opening. Limits or a type that change while the picker is open take effect at
  // the next opening.
  const [picker] = useState(() => makePicker(props));
  const { state, agree } = usePhotoPermission(onClose);
  // Loads nothing before access is granted, whether that happens at once or only after the card.
  useEffect(() => {
    if (state === 'granted') void picker.open();
  }, [state]);

  const choose = (assets: MediaAsset[]) => {
    onSelect(assets);
    onClose();
  };
  // In single mode the selection stays empty, because a tap never reaches toggle.
  const isMany = picker.limits.selectionMode === 'multiple';
  const press = (asset: MediaAsset) => (isMany ? picker.toggle(asset) : choose([asset]));
  // Read during rendering, so the observer updates the button after each tap. With 2 of 9 items
  // selected it shows "确定(2/9)".
  const { size } = picker.chosen;
  const confirm = isMany ? (
    <Button
      type="primary"
      text={size ? `确定(${size}/${picker.limits.maxSelectCount})` : '确定'}
      textProps={{ size: '14' }}
      disabled={!picker.canConfirm}
      onPress={() => choose([...picker.chosen.values()])}
      style={styles.confirm}
    />
  ) : undefined;

  // While the permission is still being checked, only the header is visible, so the user can
  // already go back.
  return (
    <View style={styles.page}>
      <Header
        title="素材选择"
        leftIcon="back_small"
        onLeftPress={onClose}
        RightActionComponent={confirm}
        backgroundColor={colors.white}
      />
      {state === 'explained' && <PermissionCard onAgree={agree} onReject={onClose} />}
      {state === 'granted' && (
        <View style={styles.album}>
          <PickerGrid picker={picker} press={press} />
          <AlbumList picker={picker} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  album: { flex: 1 },
  confirm: { height: 32, zIndex: 2, paddingHorizontal: spacing.$14, borderRadius: 16 },
});
