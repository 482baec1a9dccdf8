/*
 * Asks for confirmation before the original text goes to the dubbing or prompter tool. The
 * controller's `sheet` shows the dialog, and `navigateType` picks the entry in `targets` that
 * supplies both the wording and the hand-over function. Confirming stores the hand-over and closes
 * the dialog, and the modal's hide callback then runs it, so that navigation does not start under
 * an open modal.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, CloseCircle, DialogCard, Modal, Text, useAfterHiding } from '@/components';
import { Lottie } from '@/platform/views';
import { navigate, switchToTab } from '@/services/navigation';
import { wait } from '@/services/waiting';
import { colors, radius, spacing } from '@/theme';
import { JSON_DUBBING_LOADING } from '@/theme/animations';
import { IMG_MODAL_BANNER_PROMPT } from '@/theme/pictures';
import { TextParseResultController } from '../store/TextParseResultController';

/**
 * Switches the tab first and loads the dubbing module on demand. The import and the wait run side
 * by side: an import of 300 ms delays the text by about 300 ms, not 400.
 */
async function handToDubbing(text: string): Promise<void> {
  switchToTab('Dubbing');
  // Lets the tab mount its editor first.
  const [{ DubbingContentController }] = await Promise.all([
    import('@/screens/dubbing'),
    wait(100),
  ]);
  DubbingContentController.shared().newScriptWithText(text);
}

/**
 * The keys have to match the values of `navigateType`, because the modal looks up an entry on
 * every render, even while it is hidden.
 */
const targets = {
  dubbing: { verb: '配音', noun: '配音', handOver: handToDubbing },
  prompt: {
    verb: '提词',
    noun: '提词器',
    handOver: (text: string) => navigate('PromptEdit', { text }),
  },
};

/** Asks before the text is copied to another tool. */
export const NavigateModal = observer(() => {
  const { sheet, closeSheet, navigateType, originalText } = TextParseResultController.shared();
  const { verb, noun, handOver } = targets[navigateType];
  const afterHiding = useAfterHiding();

  // Remember the hand-over before closing, since hiding the modal is what runs it. It uses the
  // text from the render in which the button was pressed.
  function confirm() {
    afterHiding.remember(() => handOver(originalText));
    closeSheet();
  }

  return (
    <Modal isVisible={sheet === 'navigate'} onError={closeSheet} onModalHide={afterHiding.run}>
      <DialogCard>
        <CloseCircle onPress={closeSheet} />
        {navigateType === 'dubbing' ? (
          <Lottie source={JSON_DUBBING_LOADING} style={styles.banner} />
        ) : (
          <Image source={IMG_MODAL_BANNER_PROMPT} resizeMode="contain" style={styles.banner} />
        )}
        <Text text={`即将使用当前文字${verb}`} size="20" weight="500" />
        <Text text={`将自动使用当前文字作为${noun}脚本`} size="13" style={styles.dim} />
        <View style={styles.excerpt}>
          <Text text={originalText} size="12" numberOfLines={3} style={styles.dim} />
        </View>
        <Button
          type="primary"
          text={`去${verb}`}
          textProps={{ weight: '500' }}
          radius={radius.$12}
          style={styles.button}
          onPress={confirm}
        />
      </DialogCard>
    </Modal>
  );
});

const styles = StyleSheet.create({
  banner: { width: 277, maxWidth: '100%', height: 114 },
  dim: { lineHeight: 19, color: colors.textDim },
  excerpt: {
    alignSelf: 'stretch',
    padding: spacing.$10,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  button: { alignSelf: 'stretch', height: 48, marginTop: spacing.$6 },
});
