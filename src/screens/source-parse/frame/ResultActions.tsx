/*
 * Builds the row of small buttons at the bottom of a result's card. `ResultActions` is the row and
 * passes the card's colour on for the fade, `ResultAction` is a single button, and
 * `FailureActions` is a ready set of three to put into the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { SourceParseResultFooterScroll } from '../results/components/SourceParseResultFooterScroll';

interface RowProps {
  /** Background colour of the card. */
  ground?: string;
  children: ReactNode;
}

/** Actions at the bottom of a result's card. The usual five fit on a screen of 360 points. */
export const ResultActions = ({ ground, children }: RowProps) => (
  <SourceParseResultFooterScroll fadeColor={ground} contentContainerStyle={styles.row}>
    {children}
  </SourceParseResultFooterScroll>
);

interface ActionProps extends Pick<ButtonProps, 'text' | 'onPress' | 'enableHaptics'> {
  icon: IconKey;
  /** Highlights the card's main action. */
  isMain?: boolean;
}

export const ResultAction = ({ icon, isMain = false, ...rest }: ActionProps) => (
  <Button
    {...rest}
    type={isMain ? 'secondary' : 'assistant'}
    textProps={{ size: '12', weight: isMain ? '600' : '400', numberOfLines: 1 }}
    iconProps={{ icon, size: 14 }}
    gap={3}
    radius={radius.$8}
    style={styles.button}
  />
);

export interface FailureActionsProps {
  onReport: () => void;
  onKf: () => void;
  onRedo: () => void;
}

/**
 * A fragment rather than a view, so the three buttons become direct children of the row and get
 * its gap and alignment.
 */
export const FailureActions = ({ onReport, onKf, onRedo }: FailureActionsProps) => (
  <>
    <ResultAction text="上报链接" icon="list_2" onPress={onReport} />
    <ResultAction text="联系客服" icon="kf_1" onPress={onKf} />
    <ResultAction text="重新提取" icon="refresh_blue" isMain onPress={onRedo} />
  </>
);

/**
 * The growing content fills a row with room to spare, so `flex-end` moves a few buttons to the
 * right edge.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$4 },
  button: { height: 32, paddingHorizontal: spacing.$6 },
});
