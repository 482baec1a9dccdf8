/*
 * Lists the gifts for accumulated sign-in days on the left and shows the chosen one in
 * SignGiftPanel on the right. The gifts and the signed days come from the shared SignController,
 * while the choice is local state and is lost on unmount. Pressing an item changes only the chosen
 * index; claiming is left to the panel. Without gifts the card renders nothing.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { getImageRatioFromUri, Text, Triangle } from '@/components';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_SIGN_ACCUMULATED_TITLE,
  IMG_SIGN_RECEIVABLE_TAG,
  IMG_SIGN_RECEIVED_TAG,
} from '@/theme/pictures';
import { look, scaled, taskColors } from '../components/look';
import { GiftStatus, type SignGift } from '../model/types';
import { SignController } from './SignController';
import { SignGiftPanel } from './SignGiftPanel';

/**
 * Fixes the width of the left column; the height of a picture is derived from it.
 */
const ITEM_WIDTH = scaled(76);

/**
 * The picture's height follows from the ratio found for its address: a ratio of 2 makes it half as
 * high as wide, and an unknown ratio makes it square. The marks are drawn after the picture so
 * that they lie on top of it. A claimed or claimable gift can carry its tag and the selection
 * frame together.
 */
function SignGiftCardLeftItem(props: { item: SignGift; active: boolean; onPress(): void }) {
  const { award_image, award = 0, user_status } = props.item;
  const size = { width: ITEM_WIDTH, height: ITEM_WIDTH / (getImageRatioFromUri(award_image) ?? 1) };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${award}积分礼包`}
      aria-selected={props.active}
      style={styles.item}
      onPress={props.onPress}
    >
      <Image source={{ uri: award_image }} style={[size, styles.picture]} />
      {user_status === GiftStatus.Claimed && (
        <View style={styles.overlay}>
          <Image source={IMG_SIGN_RECEIVED_TAG} style={styles.received} />
        </View>
      )}
      {props.active && (
        <>
          <View style={styles.frame} />
          <Triangle
            direction="right"
            width={6}
            height={12}
            color={taskColors.orange}
            style={styles.pointer}
          />
        </>
      )}
      {user_status === GiftStatus.Claimable && (
        <Image source={IMG_SIGN_RECEIVABLE_TAG} style={styles.receivable} />
      )}
    </Pressable>
  );
}

export const SignGiftCard = observer(() => {
  const { signInfo, gifts } = SignController.shared();
  // Holds an index and not a gift object, so after a reload the card shows the fresh data of the
  // same place in the list.
  const [chosen, setChosen] = useState(0);
  // Guards against a list that has become shorter: with chosen at 4 and three gifts left, the
  // first gift is shown. The state itself stays 4, so the old choice returns if the list grows
  // again.
  const position = chosen < gifts.length ? chosen : 0;
  const gift = gifts[position];
  // An empty list makes gifts[0] undefined. The return has to stay below the hooks, which must run
  // in the same order on each render.
  if (!gift) return null;
  return (
    <View style={[look.card, styles.card]}>
      <View style={look.spread}>
        <Image source={IMG_SIGN_ACCUMULATED_TITLE} style={styles.title} />
        <View style={[look.row, styles.pill]}>
          <Text text="已签到" size="12" style={look.text} />
          <Text text={signInfo?.signed_list?.length ?? 0} weight="700" style={look.red} />
          <Text text="天" size="12" style={look.text} />
        </View>
      </View>
      <View style={styles.columns}>
        <View style={styles.items}>
          {gifts.map((item, index) => (
            <SignGiftCardLeftItem
              key={item.giftIndex}
              item={item}
              active={index === position}
              onPress={() => setChosen(index)}
            />
          ))}
        </View>
        <SignGiftPanel gift={gift} giftIndex={gift.giftIndex} position={position} />
      </View>
    </View>
  );
});

/**
 * The overlay appends 99 to the white colour as its alpha, about 60 %, which needs colors.white to
 * be a six-digit hex value. The pointer is 6 wide and shifted by 6, so it sits wholly outside the
 * item, in the gap between the columns.
 */
const styles = StyleSheet.create({
  card: { marginTop: scaled(20), marginHorizontal: spacing.page, padding: spacing.$12 },
  title: { width: scaled(134), height: scaled(32) },
  pill: {
    gap: spacing.$4,
    paddingHorizontal: spacing.$10,
    paddingVertical: spacing.$4,
    borderRadius: radius.$16,
    backgroundColor: taskColors.paleOrange,
  },
  columns: { flexDirection: 'row', gap: scaled(9), marginTop: spacing.$14 },
  items: { gap: scaled(14) },
  item: { justifyContent: 'center' },
  picture: { borderRadius: radius.$12 },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    borderRadius: radius.$12,
    backgroundColor: `${colors.white}99`,
    overflow: 'hidden',
  },
  received: { width: 47, height: 54 },
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 3,
    borderColor: taskColors.orange,
    borderRadius: radius.$12,
  },
  pointer: { position: 'absolute', right: -6 },
  receivable: { position: 'absolute', top: -5, right: -5, width: 48, height: 17 },
});
