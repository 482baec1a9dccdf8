import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { formatSpeed } from '../model/settings';

interface Props {
  speed: number;
  volume: number;
  pitch?: number;
}

/** Speed, volume and pitch of a voice in one line. */
export function RatesChip({ speed, volume, pitch }: Props) {
  const rates = Object.entries({ 语速: formatSpeed(speed), 音量: volume, 语调: pitch });
  return (
    <View style={styles.chip}>
      {rates
        .filter(([, value]) => value !== undefined)
        .map(([name, value], at) => (
          <Fragment key={name}>
            {at > 0 && <Divider vertical margin={2} height={8} color={colors.palette.primary20} />}
            <Text text={name} size="11" style={styles.text} />
            <Text text={value} size="11" weight="600" style={styles.text} />
          </Fragment>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$6,
    backgroundColor: colors.tint10,
  },
  text: { color: colors.tint },
});
