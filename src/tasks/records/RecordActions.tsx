import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { spacing } from '@/theme';
import type { RecordState } from './RecordCard';

interface Action {
  text: string;
  disabled?: boolean;
  onPress(): unknown;
}

interface Props {
  state: RecordState;
  onDelete(): void;
  /** What the feedback form of a failed task begins with. */
  feedback(): string;
  onOpen(): void;
  /** What else can be done with a result. */
  more?: Action[];
}

const label = { size: '13', weight: '500' };

/** The buttons of a record; a task that is still running has none. */
export function RecordActions({ state, onDelete, feedback, onOpen, more = [] }: Props) {
  if (state === 'pending') return null;
  const help: Action[] = [
    { text: '联系客服', onPress: toKeFu },
    { text: '反馈问题', onPress: () => navigate('Feedback', { initialContent: feedback() }) },
  ];
  const actions: Action[] = [
    { text: '删除', onPress: onDelete },
    ...(state === 'done' ? more : help),
  ];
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
      {state === 'done' && (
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
