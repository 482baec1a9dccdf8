/*
 * Lists past picture translations and lets the user open, copy, share, delete or report them. A
 * records object supplies the loading and deleting, the shared page draws the list, and the row
 * component here turns one task into a card. Counting the rows also updates the number in the
 * shared records controller, which the translate screen shows on its records button.
 */
import { useState } from 'react';
import { shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import {
  buildImageTranslateHistoryFailFeedbackContent,
  countProcessing,
  formatRecordTime,
  ImageTranslateRecordsController,
  type ImageTranslateTask,
  imageTranslateDelete,
  imageTranslateHistory,
  RecordActions,
  RecordCard,
  type RecordProps,
  RecordsPage,
  RecordThumbnail,
  recordStateOf,
  StatusTag,
  TaskRecords,
} from '@/tasks';
import { fieldLabel, formatLanguagePair } from './languages';

/**
 * A factory rather than a shared object, so each mounted screen gets its own list.
 */
const createRecords = () =>
  new TaskRecords<ImageTranslateTask>({
    // A single request returns everything that is shown.
    history: async () => ({ task_list: (await imageTranslateHistory())?.task_list }),
    remove: imageTranslateDelete,
    // Writes to the shared controller, so the count on the translate screen follows the rows
    // loaded here.
    recount: (rows) =>
      ImageTranslateRecordsController.shared().setParsingCount(countProcessing(rows)),
  });

export function ImageTranslateRecordsScreen() {
  // The function is passed uncalled; React runs it for the first render and keeps that object for
  // later ones.
  const [records] = useState(createRecords);
  return <RecordsPage records={records} Record={TranslationRecord} emptyText="暂无翻译记录" />;
}

function TranslationRecord({ task, onDelete }: RecordProps<ImageTranslateTask>) {
  const { original_url, source_language, target_language, field_translation: field } = task;
  // A task without a picture gives an empty string, which the link actions test for and the result
  // screen shows as no result.
  const { final_image_url: resultUrl = '' } = task;
  const state = recordStateOf(task.status);
  // Wraps an action in a press handler that checks for the link first. For a row without one,
  // pressing copy shows the error toast and the clipboard is left alone.
  const withLink = (use: () => unknown) => () =>
    resultUrl ? use() : showToast('暂无可复制链接', { type: 'error' });
  return (
    <RecordCard
      thumbnail={<RecordThumbnail medium="image" uri={original_url} />}
      title={formatLanguagePair(source_language, target_language)}
      tag={<StatusTag state={state} />}
      notes={[formatRecordTime(task.create_time), fieldLabel(field)]}
      strip={{ state, failedText: '翻译失败，可重新提交、联系客服或反馈问题协助排查' }}
    >
      <RecordActions
        state={state}
        onDelete={onDelete}
        feedback={() => buildImageTranslateHistoryFailFeedbackContent(task)}
        more={[
          { text: '复制', onPress: withLink(() => copy(resultUrl, { toastText: '已复制链接' })) },
          {
            text: '分享',
            onPress: withLink(() => shareText({ title: '分享翻译结果', text: resultUrl })),
          },
        ]}
        onOpen={() =>
          navigate('ImageTranslateResult', {
            resultUrl,
            original_url,
            source_language,
            target_language,
            field,
          })
        }
      />
    </RecordCard>
  );
}
