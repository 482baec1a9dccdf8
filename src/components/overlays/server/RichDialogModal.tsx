/*
 * Validates a dialog description from the server, opens it as a modal and lays it out as a
 * scrolling card with the close button outside. Invalid details stop in `showRichDialogModal`,
 * which returns undefined and opens nothing, so the component can rely on some text and one or two
 * labelled buttons. Action buttons and close button both close through `modal.closeModal`, while
 * the dismissal actions hang on the modal's `onClose` event.
 */
import { useEffect } from 'react';
import { Image, Keyboard, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gradient } from '@/platform/views';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import type { Close } from '@/services/overlays';
import { gradients, spacing } from '@/theme';
import { getModalLayout } from '../modal/dialogSize';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { CloseBelow } from './CloseBelow';
import type { RichDialogDetail } from './details';
import { getImageRatio } from './imageUrl';
import { RichDialogButtons } from './RichDialogButtons';
import { RichDialogTexts } from './RichDialogTexts';

const BACKGROUND = { colors: gradients.dialog, locations: [0, 0.41124, 1] };

/** An announcement from the server with one or two buttons. */
export function RichDialogModal({ modal }: { modal: OpenModal<'RichDialogModal'> }) {
  const detail = modal.params.data;
  const window = useWindowDimensions();
  const { width, scale: s } = getModalLayout(window.width);
  const image = detail.header_image?.trim();
  // A size in the URL such as #width=694&height=888 gives about 0.78, and thus a height of about
  // 354 for the width of 277 at scale 1. Without one the ratio is 0 and the image gets a fixed
  // height, since a remote image has no size of its own in the layout.
  const ratio = getImageRatio(image ?? '');

  useEffect(() => {
    // Only an explicit true selects 'pop'; a missing value counts as false.
    modal.setModalOptions({ backBehavior: detail.close_on_backdrop === true ? 'pop' : 'none' });
    modal.addListener('onClose', () =>
      DeepLinkControllerStatic.doActions(detail.dp_actions_on_dismiss),
    );
  }, []);

  // The 56 * s taken off the height leaves room for the close button of 32 * s and its margin.
  // With a window height of 800 and s = 1, the card may take 624 - 56 = 568 before it scrolls.
  return (
    <View style={[styles.column, { width }]}>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={[styles.scroll, { maxHeight: 0.78 * window.height - 56 * s, borderRadius: 16 * s }]}
        contentContainerStyle={{ paddingBottom: spacing.$8 * s }}
      >
        <Gradient
          {...BACKGROUND}
          style={[
            styles.card,
            { borderRadius: 16 * s, paddingHorizontal: spacing.$20 * s },
            { paddingTop: spacing.$16 * s, paddingBottom: spacing.$24 * s },
          ]}
        >
          {!!image && (
            <Image
              source={{ uri: image }}
              resizeMode="contain"
              style={[
                { width: 277 * s, marginBottom: 10 * s },
                ratio ? { aspectRatio: ratio } : { height: 117 * s },
              ]}
            />
          )}
          <RichDialogTexts title={detail.title} description={detail.description} scale={s} />
          <RichDialogButtons buttons={detail.buttons} scale={s} onDismiss={modal.closeModal} />
        </Gradient>
      </ScrollView>
      {detail.show_close_button !== false && (
        <CloseBelow
          size={32 * s}
          style={{ marginTop: spacing.$24 * s }}
          onPress={modal.closeModal}
        />
      )}
    </View>
  );
}

const isText = (text: unknown) => String(text ?? '').trim() !== '';

/** Rejects dialogs that have no text or could not be closed. */
function isValid({ title, description, buttons }: RichDialogDetail): boolean {
  if (!isText(title) && !isText(description)) return false;
  // `buttons` comes from the server and may be something other than an array; `isFew` is then
  // false and keeps `every` from being called on it.
  const isFew = Array.isArray(buttons) && (buttons.length === 1 || buttons.length === 2);
  return isFew && buttons.every((button) => isText(button?.text));
}

export function showRichDialogModal(detail: RichDialogDetail): Close | undefined {
  if (!isValid(detail)) return undefined;
  // Comes after the check, so that a rejected dialog leaves the keyboard open.
  Keyboard.dismiss();
  return openModal('RichDialogModal', { data: detail });
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', pointerEvents: 'box-none' },
  scroll: { alignSelf: 'stretch', flexGrow: 0 },
  card: { alignItems: 'center', overflow: 'hidden' },
});
