/*
 * Arranges an item or a list of items in a full-height column together with a notice and the
 * caller's content below. A single item has its notice under the medium, several items have it
 * above the cells, which is why two mirrored margin styles exist. Both layouts only pass the
 * notice on; drawing it is left to `Warning`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { MultiItems, type MultiItemsProps } from './MultiItems';
import { Warning } from './Warning';

interface SingleLayoutProps {
  /** Fills the remaining height. */
  medium: ReactNode;
  noticeTip?: NoticeTip;
  /** Content below the notice. An `ActionRow` comes last. */
  children: ReactNode;
}

/**
 * The column sets no size on `medium`, so the medium itself must bring `flex: 1`, as `mediumStyle`
 * does, to fill the space and push the children to the bottom.
 */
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

/** Selectable cells, with the actions for the selected ones below. */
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

/** Styles for the box of a single item. */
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
