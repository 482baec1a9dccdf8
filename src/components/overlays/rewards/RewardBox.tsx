/*
 * Draws one reward as a column: the number with its unit, a divider, a label and, on the
 * multiplied variant, the ticket cost. The variants differ through two constant style tables, of
 * which the component picks one by `isHigh`. `rewardScale` is computed once, when the layout
 * module loads, so a later change of the window size does not reach these lengths.
 */
import { Image, type ImageSourcePropType, StyleSheet, View, type ViewStyle } from 'react-native';
import { IMG_REWARD_MODAL_DIVIDER_GRAY, IMG_REWARD_MODAL_DIVIDER_RED } from '@/theme/pictures';
import { Text } from '../../Text';
import { rewardScale } from './layout';

interface RewardBoxProps {
  isHigh?: boolean;
  award: number;
  /** Image that marks the received or the missed reward. */
  tag?: ImageSourcePropType | false;
}

const normal = {
  box: {
    width: 99 * rewardScale,
    height: 78 * rewardScale,
    marginTop: 3 * rewardScale,
    backgroundColor: '#EEF5F8',
  },
  award: { fontSize: 20 * rewardScale, lineHeight: 30 },
  unit: { fontSize: 13 * rewardScale, lineHeight: 19, fontWeight: '600' },
  color: '#76868D',
  divider: IMG_REWARD_MODAL_DIVIDER_GRAY,
  dividerGap: 2 * rewardScale,
  label: '普通红包',
  labelGap: 0,
} as const;

/**
 * Needs the same keys as `normal`, because the component reads them from whichever table it
 * picked.
 */
const high = {
  box: { width: 133 * rewardScale, height: 99 * rewardScale, backgroundColor: '#FFE3C0' },
  award: { fontSize: 26 * rewardScale, lineHeight: 35 * rewardScale },
  unit: { fontSize: 14 * rewardScale },
  color: '#FF5640',
  divider: IMG_REWARD_MODAL_DIVIDER_RED,
  dividerGap: 3 * rewardScale,
  label: '高倍红包',
  labelGap: rewardScale,
} as const;

/** The normal or the multiplied reward in a ticket dialog. */
export function RewardBox({ isHigh = false, award, tag }: RewardBoxProps) {
  const look = isHigh ? high : normal;
  const color = { color: look.color };
  return (
    <View style={[styles.box, look.box as ViewStyle]}>
      <View style={styles.award}>
        <Text text={award} style={[look.award, color, styles.number]} />
        <Text text="积分" style={[look.unit, color]} />
      </View>
      <Image source={look.divider} style={[styles.divider, { marginTop: look.dividerGap }]} />
      <Text
        text={look.label}
        size="14"
        weight="700"
        style={[color, { marginTop: look.labelGap }]}
      />
      {isHigh && <Text text="消耗券:1" size="11" style={styles.cost} />}
      {!!tag && <Image source={tag} style={styles.tag} />}
    </View>
  );
}

/**
 * The tag is placed relative to the box and sticks out of its upper right corner: at scale 1 it
 * starts 16 above the top edge and ends 18 beyond the right one. Clipping the box with `overflow:
 * 'hidden'` would cut it off.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 21 * rewardScale },
  award: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  number: { fontWeight: '800' },
  divider: { width: 76 * rewardScale, height: 4 * rewardScale },
  cost: { color: 'rgba(255, 86, 64, 0.6)' },
  tag: {
    position: 'absolute',
    top: -16 * rewardScale,
    right: -18 * rewardScale,
    width: 64 * rewardScale,
    height: 31 * rewardScale,
  },
});
