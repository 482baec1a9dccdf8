import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { look, taskColors } from '../components/look';

interface Props {
  value?: number;
  /** Shown after the number, in a smaller font. */
  unit?: string;
  lossColor: string;
  zeroColor: string;
}

/** Change of the balance. Gains are red. */
export function Amount({ value = 0, unit, lossColor, zeroColor }: Props) {
  const color = value > 0 ? taskColors.red : value < 0 ? lossColor : zeroColor;
  return (
    <View style={styles.row}>
      <Text text={value > 0 ? `+${value}` : value} size="20" style={[look.heavy, { color }]} />
      {!!unit && <Text text={unit} size="12" style={{ color }} />}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'baseline' } });
