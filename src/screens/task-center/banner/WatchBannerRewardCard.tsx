/*
 * Draws the card above the banners, which changes with the shared controller: a running countdown
 * replaces the invitation to tap, and the remaining count below it comes from the task's info. It
 * only reads state; taps and the timer are handled elsewhere.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { radius, spacing } from '@/theme';
import {
  IMG_SIGN_COIN_ICON,
  IMG_WATCH_BANNER_GIFT,
  IMG_WATCH_BANNER_REWARD_BG,
} from '@/theme/pictures';
import { look, scaled, taskColors } from '../components/look';
import { RemainingCount } from '../components/RemainingCount';
import { WatchBannerController } from './WatchBannerController';

export const WatchBannerRewardCard = observer(() => {
  // Read inside the observer, so each change of seconds redraws the card. At 0 the countdown gives
  // way to the prompt again, whether the timer ran out or unload reset it.
  const { seconds, task } = WatchBannerController.shared();
  return (
    <View style={[look.row, styles.card]}>
      <Image source={IMG_WATCH_BANNER_REWARD_BG} style={styles.ground} />
      <Image source={IMG_WATCH_BANNER_GIFT} style={styles.gift} />
      <View style={styles.rows}>
        <View style={look.spread}>
          {seconds > 0 ? (
            <View style={[look.row, styles.countdown]}>
              <Text text="领奖倒计时" size="14" weight="600" style={look.text} />
              <Text text={formatDuration(seconds)} weight="700" style={look.red} />
            </View>
          ) : (
            <Text
              {...shrinkToFit}
              numberOfLines={2}
              text="点击广告领取奖励"
              size="15"
              weight="700"
              style={[look.red, styles.title]}
            />
          )}
          <View style={[look.row, styles.pill]}>
            <Image source={IMG_SIGN_COIN_ICON} style={styles.coin} />
            <Text text="1~100" size="13" weight="700" style={look.white} />
            <Text text="积分" size="11" style={look.white} />
          </View>
        </View>
        <RemainingCount counts={task.info} />
      </View>
    </View>
  );
});

/**
 * The ground is absolute and comes first in the card, so it fills the card behind the later
 * children without taking room in the row. The title may shrink, which leaves the pill its width
 * when the prompt is long.
 */
const styles = StyleSheet.create({
  card: { width: scaled(362), minHeight: scaled(96), paddingVertical: spacing.$8 },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  gift: { width: scaled(60), height: scaled(60), marginHorizontal: scaled(22) },
  rows: { flex: 1, gap: spacing.$8, paddingRight: scaled(12) },
  countdown: { gap: spacing.$6 },
  title: { flexShrink: 1 },
  pill: {
    gap: spacing.$2,
    height: 24,
    paddingLeft: 3,
    paddingRight: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: taskColors.red,
  },
  coin: { width: 18, height: 18 },
});
