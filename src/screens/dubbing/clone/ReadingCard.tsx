/*
 * Shows the text to be read aloud, with a button that asks for another one. The controller's text
 * and failure flag choose between the text and a retry link, and both the link and the button run
 * the same request. The state of the take decides whether the button can be pressed.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { reportFailure } from '@/services/request';
import { $styles, colors } from '@/theme';
import { IMG_DUBBING_CLONE_CONTENT_BG } from '@/theme/pictures';
import { scaled } from '../components/pageScale';
import { RetryLink } from '../components/RetryLink';
import { CloneContentController } from './CloneContentController';

export const ReadingCard = observer(() => {
  const store = CloneContentController.shared();
  // Uses hasBegun rather than isRecording, because it is true from the tap on and stays true while
  // a recording exists. Another text would no longer match what was read. Deleting the recording
  // enables the button again.
  const isFixed = store.take.hasBegun;
  // Handles the rejection here, because neither the link nor the button waits for the promise.
  const getText = () => store.getText().catch(reportFailure);
  // The retry link needs both a failed request and an empty text, so a text that is still there
  // stays visible after a failure.
  return (
    <View style={styles.frame}>
      <Image source={IMG_DUBBING_CLONE_CONTENT_BG} resizeMode="stretch" style={styles.ground} />
      <View style={styles.card}>
        <View style={styles.advice}>
          <Icon icon="user_5" size={scaled(23)} />
          <Text
            text="请确保环境安静 用普通话有感情的完整朗读"
            weight="500"
            style={styles.adviceText}
          />
        </View>
        {!store.text && store.hasTextFailed ? (
          <RetryLink text="文案加载失败，点击重试" style={$styles.flex1} onPress={getText} />
        ) : (
          <Text text={store.text} testID="reading-text" style={styles.text} />
        )}
        <Button
          type="secondary"
          text="更换文案"
          disabled={isFixed}
          textProps={{ size: '15', weight: '500' }}
          iconProps={{ icon: 'refresh_blue', size: 18 }}
          style={[styles.change, isFixed && styles.faded]}
          onPress={getText}
        />
      </View>
    </View>
  );
});

/**
 * The frame has a minimum height instead of a fixed one, so a long text makes it grow. The ground
 * is positioned absolutely and fills whatever height results.
 */
const styles = StyleSheet.create({
  frame: {
    minHeight: scaled(379),
    padding: scaled(10),
    paddingTop: scaled(72),
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  card: {
    flex: 1,
    gap: scaled(10),
    padding: scaled(14),
    borderRadius: scaled(16),
    backgroundColor: colors.white,
  },
  advice: {
    height: scaled(31),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaled(4),
  },
  adviceText: { fontSize: scaled(13), color: colors.tint },
  text: { flexGrow: 1, fontSize: scaled(16), lineHeight: scaled(32) },
  change: { height: scaled(43), borderRadius: scaled(12) },
  faded: { opacity: 0.5 },
});
