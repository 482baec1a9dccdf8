import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { MediaPicker } from '@/media/picker';
import { goBack, navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import {
  ActionButton,
  RemovalController,
  syncVideoWatermarkRemoverParsingBadge,
  TaskWaitDialogs,
  VideoWatermarkRemoverRecordsHeaderButton,
} from '@/tasks';
import { ChosenPhoto } from '../common/pictureCards';
import { ToolPage } from '../common/ToolPage';

/** Has the server find the text in a photo and erase it. */
export const ImageAiEraseScreen = observer(({ route }: ScreenProps<'ImageAiErase'>) => {
  const { imagePath = '' } = route.params ?? {};
  const [removal] = useState(() => new RemovalController('image'));
  const [image, setImage] = useState(imagePath);
  const [picker, setPicker] = useState<'unused' | 'open' | 'closed'>('unused');
  const { isBusy } = removal.wait;

  useFocusEffect(useCallback(() => void syncVideoWatermarkRemoverParsingBadge('image'), []));
  useEffect(() => {
    if (imagePath) setImage(imagePath);
    setPicker(imagePath ? 'unused' : 'open');
  }, [imagePath]);
  // An album that is closed without a photo takes the tool with it.
  useEffect(() => {
    if (picker === 'closed' && !image) goBack();
  }, [picker]);

  async function start() {
    const result = await removal.start(image);
    if (!result) return;
    const { resultUrl, sourceUrl, taskId } = result;
    navigate('ImageAiEraseResult', { resultUrl, original_image_url: sourceUrl, task_id: taskId });
  }

  return (
    <ToolPage
      title="AI 擦除文字"
      action={<VideoWatermarkRemoverRecordsHeaderButton listMediaType="image" />}
      hint="自动识别并擦除图片中的文字等区域。请选择清晰图片。"
    >
      <ChosenPhoto
        uri={image}
        height={image ? 420 : 220}
        emptyText="点击选择图片"
        disabled={isBusy}
        onPick={() => setPicker('open')}
        onClear={isBusy ? undefined : () => setImage('')}
      />
      <ActionButton
        text={isBusy ? '处理中…' : '开始擦除'}
        disabled={isBusy || !image}
        onPress={start}
      />
      <MediaPicker
        visible={picker === 'open'}
        assetType="Photos"
        onSelect={([photo]) => photo?.uri && setImage(photo.uri)}
        onClose={() => setPicker('closed')}
      />
      <TaskWaitDialogs
        wait={removal.wait}
        title="图片处理中..."
        description={
          '正在为您处理图片，您可以退出当前界面，\n结果可在「AI 擦除文字」历史记录中查看。'
        }
        onNavigateRecords={() =>
          navigate('VideoWatermarkRemoverRecords', { listMediaType: 'image' })
        }
      />
    </ToolPage>
  );
});
