/*
 * The list of earlier feedback is drawn from the paged records of the shared FeedbackController.
 * Opening the screen starts a refresh, and the content then follows the state of that list: rows,
 * a failure with a retry, or an empty notice.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Button, Header, ListEmpty, LoadFailed, PagedRows, Screen } from '@/components';
import { goBack } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { FeedbackController } from '../FeedbackController';
import { RecordsContentItem } from './RecordsContentItem';

const Empty = () => (
  <View style={styles.empty}>
    <ListEmpty text="暂无反馈记录哦" />
    <Button
      type="primary"
      text="我要反馈"
      textProps={{ weight: '500' }}
      radius={26}
      style={styles.write}
      onPress={goBack}
    />
  </View>
);

const RecordsContent = observer(() => {
  const { records } = FeedbackController.shared();
  const paddingBottom = useSafeAreaInsets().bottom + spacing.$10;
  // Full-page notices are for an empty list at rest. With rows present, a failed refresh leaves
  // them on screen.
  if (!records.items.length && !records.isRefreshing) {
    if (records.hasFailed) {
      return <LoadFailed text="加载失败" retryText="重试" onRetry={records.refresh} />;
    }
    // Failure is ruled out above, so it is not mistaken for having no records. Before the first
    // load, or while more pages remain, PagedRows stays mounted instead.
    if (records.hasLoaded && !records.hasMore) return <Empty />;
  }
  return (
    <PagedRows
      list={records}
      keyOf={({ feedback_id }) => String(feedback_id)}
      Row={RecordsContentItem}
      endText=""
      style={styles.sheet}
      contentContainerStyle={[styles.rows, { paddingBottom }]}
    />
  );
});

export function FeedbackRecordsScreen() {
  // void drops the promise, since an effect may return only a cleanup function.
  useEffect(() => void FeedbackController.shared().records.refresh(), []);
  return (
    <Screen>
      <Header title="反馈记录" LeftActionComponent={<BackButton />} />
      <RecordsContent />
    </Screen>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: spacing.$24, marginTop: 60 },
  write: { width: 205, height: 52 },
  sheet: {
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  rows: { gap: spacing.$12, padding: spacing.$12 },
});
