/*
 * Provides the two cards of the activity page, one for the reward and one for the conditions to
 * meet. Both are plain functions of the activity information passed to them and hold no state, so
 * they change only when their parent renders them with new information.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { IMG_TIME_LIMITED_MONEY_BG } from '@/theme/pictures';
import { ConditionRows } from '../components/ConditionRows';
import { look, scaled, taskColors } from '../components/look';
import type { ActivityInfo } from '../model/types';

/**
 * The picture comes before the text so that the amount is drawn on top of it. A missing award
 * reads "0积分".
 */
export const TimeLimitedRewardCard = ({ info }: { info: ActivityInfo }) => (
  <View style={look.card}>
    <Text text="任务奖励" weight="600" style={look.text} />
    <View style={styles.voucher}>
      <Image source={IMG_TIME_LIMITED_MONEY_BG} style={styles.voucherGround} />
      <Text text={`${info.task_award ?? 0}积分`} size="29" style={[look.heavy, styles.award]} />
    </View>
  </View>
);

/**
 * The button to the credits records appears only for activities that need a review.
 */
export const TimeLimitedConditionsCard = ({ info }: { info: ActivityInfo }) => (
  <View style={[look.card, styles.conditions]}>
    <View style={[look.row, styles.head]}>
      <Icon icon="check_green" size={20} />
      <Text text="完成要求即可领奖" weight="600" style={styles.title} />
      {info.is_need_review && (
        <Button
          type="secondary"
          text="审核中任务"
          textProps={{ size: '12', weight: '500' }}
          radius={radius.$14}
          style={styles.review}
          onPress={() => navigate('CreditsRecord')}
        />
      )}
    </View>
    <ConditionRows conditions={info.conditions_list} />
  </View>
);

/**
 * voucherGround is positioned absolutely, which takes it out of the flow and leaves the amount
 * alone to be centred. The title's flex of 1 takes up the free width and so pushes the review
 * button to the right edge.
 */
const styles = StyleSheet.create({
  voucher: {
    width: scaled(200),
    height: scaled(84),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: spacing.$8,
  },
  voucherGround: { position: 'absolute', width: '100%', height: '100%' },
  award: { color: taskColors.darkRed },
  conditions: { paddingBottom: spacing.$4 },
  head: { gap: spacing.$6 },
  title: { flex: 1, color: colors.text },
  review: { height: 26, paddingHorizontal: spacing.$10 },
});
