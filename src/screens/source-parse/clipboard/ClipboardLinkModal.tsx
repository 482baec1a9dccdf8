/*
 * Shows the dialog for a link found by a ClipboardWatcher, and tells the watcher about the active
 * tab and the focus of the screen. The watcher decides when the dialog is visible. Confirming only
 * marks the text as accepted; it is emitted once the dialog reports that it is hidden.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_CLIPBOARD_LINK } from '@/theme/pictures';
import { isSingleParseTab } from '../model/configuration';
import { SourceParseController } from '../stores/SourceParseController';
import { ClipboardWatcher } from './ClipboardWatcher';

/** Offers a link that the user has just copied. */
export const ClipboardLinkModal = observer(() => {
  const [watcher] = useState(() => new ClipboardWatcher());
  const isFocused = useIsFocused();
  const { activeTab } = SourceParseController.shared();
  const isSingle = isSingleParseTab(activeTab);

  // `start` returns its own cleanup, which React runs on unmount. On mount, these effects may each
  // schedule a check, but every new one replaces the last, so a single check runs.
  useEffect(watcher.start, []);
  // Leaving a tab for single links runs the cleanup, which ends the subscription and the polling.
  useEffect(() => (isSingle ? watcher.watchTab() : undefined), [activeTab]);
  useEffect(() => watcher.setFocused(isFocused), [isFocused]);

  return (
    <Dialog
      isVisible={watcher.isVisible}
      bannerImage={IMG_MODAL_BANNER_CLIPBOARD_LINK}
      bannerImageStyle={styles.banner}
      title="要提取该素材吗？"
      extra={
        <View style={styles.box}>
          <Text text={watcher.text} size="13" numberOfLines={3} style={styles.text} />
        </View>
      }
      confirmButtonText="一键提取"
      hideCancelButton
      showCloseButton
      closeAction={watcher.close}
      onConfirm={watcher.accept}
      onBackdropPress={watcher.close}
      onModalHide={watcher.didHide}
    />
  );
});

const styles = StyleSheet.create({
  banner: { width: 277, height: 96 },
  box: { padding: spacing.$10, borderRadius: radius.$8, backgroundColor: colors.background },
  text: { color: colors.textDim },
});
