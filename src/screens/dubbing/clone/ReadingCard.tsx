import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { reportFailure } from '@/services/request';
import { colors, scale } from '@/theme';
import { IMG_DUBBING_CLONE_CONTENT_BG } from '@/theme/pictures';
import { CloneContentController } from './CloneContentController';

export const ReadingCard = observer(() => {
  const store = CloneContentController.shared();
  const isFixed = store.take.hasBegun;
  return (
    <View style={styles.frame}>
      <Image source={IMG_DUBBING_CLONE_CONTENT_BG} resizeMode="stretch" style={styles.ground} />
      <View style={styles.card}>
        <View style={styles.advice}>
          <Icon icon="user_5" size={23 * scale} />
          <Text
            text="请确保环境安静 用普通话有感情的完整朗读"
            weight="500"
            style={styles.adviceText}
          />
        </View>
        <Text text={store.text} testID="reading-text" style={styles.text} />
        <Button
          type="secondary"
          text="更换文案"
          disabled={isFixed}
          textProps={{ size: '15', weight: '500' }}
          iconProps={{ icon: 'refresh_blue', size: 18 }}
          style={[styles.change, isFixed && styles.faded]}
          onPress={() => store.getText().catch(reportFailure)}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  frame: {
    minHeight: 379 * scale,
    padding: 10 * scale,
    paddingTop: 72 * scale,
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  card: {
    flex: 1,
    gap: 10 * scale,
    padding: 14 * scale,
    borderRadius: 16 * scale,
    backgroundColor: colors.white,
  },
  advice: {
    height: 31 * scale,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4 * scale,
  },
  adviceText: { fontSize: 13 * scale, color: colors.tint },
  text: { flexGrow: 1, fontSize: 16 * scale, lineHeight: 32 * scale },
  change: { height: 43 * scale, borderRadius: 12 * scale },
  faded: { opacity: 0.5 },
});
