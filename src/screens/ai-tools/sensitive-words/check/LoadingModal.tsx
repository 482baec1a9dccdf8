/*
 * Shows a dialog with an animation while a request runs, outside the tree of the screen that asks
 * for it. The caller passes the texts and gets back a handle, and must call hide when its work
 * ends, whether that succeeded or failed.
 */
import { StyleSheet } from 'react-native';
import { Button, DialogCard, Modal, showOverlayModal, Text } from '@/components';
import { Lottie } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';

interface LoadingModalOptions {
  title: string;
  description: string;
  footerText: string;
}

/**
 * The user may already have closed the dialog when hide is called, as CheckStore calls it in a
 * finally block either way.
 */
interface LoadingModalHandle {
  hide(): void;
}

/**
 * Always visible while mounted: closing it is left to the overlay, through closeAction.
 */
const LoadingModal = (props: LoadingModalOptions & { closeAction(): void }) => (
  <Modal isVisible>
    <DialogCard>
      <Lottie source={JSON_PARSING_LOADING} style={styles.banner} />
      <Text text={props.title} size="20" weight="500" />
      <Text text={props.description} size="14" weight="500" style={styles.description} />
      <Button
        type="info"
        text={props.footerText}
        textProps={{ weight: '500' }}
        style={styles.footer}
        onPress={props.closeAction}
      />
    </DialogCard>
  </Modal>
);

/** Its footer closes it, while the work continues. */
export const showLoadingModal = (options: LoadingModalOptions): LoadingModalHandle => ({
  hide: showOverlayModal((close) => <LoadingModal {...options} closeAction={close} />),
});

const styles = StyleSheet.create({
  banner: { width: 277, maxWidth: '100%', height: 114 },
  description: { textAlign: 'center', color: colors.textDim },
  footer: { alignSelf: 'stretch', height: 48, marginTop: spacing.$10, borderRadius: radius.$12 },
});
