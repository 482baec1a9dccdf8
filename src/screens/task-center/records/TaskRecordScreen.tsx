/*
 * Shows the list of submitted tasks under a picture title with a link to customer service. The
 * screen ties the shared controller to navigation, refreshing on focus and emptying on unmount,
 * while the list inside observes the records and draws them.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { AppRefreshControl, BackButton, Button, PagedRows, Screen } from '@/components';
import { toKeFu } from '@/services/webPages';
import { spacing } from '@/theme';
import { IMG_TASK_RECORDS_TITLE } from '@/theme/pictures';
import { look, scaled } from '../components/look';
import { PictureHeader } from '../components/PictureHeader';
import { TaskRecordController } from './TaskRecordController';
import { TaskRecordItem } from './TaskRecordItem';

/** Shorter lists don't need a hint at their end. */
const END_HINT_FROM = 10;

/**
 * Being an observer of its own, the list can draw again without the header around it.
 */
const TaskRecordList = observer(() => {
  const { list, refresh } = TaskRecordController.shared();
  // With 9 records the end text is blank; from 10 on the prop is undefined and PagedRows decides.
  return (
    <PagedRows
      list={list}
      keyOf={({ orderid }) => String(orderid)}
      Row={TaskRecordItem}
      loadsMore="tap"
      emptyText="暂无任务记录"
      failedText="加载失败，点击重试"
      endText={list.items.length < END_HINT_FROM ? '' : undefined}
      refreshControl={<AppRefreshControl refreshing={list.isRefreshing} onRefresh={refresh} />}
      contentContainerStyle={[look.page, styles.list]}
    />
  );
});

export function TaskRecordScreen() {
  const { refresh, unload } = TaskRecordController.shared();
  // Runs on each focus, so coming back from a detail reloads the list as well. The callback must
  // keep its identity between renders, as this field does; a new function each time would refresh
  // again after every render.
  useFocusEffect(refresh);
  // Returns unload as the cleanup, so it runs on unmount and not when another screen merely covers
  // this one.
  useEffect(() => unload, []);
  return (
    <Screen>
      <PictureHeader
        title="任务记录"
        picture={IMG_TASK_RECORDS_TITLE}
        width={scaled(154)}
        height={scaled(34)}
        left={<BackButton />}
        right={
          <Button
            type="text"
            text="联系客服"
            textProps={{ size: '14' }}
            hitSlop={10}
            onPress={toKeFu}
          />
        }
      />
      <TaskRecordList />
    </Screen>
  );
}

const styles = StyleSheet.create({ list: { gap: spacing.$16, paddingTop: spacing.$4 } });
