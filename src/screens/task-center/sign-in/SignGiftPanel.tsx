/*
 * Shows one gift: its title picture, its amount, a claim button and the conditions to meet.
 * Everything is derived from the props, and user_status decides both the button's text and what a
 * press does. A press either explains what is still to be done or passes the gift's index to
 * SignController. The panel changes nothing itself, so a new status reaches it through a new gift
 * prop.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { radius } from '@/theme';
import {
  IMG_SIGN_DAYS_5,
  IMG_SIGN_DAYS_10,
  IMG_SIGN_DAYS_15,
  IMG_SIGN_DAYS_20,
  IMG_SIGN_DAYS_25,
  IMG_SIGN_DAYS_MAX,
  IMG_SIGN_GIFT_BG,
  IMG_SIGN_MONEY_BG,
} from '@/theme/pictures';
import { ConditionRows } from '../components/ConditionRows';
import { look, scaled, taskColors } from '../components/look';
import { RewardActionButton } from '../components/RewardActionButton';
import { GiftStatus, type SignGift } from '../model/types';
import { SignController } from './SignController';

/** Indexed like the gifts. */
const TITLES = [
  IMG_SIGN_DAYS_5,
  IMG_SIGN_DAYS_10,
  IMG_SIGN_DAYS_15,
  IMG_SIGN_DAYS_20,
  IMG_SIGN_DAYS_25,
  IMG_SIGN_DAYS_MAX,
];

/**
 * Needs an entry for each status that can arrive; another number would leave the button without
 * text.
 */
const BUTTON_TEXTS: Record<number, string> = {
  [GiftStatus.Pending]: '完成条件 即可领取',
  [GiftStatus.Claimable]: '立即领取',
  [GiftStatus.Claimed]: '已领取',
};

/**
 * Amounts above 9999 get a smaller font to fit the fixed square: 9999 is drawn at 22 and 10000 at
 * 15. The long style must come last, since later styles override earlier ones.
 */
const AmountOfMoney = ({ amount }: { amount: number }) => (
  <View style={styles.money}>
    <Image source={IMG_SIGN_MONEY_BG} style={styles.moneyGround} />
    <View style={styles.amountRow}>
      <Text
        text={amount}
        style={[look.heavy, styles.onGold, styles.amount, amount > 9999 && styles.long]}
      />
      <Text text="积分" size="12" style={styles.onGold} />
    </View>
  </View>
);

/**
 * The two numbers have different uses: position is the place in the list and picks the title,
 * while giftIndex identifies the gift when claiming. A gift without a status counts as pending.
 */
export function SignGiftPanel(props: { gift: SignGift; giftIndex: number; position: number }) {
  const { award = 0, user_status = GiftStatus.Pending, conditions } = props.gift;
  // Undefined from position 6 on, as there are six titles; the panel then leaves the title out.
  const title = TITLES[props.position];

  // A pending gift keeps an enabled button so that a press can explain the conditions; no claim is
  // sent. A claimed gift is not checked here but stopped by the button's disabled prop.
  function claim() {
    if (user_status === GiftStatus.Pending) showToast('完成以下任务，即可领取', { type: 'info' });
    else quietly(SignController.shared().didGiftAwardGetClicked(props.giftIndex));
  }

  return (
    <View style={styles.panel}>
      <Image source={IMG_SIGN_GIFT_BG} resizeMode="stretch" style={styles.ground} />
      <View style={styles.content}>
        {title && <Image source={title} style={styles.title} />}
        <AmountOfMoney amount={award} />
        <RewardActionButton
          text={BUTTON_TEXTS[user_status]}
          radius={radius.$12}
          disabled={user_status === GiftStatus.Claimed}
          style={styles.button}
          onPress={claim}
        />
        <Text text="完成以下任务即可领取" size="12" style={[look.hint, styles.note]} />
        <ConditionRows conditions={conditions} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  content: { alignItems: 'center', padding: scaled(14), paddingTop: scaled(20) },
  title: { width: scaled(160), height: scaled(30) },
  money: {
    width: scaled(90),
    height: scaled(90),
    marginTop: scaled(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  moneyGround: { position: 'absolute', width: '100%', height: '100%' },
  amountRow: { flexDirection: 'row', alignItems: 'baseline' },
  amount: { fontSize: 22, lineHeight: 28, letterSpacing: -0.5 },
  long: { fontSize: 15 },
  onGold: { color: taskColors.darkRed },
  button: { alignSelf: 'stretch', marginTop: scaled(12) },
  note: { marginTop: scaled(16) },
});
