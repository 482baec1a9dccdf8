import { Image, type ImageSourcePropType, StyleSheet, View, type ViewStyle } from 'react-native';
import { IMG_REWARD_MODAL_DIVIDER_GRAY, IMG_REWARD_MODAL_DIVIDER_RED } from '@/theme/pictures';
import { Text } from '../../Text';
import { k } from './layout';

interface RewardBoxProps {
  isHigh?: boolean;
  award: number;
  /** Marks the reward that was won, or the one that was missed. */
  tag?: ImageSourcePropType | false;
}

const normal = {
  box: { width: 99 * k, height: 78 * k, marginTop: 3 * k, backgroundColor: '#EEF5F8' },
  award: { fontSize: 20 * k, lineHeight: 30 },
  unit: { fontSize: 13 * k, lineHeight: 19, fontWeight: '600' },
  color: '#76868D',
  divider: IMG_REWARD_MODAL_DIVIDER_GRAY,
  dividerGap: 2 * k,
  label: '普通红包',
  labelGap: 0,
} as const;

const high = {
  box: { width: 133 * k, height: 99 * k, backgroundColor: '#FFE3C0' },
  award: { fontSize: 26 * k, lineHeight: 35 * k },
  unit: { fontSize: 14 * k },
  color: '#FF5640',
  divider: IMG_REWARD_MODAL_DIVIDER_RED,
  dividerGap: 3 * k,
  label: '高倍红包',
  labelGap: k,
} as const;

/** One of the two rewards that a ticket sets side by side. */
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

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 21 * k },
  award: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  number: { fontWeight: '800' },
  divider: { width: 76 * k, height: 4 * k },
  cost: { color: 'rgba(255, 86, 64, 0.6)' },
  tag: { position: 'absolute', top: -16 * k, right: -18 * k, width: 64 * k, height: 31 * k },
});
