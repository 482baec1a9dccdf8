/*
 * Connects a removal screen for images or videos to its controller and dialogs. The screen gets
 * the controller from the hook and hands it to the dialogs, which take the wait and the medium
 * from it.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { navigate } from '@/services/navigation';
import type { RemoverMedium } from '../api/remover';
import { syncVideoWatermarkRemoverParsingBadge } from '../pending/recounts';
import { RemovalController } from '../RemovalController';
import { TaskWaitDialogs } from './TaskWaitDialogs';

const texts = {
  image: {
    title: '图片处理中...',
    description: '正在为您处理图片，您可以退出当前界面，\n结果可在「AI 擦除文字」历史记录中查看。',
  },
  video: {
    title: '视频处理中...',
    description: '正在为您处理视频，您可以退出当前界面，\n结果可在「AI 视频消除」历史记录中查看。',
  },
};

/**
 * Returns the screen's `RemovalController`, and updates the badge whenever the screen gets the
 * focus.
 */
export function useRemoval(medium: RemoverMedium): RemovalController {
  // The state keeps the controller of the first render, so a later change of `medium` does not
  // replace it.
  const [removal] = useState(() => new RemovalController(medium));
  // `void` keeps the call's result from being taken for a cleanup function, and the memoized
  // callback keeps re-renders from running the effect again.
  useFocusEffect(useCallback(() => void syncVideoWatermarkRemoverParsingBadge(medium), [medium]));
  return removal;
}

export const RemovalDialogs = ({ removal: { wait, medium } }: { removal: RemovalController }) => (
  <TaskWaitDialogs
    {...texts[medium]}
    wait={wait}
    onNavigateRecords={() => navigate('VideoWatermarkRemoverRecords', { listMediaType: medium })}
  />
);
