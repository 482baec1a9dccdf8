/*
 * Shows the remaining count next to the total, in red so that it stands out; without counts the
 * total reads /0.
 */
import { View } from 'react-native';
import { Text } from '@/components';
import { remainingOf } from '../model/RepeatableTask';
import type { Counts } from '../model/types';
import { look } from './look';

export const RemainingCount = ({ counts }: { counts?: Counts }) => (
  <View style={look.row}>
    <Text text="今日剩余次数 " size="13" style={look.hint} />
    <Text text={remainingOf(counts)} size="13" weight="700" style={look.red} />
    <Text text={`/${counts?.total_count ?? 0}`} size="13" style={look.hint} />
  </View>
);
