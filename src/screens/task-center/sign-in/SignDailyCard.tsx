/*
 * Draws the month's sign-in calendar and the button that signs in for today. The card keeps no
 * state: it reads signInfo and the loading flag from the shared SignController, and being an
 * observer it renders again when they change. The day count becomes a row of numbered cells, and a
 * cell shows the signed picture when its number is in signed_list. Pressing the button only calls
 * the controller, so a new mark appears once signInfo itself has changed.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { shrinkToFit, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_SIGN_CARD_BG,
  IMG_SIGN_COIN_ICON,
  IMG_SIGN_DECORATOR,
  IMG_SIGN_SIGNED_ICON,
  IMG_SIGN_TITLE,
} from '@/theme/pictures';
import { look, scaled, taskColors } from '../components/look';
import { RewardActionButton } from '../components/RewardActionButton';
import { SignController } from './SignController';

/**
 * The number and the picture take the same cell size, so signing a day does not move its
 * neighbours. The picture replaces the number, which is why its label spells out the day for
 * screen readers.
 */
const SignDailyCardItem = ({ day, signed }: { day: number; signed: boolean }) => (
  <View style={[styles.cell, styles.day]}>
    {signed ? (
      <Image
        source={IMG_SIGN_SIGNED_ICON}
        accessibilityLabel={`${day}日已签到`}
        style={styles.signed}
      />
    ) : (
      <Text {...shrinkToFit} text={day} size="13" weight="600" style={styles.dayText} />
    )}
  </View>
);

export const SignDailyCard = observer(() => {
  const { signInfo, isSignAdLoading, didSignClicked } = SignController.shared();
  // The fallbacks let the card render with 30 unsigned days before signInfo exists. Destructuring
  // defaults apply to undefined only, not to null.
  const { month_day_count = 30, signed_list = [], is_today_signed = false } = signInfo ?? {};
  const { month_max_award_count = 0, daily_sign_award = 0 } = signInfo ?? {};
  // Turns indexes into day numbers: a count of 30 gives 1 to 30. The numbers must start at 1
  // because they are compared with signed_list as they are.
  const days = Array.from({ length: month_day_count }, (_, index) => index + 1);
  const coin = <Image source={IMG_SIGN_COIN_ICON} style={styles.buttonCoin} />;
  return (
    <View style={styles.card}>
      <Image source={IMG_SIGN_DECORATOR} style={styles.decoration} />
      <Image source={IMG_SIGN_CARD_BG} style={styles.ground} />
      <View style={look.spread}>
        <Image source={IMG_SIGN_TITLE} style={styles.title} />
        <View style={[look.row, styles.pill]}>
          <Text {...shrinkToFit} text="本月奖励" size="12" style={[look.text, styles.word]} />
          <Image source={IMG_SIGN_COIN_ICON} style={styles.pillCoin} />
          <Text text={month_max_award_count} weight="700" style={look.red} />
          <Text {...shrinkToFit} text="积分" size="12" style={[look.text, styles.word]} />
        </View>
      </View>
      <View style={styles.days}>
        <View style={styles.cell} />
        {days.map((day) => (
          <SignDailyCardItem key={day} day={day} signed={signed_list.includes(day)} />
        ))}
      </View>
      <RewardActionButton
        text={is_today_signed ? '明天再来' : `签到 +${daily_sign_award}积分`}
        textProps={{ size: '20', style: look.heavy }}
        LeftActionComponent={is_today_signed ? undefined : coin}
        gap={8}
        disabled={is_today_signed || isSignAdLoading}
        style={styles.button}
        onPress={didSignClicked}
      />
    </View>
  );
});

/**
 * The card has a fixed height, so the cells have to fit in it. On a card as wide as its 394
 * background, 394 - 2 × 28 - 9 = 329 holds 11 cells of 23 + 6.6, and the blank first cell plus 31
 * days fill three rows.
 */
const styles = StyleSheet.create({
  card: { height: scaled(311), paddingTop: scaled(57), paddingHorizontal: scaled(28) },
  ground: { position: 'absolute', top: 0, left: 0, width: scaled(394), height: scaled(323) },
  decoration: { position: 'absolute', left: 0, bottom: -40, width: 440, height: 108, opacity: 0.2 },
  title: { width: scaled(152), height: scaled(32) },
  pill: {
    flexShrink: 1,
    gap: spacing.$2,
    paddingHorizontal: spacing.$10,
    paddingVertical: spacing.$2,
    borderRadius: radius.$16,
    backgroundColor: taskColors.paleOrange,
  },
  word: { flexShrink: 1 },
  pillCoin: { width: 26, height: 26 },
  days: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: scaled(9) },
  cell: { width: scaled(23), height: scaled(23), marginTop: scaled(13), marginRight: scaled(6.6) },
  day: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$12,
    backgroundColor: colors.tintFill,
  },
  dayText: { color: colors.textSecondary },
  signed: { width: scaled(23), height: scaled(23) },
  button: { marginTop: scaled(16), marginHorizontal: 9 },
  buttonCoin: { width: 32, height: 32 },
});
