/*
 * Draws the credit balance from the user store inside a gradient card and lays two pictures over
 * its upper edge. The pictures are placed absolutely and come after the card in the tree, so they
 * are painted on top of it. A missing user or missing credits shows as 0.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { getPageContentScale, Icon, Text } from '@/components';
import { Gradient } from '@/platform/views';
import { UserStore } from '@/services/user';
import { colors, radius, spacing, windowWidth } from '@/theme';
import {
  IMG_TASK_CENTER_CREDITS_TIP,
  IMG_TASK_CENTER_MASCOT,
  IMG_TASK_CENTER_TIP,
} from '@/theme/pictures';
import { look, taskColors } from '../components/look';

/**
 * The styles below call this while the module loads, so the sizes are worked out once and do not
 * follow a later change of the window. With a scale of 1.5, 22 points become 33.
 */
const scaled = (points: number) => points * getPageContentScale(windowWidth).s;

export const WalletCard = observer(() => (
  <View style={styles.frame}>
    <Gradient angle={90} colors={['#FFC53D', taskColors.orange]} style={styles.card}>
      <Gradient colors={[taskColors.paleOrange, colors.white]} style={styles.panel}>
        <View style={[look.row, styles.label]}>
          <Icon icon="credits_2" size={18} />
          <Text text="总积分" size="14" weight="500" style={look.text} />
          <Image source={IMG_TASK_CENTER_CREDITS_TIP} style={styles.creditsTip} />
        </View>
        <Text
          testID="credits-balance"
          text={UserStore.shared().userInfo?.credits ?? 0}
          weight="700"
          style={styles.credits}
        />
      </Gradient>
    </Gradient>
    <Image source={IMG_TASK_CENTER_MASCOT} style={styles.mascot} />
    <Image source={IMG_TASK_CENTER_TIP} style={styles.tip} />
  </View>
));

/**
 * The offsets depend on one another. At a scale of 1, the panel starts at about 22 + 26 = 48, the
 * mascot spans 2 to 52 and so overlaps the panel slightly, and the tip spans 14 to 42, just above
 * it. The tip starts at 86, right of the mascot's edge at 8 + 75 = 83.
 */
const styles = StyleSheet.create({
  frame: { paddingTop: scaled(22) },
  card: { padding: 2, paddingTop: scaled(26), borderRadius: radius.$18 },
  panel: { padding: spacing.$16, paddingBottom: spacing.$10, borderRadius: radius.$16 },
  label: { gap: spacing.$6 },
  creditsTip: { width: 60, height: 14 },
  credits: { fontSize: scaled(36), lineHeight: scaled(50), color: colors.text },
  mascot: { position: 'absolute', top: 2, left: scaled(8), width: scaled(75), height: scaled(50) },
  tip: {
    position: 'absolute',
    top: scaled(14),
    left: scaled(86),
    width: scaled(160),
    height: scaled(28),
  },
});
