/*
 * Frames an input form with two pictures, a start button and the dialogs for waiting and failure.
 * A press on the button hands the missing-input message and the search function to a `VoiceWait`,
 * whose `dialog` value decides which dialog is open. The page itself knows nothing of the search:
 * it gets fields, texts and `find` from its caller.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AutoImage, Modal, useContentScale } from '@/components';
import { Lottie } from '@/platform/views';
import { showToast } from '@/services/overlays';
import { colors, spacing } from '@/theme';
import { JSON_PENDING_LOADING } from '@/theme/animations';
import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { MainButton } from '../components/ActionRow';
import {
  BANNER_SIZE,
  BannerDialog,
  DialogButton,
  TALL_BANNER_SIZE,
} from '../components/BannerDialog';
import { VoiceWait } from './VoiceWait';

interface Props {
  pictures: { top: string; bottom: string };
  buttonText: string;
  waiting: { title: string; description: string };
  /** Message for a missing input. */
  missing: string | undefined;
  /**
   * Called without arguments, so the function must read its inputs itself and be bound to its
   * owner.
   */
  find(): Promise<void>;
  /** The input fields. */
  children: ReactNode;
}

interface DialogProps {
  visible: boolean;
  onClose(): void;
}

/**
 * `texts` collects the title and description left after the two dialog props. The button only
 * shows a toast and leaves the dialog open; unlike in `FailModal`, no backdrop handler is passed.
 */
const RecognizeLoadingModal = ({ visible, onClose, ...texts }: DialogProps & Props['waiting']) => (
  <Modal isVisible={visible}>
    <BannerDialog
      {...texts}
      picture={<Lottie source={JSON_PENDING_LOADING} style={BANNER_SIZE} />}
      onClose={onClose}
    >
      <DialogButton text="稍等一下" onPress={() => showToast('正在匹配中')} />
    </BannerDialog>
  </Modal>
);

const FailModal = ({ visible, onClose }: DialogProps) => (
  <Modal isVisible={visible} onBackdropPress={onClose}>
    <BannerDialog
      bannerImage={IMG_MODAL_BANNER_INFO}
      bannerImageStyle={TALL_BANNER_SIZE}
      title="识别失败"
      description={'由于网络或系统原因，暂未识别到声音\n您可以换个链接或重新上传文件试一试'}
      onClose={onClose}
    >
      <DialogButton text="我知道了" onPress={onClose} />
    </BannerDialog>
  </Modal>
);

/** Shared frame for both ways of finding a voice. */
export const FindingPage = observer(({ pictures, missing, find, ...props }: Props) => {
  // The initializer creates one `VoiceWait` per mount, so renders during a search keep the same
  // object.
  const [wait] = useState(() => new VoiceWait());
  // Returns `wait.close` as the cleanup instead of calling it, so it runs when the page unmounts.
  useEffect(() => wait.close, []);
  const { width } = useContentScale();
  // Adds the bottom safe-area inset to the spacing, so the last picture can scroll clear of the
  // system bar.
  const paddingBottom = useSafeAreaInsets().bottom + spacing.$24;

  function start() {
    Keyboard.dismiss();
    void wait.start(missing, find);
  }

  // `keyboardShouldPersistTaps="handled"` lets the first tap reach the start button while the
  // keyboard is open; by default that tap would only close the keyboard.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.page, { paddingBottom }]}
    >
      <AutoImage source={{ uri: pictures.top }} maxWidth={width} />
      {props.children}
      <MainButton
        text={props.buttonText}
        iconProps={{ icon: 'star_4', size: 18, color: colors.white }}
        style={styles.start}
        onPress={start}
      />
      <AutoImage source={{ uri: pictures.bottom }} maxWidth={width} />

      <RecognizeLoadingModal
        {...props.waiting}
        visible={wait.dialog === 'waiting'}
        onClose={wait.close}
      />
      <FailModal visible={wait.dialog === 'failed'} onClose={wait.close} />
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$12, paddingHorizontal: spacing.page },
  start: { height: 48 },
});
