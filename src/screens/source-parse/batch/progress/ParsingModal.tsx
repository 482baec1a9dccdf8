/*
 * Shows a blocking dialog with an animation, the list of links and a progress bar. Visibility,
 * links and results come from the shared controller, and the dialog itself holds no state.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Modal, ProgressBar, Text } from '@/components';
import { Lottie } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';
import { BatchContentController } from '../store/BatchContentController';
import { ParsingList } from './ParsingList';

/**
 * A separate observer, so a new success count renders the bar and its text without the rest of the
 * dialog.
 */
const Progress = observer(() => {
  const { links, results } = BatchContentController.shared();
  const total = links.length;
  return (
    <View style={styles.progress}>
      <ProgressBar
        progress={total ? results.successCount / total : 0}
        height={48}
        style={styles.track}
      />
      <Text
        text={`当前已提取：${results.successCount}/${total}`}
        weight="600"
        style={styles.count}
      />
    </View>
  );
});

/** Covers the page while a batch runs; only the end of the batch closes it. */
export const ParsingModal = observer(() => (
  <Modal isVisible={BatchContentController.shared().isParsingModalVisible}>
    <View style={styles.card}>
      <Lottie source={JSON_PARSING_LOADING} style={styles.animation} />
      <Text text="正在批量提取中" size="18" weight="600" />
      <Text text="请不要退出此界面或关闭APP" size="13" style={styles.dim} />
      <ParsingList />
      <Progress />
    </View>
  </Modal>
));

/**
 * `count` is taken out of the layout and centred by `progress`, which puts it over the bar. The
 * suffix `80` in `track` is a hex alpha of about half, so the tint has to be a six-digit hex
 * colour.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: spacing.$10,
    padding: spacing.$20,
    borderRadius: radius.$20,
    backgroundColor: colors.white,
  },
  animation: { width: 277, maxWidth: '100%', aspectRatio: 277 / 114 },
  dim: { color: colors.textDim },
  progress: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  // Dark enough for the white text on top.
  track: { alignSelf: 'stretch', borderRadius: radius.$12, backgroundColor: `${colors.tint}80` },
  count: { position: 'absolute', color: colors.white },
});
