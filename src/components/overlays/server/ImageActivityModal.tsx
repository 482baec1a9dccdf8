import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import type { Close } from '@/services/overlays';
import { colors } from '@/theme';
import { Button } from '../../buttons/Button';
import { stripImageUriHashFragment } from '../../images/imageSizes';
import { getDialogContentWidth, MODAL_BASE_SCREEN_WIDTH } from '../modal/dialogSize';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { CloseBelow } from './CloseBelow';
import type { ImageActivityDetail } from './details';
import { getImageRatio, prefetchImageWithTimeout } from './imageUrl';

const PREFETCH_MS = 12000;
/** Aspect ratio of a poster until it has loaded, unless its URL contains the size. */
const USUAL_RATIO = 3 / 4;

/** A poster that the server configures. */
export function ImageActivityModal({ modal }: { modal: OpenModal<'ImageActivityModal'> }) {
  const { image, button_text, dp_actions, is_force_jump } = modal.params.data;
  const [isSettled, setSettled] = useState(false);
  const [ratio, setRatio] = useState(getImageRatio(image) || USUAL_RATIO);
  const window = useWindowDimensions();
  const k = Math.max(window.width / MODAL_BASE_SCREEN_WIDTH, 1);

  function leave() {
    if (is_force_jump) DeepLinkControllerStatic.doActions(dp_actions);
    modal.closeModal();
  }

  return (
    <View style={styles.column}>
      <Image
        source={{ uri: stripImageUriHashFragment(image.trim()) }}
        resizeMode="contain"
        style={{
          width: getDialogContentWidth(window.width),
          aspectRatio: ratio,
          // Keeps the button below the poster on the screen.
          maxHeight: 0.8 * window.height,
        }}
        onLoad={({ nativeEvent: { source } }) => {
          if (!getImageRatio(image) && source.height) setRatio(source.width / source.height);
          setSettled(true);
        }}
        // The user must be able to close the dialog even if the poster fails to load.
        onError={() => setSettled(true)}
      />
      {!isSettled && <ActivityIndicator color={colors.white} style={styles.spinner} />}
      {isSettled && !button_text && <CloseBelow style={styles.close} onPress={leave} />}
      {isSettled && !!button_text && (
        <Button
          type="text"
          text={button_text}
          textProps={{ size: '13', style: styles.buttonText }}
          style={{ marginTop: 14 * k }}
          onPress={leave}
        />
      )}
    </View>
  );
}

/** Opens the dialog after the image has loaded. Resolves with undefined if loading fails. */
export async function showImageActivityModal(
  detail: ImageActivityDetail,
): Promise<Close | undefined> {
  const image = typeof detail?.image === 'string' ? detail.image.trim() : '';
  if (!image) return;
  if (!(await prefetchImageWithTimeout(stripImageUriHashFragment(image), PREFETCH_MS))) return;
  return openModal('ImageActivityModal', { data: detail });
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', pointerEvents: 'box-none' },
  spinner: { marginTop: 24 },
  close: { marginTop: 24 },
  buttonText: { color: colors.frosted, lineHeight: 19 },
});
