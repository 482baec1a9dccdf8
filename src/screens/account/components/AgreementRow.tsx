/*
 * Renders a radio button beside the consent sentence, in which the names of the two documents are
 * links that can be tapped. The row keeps no state of its own: the parent passes `hasAgreed` and
 * has to store what `onChange` hands it, as nothing here remembers a tap.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Radio } from '@/components';
import { toPrivacy, toUserAgreement } from '@/services/webPages';
import { colors, spacing } from '@/theme';

interface Props {
  hasAgreed: boolean;
  onChange(hasAgreed: boolean): void;
}

export const AgreementRow = ({ hasAgreed, onChange }: Props) => (
  <View style={styles.row}>
    <Radio
      checked={hasAgreed}
      onChange={onChange}
      size={16}
      hitSlop={12}
      accessibilityLabel="同意用户协议和隐私政策"
    />
    <Text style={styles.text}>
      我已阅读并同意
      <Text style={styles.link} onPress={toUserAgreement}>
        《用户协议》
      </Text>
      和
      <Text style={styles.link} onPress={toPrivacy}>
        《隐私政策》
      </Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$6 },
  text: { fontSize: 12, color: colors.textDim },
  link: { color: colors.tint },
});
