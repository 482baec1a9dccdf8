import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { MultiItems, type MultiItemsProps } from './MultiItems';
import { Warning } from './Warning';

interface SingleLayoutProps {
  /** Takes the height that the rest leaves. */
  medium: ReactNode;
  noticeTip?: NoticeTip;
  /** What stands below the notice; an `ActionRow` comes last. */
  children: ReactNode;
}

export const SingleLayout = ({ medium, noticeTip, children }: SingleLayoutProps) => (
  <View style={styles.layout}>
    {medium}
    <Warning noticeTip={noticeTip} style={styles.below} />
    {children}
  </View>
);

export interface MultiLayoutProps {
  sourceList: SourceItem[];
  noticeTip?: NoticeTip;
}

/** Cells to choose from, and below them what can be done with the chosen ones. */
export const MultiLayout = ({
  noticeTip,
  children,
  ...items
}: MultiItemsProps & { noticeTip?: NoticeTip; children: ReactNode }) => (
  <View style={styles.layout}>
    <Warning noticeTip={noticeTip} style={styles.above} />
    <MultiItems {...items} />
    {children}
  </View>
);

/** The box of a single medium. */
export const mediumStyle = StyleSheet.create({
  dark: {
    flex: 1,
    overflow: 'hidden',
    marginHorizontal: spacing.page,
    borderRadius: radius.$12,
    backgroundColor: colors.videoBackground,
  },
}).dark;

const styles = StyleSheet.create({
  layout: { flex: 1, paddingVertical: spacing.$10 },
  above: { marginHorizontal: spacing.page, marginBottom: spacing.$8 },
  below: { marginHorizontal: spacing.page, marginTop: spacing.$8 },
});
