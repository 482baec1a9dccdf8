/*
 * Provides the white rounded card and the title row that give the preview cards a common look.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconProps } from '@/components';
import { colors } from '@/theme';
import { ScaledText, scaled } from '../components/pageScale';

/**
 * The caller's style comes last and wins: a `gap` of `scaled(16)` replaces the 12 here, and the
 * rest is kept.
 */
export const PreviewCard = (props: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.card, props.style]}>{props.children}</View>
);

interface TitleProps {
  icon: IconProps['icon'];
  title: string;
  /** Shown after the title. */
  badge?: ReactNode;
  /** Shown at the right end. */
  children: ReactNode;
}

/**
 * The view around `badge` is rendered even without a badge, because its `flex: 1` takes up the
 * free width and so pushes `children` to the right end.
 */
export const CardTitle = ({ icon, title, badge, children }: TitleProps) => (
  <View style={styles.row}>
    <Icon icon={icon} size={scaled(18)} />
    <ScaledText text={title} size={15} weight="600" />
    <View style={styles.room}>{badge}</View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: scaled(12),
    padding: scaled(12),
    borderRadius: scaled(6),
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaled(6) },
  room: { flex: 1 },
});
