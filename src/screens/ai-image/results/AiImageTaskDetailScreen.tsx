/*
 * Loads one task by its id and shows a view that fits its status and kind. `TaskDetail` keeps a
 * single state value: undefined means loading, otherwise it holds a record or an error. Setting it
 * back to undefined is how the retry button starts the request again. A pending task is not
 * polled, so it only shows a notice.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LoadFailed, ScrollPage, Text } from '@/components';
import { errorMessage } from '@/services/request';
import type { ScreenProps } from '@/services/routes';
import { AiImageStatus, type AiImageTask, fetchAiImageTaskQuery } from '@/tasks';
import { colors, spacing } from '@/theme';
import { getAiImageFailReasonText } from '../model/failFeedback';
import { KINDS, type Kind, kindOf } from '../model/kinds';
import { cardStyles, ResultCard } from './cards/ResultCard';
import { ImageTaskDetailSuccess } from './images/ImageTaskDetailSuccess';
import { DuibiaoTaskDetailSuccess } from './posts/DuibiaoTaskDetailSuccess';
import { ProductTaskDetailSuccess } from './posts/ProductTaskDetailSuccess';

/**
 * A status without a case, such as a deleted task, leaves the page empty below its title.
 */
function TaskView({ record, kind }: { record: AiImageTask; kind: Kind }) {
  switch (record.status) {
    case AiImageStatus.QUEUED:
    case AiImageStatus.GENERATING: {
      const isQueued = record.status === AiImageStatus.QUEUED;
      return (
        <ResultCard>
          <Text
            text={isQueued ? '任务处理中，请稍后在历史列表刷新查看。' : '任务生成中，请稍候…'}
            size="14"
            style={[styles.centred, styles.pending]}
          />
        </ResultCard>
      );
    }
    case AiImageStatus.FAILED: {
      // An empty reason selects the fallback text and also its dim, centred style. A known reason
      // is centred only for 'duibiaotuwen'.
      const reason = getAiImageFailReasonText(record);
      return (
        <ResultCard>
          <Text
            text="任务未成功完成。"
            size="14"
            weight="500"
            style={[styles.centred, styles.failed]}
          />
          <Text
            text={reason || '暂无错误详情，可重新提交尝试。'}
            size="13"
            style={[
              !reason && cardStyles.dim,
              (!reason || kind === 'duibiaotuwen') && styles.centred,
            ]}
          />
        </ResultCard>
      );
    }
    // The kinds other than these two share one view, which gets `kind` to tell them apart.
    case AiImageStatus.DONE:
      if (kind === 'product') return <ProductTaskDetailSuccess record={record} />;
      if (kind === 'duibiaotuwen') return <DuibiaoTaskDetailSuccess record={record} />;
      return <ImageTaskDetailSuccess record={record} kind={kind} />;
    default:
      return null;
  }
}

function TaskDetail({ task_id, task_type }: { task_id: string; task_type: string }) {
  const [loaded, setLoaded] = useState<{ record?: AiImageTask; error?: string }>();
  useEffect(() => {
    // Storing a result runs the effect again, as `loaded` is a dependency. Without this check,
    // each response would cause another request.
    if (loaded) return;
    // A response without a status counts as a failed load, so a stored record has one. The id from
    // the route replaces the one in the response, which keeps it the string that was requested.
    fetchAiImageTaskQuery({ task_id }).then(
      (record) =>
        setLoaded(
          record?.status === undefined ? { error: '加载失败' } : { record: { ...record, task_id } },
        ),
      (error) => setLoaded({ error: errorMessage(error, '加载失败') }),
    );
  }, [loaded, task_id]);
  // The type in the loaded task wins over the one from the route, so the title can change after
  // loading. `||` also skips an empty type.
  const kind = kindOf(loaded?.record?.task_type || task_type);

  return (
    <ScrollPage title={`${KINDS[kind].name} · 详情`}>
      {loaded?.record ? (
        <TaskView record={loaded.record} kind={kind} />
      ) : loaded ? (
        <LoadFailed text={loaded.error} retryText="重试" onRetry={() => setLoaded(undefined)} />
      ) : (
        <View style={styles.notice}>
          <ActivityIndicator color={colors.tint} />
          <Text text="加载中…" size="14" style={cardStyles.dim} />
        </View>
      )}
    </ScrollPage>
  );
}

/**
 * The key resets the state for another task, so that no late response or selection is carried over.
 */
export function AiImageTaskDetailScreen({ route }: ScreenProps<'AiImageTaskDetail'>) {
  // Without parameters both values are empty, and the title is that of 'duibiaotuwen'.
  const { task_id = '', task_type = '' } = route.params ?? {};
  return <TaskDetail key={task_id} task_id={task_id} task_type={task_type} />;
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: spacing.$12, paddingVertical: 48 },
  centred: { textAlign: 'center' },
  pending: { color: colors.tint },
  failed: { color: colors.error },
});
