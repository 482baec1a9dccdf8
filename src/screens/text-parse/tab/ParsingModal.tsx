/*
 * Shows the progress of a running parse and, if it fails, an error dialog in its place. The shared
 * controller supplies step, percentage and error, which lookOf turns into the texts and flags of
 * the waiting dialog. Closing either dialog ends in endParsing.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { ParsingWaitModal, TaskFailKefuModal } from '@/tasks';
import { TextParseController } from '../parsing/TextParseController';

const LABELS = {
  converting: '视频转码中',
  uploading: '文件上传中',
  creating: '正在创建任务',
  querying: '文字提取中',
};
/**
 * Images differ in two steps only; the other labels are taken over from LABELS.
 */
const IMAGE_LABELS = { ...LABELS, uploading: '图片上传中', querying: '文字识别中' };

function descriptionOf({ parsingWithoutHistory, parsingStep }: TextParseController): string {
  if (parsingWithoutHistory)
    return '正在上传并识别图片中的文字，请在此稍候，完成后将自动进入结果页。';
  return parsingStep === 'querying'
    ? '正在为您提取文字，您可以退出当前界面，\n结果将在「历史记录」中展示'
    : '正在处理素材并创建转文字任务，请在此稍候；\n任务创建成功后可稍后查看，结果将在「历史记录」中展示。';
}

/**
 * Only converting and uploading have a percentage: uploading at 42 gives "文件上传中 42%" and a
 * progress of 0.42, while querying gives "文字提取中..." and no progress. Before the first step the
 * label is "准备中". The secondary actions stay disabled until querying.
 */
function lookOf(controller: TextParseController) {
  const { parsingStep: step, parsingProgress: percent, parsingWithoutHistory } = controller;
  const label = step ? (parsingWithoutHistory ? IMAGE_LABELS : LABELS)[step] : '准备中';
  const hasProgress = step === 'converting' || step === 'uploading';
  return {
    title: hasProgress ? `${label} ${percent}%` : `${label}...`,
    progress: hasProgress ? percent / 100 : undefined,
    description: descriptionOf(controller),
    hideSecondaryActions: parsingWithoutHistory,
    disableSecondaryActions: step !== 'querying',
  };
}

export const ParsingModal = observer(() => {
  const controller = TextParseController.shared();
  const { isParsing, parsingError, endParsing } = controller;
  // Keeps the last content while the dialog fades out, because the state is already reset.
  const look = useRef(lookOf(controller));
  if (isParsing) look.current = lookOf(controller);
  return (
    <>
      <ParsingWaitModal
        {...look.current}
        visible={isParsing && !parsingError}
        onLater={(isForRecords) => {
          // The hint about where to find the result is left out when the user is heading for the
          // records anyway.
          endParsing();
          if (!isForRecords) showToast('提取完成后可在「历史记录」中查看');
        }}
        onNavigateRecords={() => navigate('TextParseRecords')}
      />
      <TaskFailKefuModal
        visible={!!parsingError}
        title="提取失败"
        description={parsingError ?? ''}
        onClose={endParsing}
      />
    </>
  );
});
