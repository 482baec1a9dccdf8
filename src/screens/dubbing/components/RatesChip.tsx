/*
 * Turns the rates into pairs of name and value and draws them in a tinted chip, with dividers
 * between them. The order of the keys in the object is the order on the screen.
 */
import { StyleSheet, View } from 'react-native';
import { Divider, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { formatSpeed } from '../model/settings';

interface Props {
  speed: number;
  volume: number;
  pitch?: number;
}

/** Speed, volume and pitch of a voice, in one line if there is room for it. */
export function RatesChip({ speed, volume, pitch }: Props) {
  // Only `undefined` is dropped, so a volume or pitch of 0 is still shown. Filtering comes before
  // drawing because the divider depends on the final length: two rates get one divider, three get
  // two.
  const rates = Object.entries({ 语速: formatSpeed(speed), 音量: volume, 语调: pitch }).filter(
    ([, value]) => value !== undefined,
  );
  return (
    <View style={styles.chip}>
      {rates.map(([name, value], index) => (
        <View key={name} style={styles.rate}>
          <Text text={name} size="11" style={styles.text} />
          <Text text={value} size="11" weight="600" style={styles.text} />
          {index < rates.length - 1 && (
            <Divider vertical margin={2} height={8} color={colors.palette.primary20} />
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * A minimum height instead of a fixed one lets the chip grow when its rates wrap.
 */
const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    minHeight: 20,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$6,
    backgroundColor: colors.tint10,
  },
  rate: { flexDirection: 'row', alignItems: 'center', gap: spacing.$2 },
  text: { color: colors.tint },
});
