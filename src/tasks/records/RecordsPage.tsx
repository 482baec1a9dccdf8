/*
 * Shows a tool's task history as a paged list below a header with a refresh button. The page loads
 * `records.list` when it appears and resets it when it goes away; rows are drawn by the `Record`
 * component that the caller passes in. Deleting goes from a row's `onDelete` to
 * `records.confirmDeletion`. As an observer, the page renders again when observable values it has
 * read change.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useCallback, useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  BackButton,
  Button,
  Header,
  headerScale,
  PagedRows,
  type RowProps,
  Screen,
  useOverflow,
} from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_RECORDS_TITLE } from '@/theme/pictures';
import type { ToolTaskRecord } from '../api/toolTasks';
import type { TaskRecords } from './TaskRecords';

/**
 * `onDelete` takes no argument because the page has already bound it to the task; it leads to
 * `confirmDeletion`, not straight to the deletion.
 */
export interface RecordProps<Task> {
  task: Task;
  onDelete(): void;
}

interface Props<Task extends ToolTaskRecord> {
  /** Pass another instance for another filter, so that a late response cannot mix the two. */
  records: Pick<TaskRecords<Task>, 'list' | 'confirmDeletion'>;
  /**
   * Pass a component with a stable identity, such as one defined at module level. One created
   * during rendering would make a new `Row` each time.
   */
  Record: ComponentType<RecordProps<Task>>;
  /** Shown after the title. */
  banner?: ReactNode;
  filters?: ReactNode;
  emptyText?: string;
  failedText?: string;
  /**
   * Passed on only if the rows overflow; a short list gets an empty text instead.
   */
  endText?: string;
}

/** The records screen of a media tool on the server. */
export const RecordsPage = observer(<Task extends ToolTaskRecord>(props: Props<Task>) => {
  const { records, Record, filters, emptyText = '暂无历史记录', endText = '到底了哦' } = props;
  const { list } = records;
  // When `list` changes, React runs the cleanup for the old list before the effect for the new
  // one: the old is reset, then the new one loads.
  useEffect(() => {
    void list.load();
    return list.reset;
  }, [list]);
  // Rows keep the same component type across renders until `records` or `Record` changes. A new
  // type would make React unmount the rows and lose their state.
  const Row = useCallback(
    ({ item }: RowProps<Task>) => (
      <Record task={item} onDelete={() => records.confirmDeletion(item)} />
    ),
    [records, Record],
  );
  // `measuring` has to be spread onto the list below, since `overflows` depends on what it
  // measures.
  const { overflows, measuring } = useOverflow();

  return (
    <Screen>
      <Header
        LeftActionComponent={
          <View style={styles.heading}>
            <BackButton />
            <Image source={IMG_TEXT_PARSE_RECORDS_TITLE} style={styles.title} />
            {props.banner}
          </View>
        }
        RightActionComponent={
          <Button
            text="刷新"
            textProps={{ size: '13', style: styles.tinted }}
            iconProps={{ icon: 'refresh_1', size: 14, color: colors.tint }}
            style={styles.refresh}
            onPress={() => list.refresh()}
          />
        }
      />
      <View style={styles.panel}>
        {filters}
        <PagedRows
          list={list}
          keyOf={keyOf}
          Row={Row}
          emptyText={emptyText}
          failedText={props.failedText}
          endText={overflows ? endText : ''}
          {...measuring}
          contentContainerStyle={[styles.rows, { paddingBottom: useSafeAreaInsets().bottom }]}
        />
      </View>
    </Screen>
  );
});

/**
 * Defined outside the component, so the list receives the same function on each render.
 */
const keyOf = (task: ToolTaskRecord) => task.task_id;

/**
 * The header parts grow with `headerScale`; the radius of the refresh button is half its height,
 * which keeps its ends round.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  title: { width: 76 * headerScale, height: 28 * headerScale },
  refresh: { width: 63 * headerScale, height: 30 * headerScale, borderRadius: 15 * headerScale },
  tinted: { color: colors.tint },
  panel: {
    flex: 1,
    marginTop: spacing.$8,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  rows: { gap: spacing.$12, padding: spacing.$12 },
});
