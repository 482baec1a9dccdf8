import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import type { SourceInfoItem, SourceItem } from '../../model/parseResult';

interface ResultFrameProps {
  data: SourceInfoItem;
  single(item: SourceItem): ReactNode;
  multi(list: SourceItem[]): ReactNode;
}

/** The page of a tab: one medium has it for itself, several share it. */
export function ResultFrame({ data: { source_list: list = [] }, single, multi }: ResultFrameProps) {
  const [first] = list;
  return <View style={styles.page}>{list.length > 1 ? multi(list) : first && single(first)}</View>;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
