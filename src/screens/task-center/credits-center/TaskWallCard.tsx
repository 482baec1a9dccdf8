/*
 * Shows the daily tasks with a progress bar and, while the gift is open, a hint and a gift button.
 * List, counts and gift status come from the controller's config. A tap on the gift goes back to
 * the controller, which claims it or tells how many tasks are left, and a config changed by the
 * claim redraws the card.
 */
import { observer } from 'mobx-react-lite';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Icon, ImageButton, Text } from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, spacing } from '@/theme';
import {
  IMG_TASK_GIFT_BUTTON_COMPLETED,
  IMG_TASK_GIFT_BUTTON_ENABLE,
  IMG_TASK_GIFT_BUTTON_PENDING,
} from '@/theme/pictures';
import { look } from '../components/look';
import { StripedBar } from '../components/StripedBar';
import { remainingOf } from '../model/RepeatableTask';
import { type ClearGiftInfo, GiftStatus } from '../model/types';
import { CreditsCenterController } from './CreditsCenterController';
import { PictureOfHeight, TaskItem } from './TaskItem';

/**
 * Pending has no entry: a status not listed here falls back to the pending picture where the table
 * is read.
 */
const GIFT_PICTURES: Record<number, ImageSourcePropType> = {
  [GiftStatus.Claimable]: IMG_TASK_GIFT_BUTTON_ENABLE,
  [GiftStatus.Claimed]: IMG_TASK_GIFT_BUTTON_COMPLETED,
};

const GOAL_TEXTS: Record<number, string> = {
  [GiftStatus.Claimable]: '今日礼包已达标，请点击领取',
  [GiftStatus.Claimed]: '今日礼包已领取，明天可再领，0点更新',
};

function GiftTip({ gift }: { gift: ClearGiftInfo }) {
  // Decides the text: above 0 it shows the number left and the total, such as 2 and 5 with the
  // slanted stroke between them, and at 0 the text for the gift's status.
  const remaining = remainingOf(gift);
  return (
    <View style={[look.row, styles.tip, styles.besideGift]}>
      <Icon icon="credits_2" size={20} />
      {remaining > 0 && (
        <>
          <Text text="再完成" size="13" style={look.text} />
          <Text text={remaining} weight="700" style={look.red} />
          <View style={styles.stroke} />
          <Text text={gift.total_count} size="13" weight="700" style={look.hint} />
          <Text
            text="个任务，立得积分大礼包"
            size="13"
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[look.text, styles.promise]}
          />
        </>
      )}
      {remaining === 0 && <Text text={GOAL_TEXTS[gift.status ?? 0]} size="13" style={look.text} />}
    </View>
  );
}

export const TaskWallCard = observer(() => {
  const { entranceConfig, didTaskwallGiftClicked } = CreditsCenterController.shared();
  const { title_image, list } = entranceConfig?.daily_task_info ?? {};
  // Without tasks the whole card is left out, gift included.
  if (!list?.length) return null;
  const gift = entranceConfig?.clear_gift_info ?? {};
  // An empty gift leaves is_open unset, which hides hint and button but keeps the bar. A total of
  // 0 is caught below, because 0 / 0 would make the bar's width NaN%; 3 of 4 tasks fill 75%.
  const { total_count = 0, user_count = 0, is_open, status = GiftStatus.Pending } = gift;
  return (
    <View style={[look.card, styles.card]}>
      {title_image ? (
        <PictureOfHeight uri={title_image} height={30} defaultRatio={2.8} />
      ) : (
        <Text text="每日任务" size="20" weight="700" style={look.text} />
      )}
      {is_open && <GiftTip gift={gift} />}
      <View style={[styles.progress, is_open && styles.besideGift]}>
        <StripedBar value={total_count ? user_count / total_count : 0} height={12} />
        {is_open && (
          <ImageButton
            source={GIFT_PICTURES[status] ?? IMG_TASK_GIFT_BUTTON_PENDING}
            accessibilityLabel="积分大礼包"
            width={51}
            height={50}
            style={styles.gift}
            onPress={didTaskwallGiftClicked}
          />
        )}
      </View>
      {list.map((item, index) => (
        <TaskItem
          // biome-ignore lint/suspicious/noArrayIndexKey: tasks have no id, and keep their order
          key={index}
          item={item}
          hideBorder={index === list.length - 1}
          onPress={() => DeepLinkControllerStatic.doActions(item.dp_actions)}
        />
      ))}
    </View>
  );
});

/**
 * The gift is 51 wide and absolute, so it takes no room of its own; the padding of 55 keeps tip
 * and bar 4 points clear of it. The card needs no bottom padding, as each task row brings its own.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: spacing.$12, paddingBottom: 0 },
  tip: { gap: 3, marginTop: spacing.$8 },
  promise: { flexShrink: 1 },
  stroke: {
    width: 1,
    height: 11,
    backgroundColor: colors.textHint,
    transform: [{ rotate: '20deg' }],
  },
  progress: { marginVertical: spacing.$8 },
  besideGift: { paddingRight: 55 },
  gift: { position: 'absolute', right: 0, bottom: -4 },
});
