import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { spacing } from '@/theme';
import type { RecordState } from './RecordCard';

export interface RecordAction {
  text: string;
  disabled?: boolean;
  onPress(): unknown;
}

interface Props {
  state: RecordState;
  onDelete(): void;
  /** Prefilled text of the feedback form for a failed task. */
  feedback(): string;
  onOpen(): void;
  /** Further buttons for a finished task. */
  more?: RecordAction[];
}

const label = { size: '13', weight: '500' };

/** Buttons for a failed task: customer service and feedback. */
export const helpActions = (feedback: () => string): RecordAction[] => [
  { text: '联系客服', onPress: toKeFu },
  { text: '反馈问题', onPress: () => navigate('Feedback', { initialContent: feedback() }) },
];

/** The standard buttons of a record; none while its task is running. */
export function RecordActions({ state, onDelete, feedback, onOpen, more = [] }: Props) {
  if (state === 'pending') return null;
  const isDone = state === 'done';
  const actions = [{ text: '删除', onPress: onDelete }, ...(isDone ? more : helpActions(feedback))];
  return <RecordButtons actions={actions} onOpen={isDone ? onOpen : undefined} />;
}

/** `onOpen` adds the button "详情" at the end of the row. */
export function RecordButtons({ actions, onOpen }: { actions: RecordAction[]; onOpen?(): void }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {actions.map(({ text, disabled, onPress }) => (
        <Button
          key={text}
          type="info"
          text={text}
          textProps={label}
          disabled={disabled}
          style={styles.button}
          onPress={() => onPress()}
        />
      ))}
      {onOpen && (
        <Button
          type="secondary"
          text="详情"
          textProps={label}
          rightIconProps={{ icon: 'arrow_blue', size: 12 }}
          style={styles.button}
          onPress={onOpen}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$8 },
  button: { height: 30, paddingHorizontal: spacing.$14, borderRadius: 15 },
});
