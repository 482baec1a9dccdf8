import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Card, Text } from '@/components';
import { $styles, spacing } from '@/theme';
import { controlStyles } from './look';

interface ToolCardProps {
  title?: string;
  /** Picture before the title. */
  icon?: ImageSourcePropType;
  /** Shown at the right end of the title's line. */
  accessory?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A white card that spaces its children. The screen sets its margins. */
export const ToolCard = ({ title, icon, accessory, children, style }: ToolCardProps) => (
  <Card style={[styles.card, style]}>
    {title && (
      <View style={[controlStyles.row, styles.header]}>
        {icon && <Image source={icon} resizeMode="contain" style={styles.icon} />}
        <Text text={title} size="15" weight="600" style={$styles.flex1} />
        {accessory}
      </View>
    )}
    {children}
  </Card>
);

const styles = StyleSheet.create({
  card: { padding: spacing.$16 },
  header: { gap: spacing.$6 },
  icon: { width: 20, height: 20 },
});
