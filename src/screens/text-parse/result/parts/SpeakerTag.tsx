/*
 * Draws a speaker's label in a color derived from that label, so equal ids get the same color.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { speakerLabel } from '../export/formats';

const PALETTE = [
  '#3D8AFF',
  '#ED8026',
  '#2651ED',
  '#FF603D',
  '#28BF69',
  '#ED26A1',
  '#26C2ED',
  '#369C22',
  '#BBA70C',
  '#84BF15',
];

export function SpeakerTag({ speakerId }: { speakerId?: number | string }) {
  const label = speakerLabel(speakerId);
  // Label '12' gives 12 % 10 = 2, the third color. A label that does not start with a number gives
  // NaN, finds no entry and falls back to the first color.
  const color = PALETTE[Number.parseInt(label, 10) % PALETTE.length] ?? PALETTE[0];
  // The appended 29 is a hex alpha of 41/255, about 16%, so palette colors need the six-digit
  // form.
  return (
    <View style={[styles.tag, { backgroundColor: `${color}29` }]}>
      <Icon
        icon="user_2"
        size={10}
        color={colors.white}
        containerStyle={[styles.circle, { backgroundColor: color }]}
      />
      <Text text={`发言人 ${label}`} size="13" weight="500" style={{ color }} />
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    height: 29,
    paddingHorizontal: spacing.$8,
    borderRadius: 14.5,
  },
  circle: { padding: 3, borderRadius: 8 },
});
