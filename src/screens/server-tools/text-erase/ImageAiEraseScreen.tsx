/*
 * Takes a photo from the route or the album, runs the removal on it and opens the result screen.
 * The chosen address is local state, while the progress and the dialogs belong to the removal
 * object, whose busy flag locks the photo and the start button. The album opens by itself when the
 * route brings no photo.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollPage, WideButton } from '@/components';
import { MediaPicker } from '@/media/picker';
import { goBack, navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { RemovalDialogs, useRemoval, VideoWatermarkRemoverRecordsHeaderButton } from '@/tasks';
import { Hint } from '../common/cards';
import { ChosenPhoto } from '../common/pictureCards';

/** Finds and removes the text in a photo, on the server. */
export const ImageAiEraseScreen = observer(({ route }: ScreenProps<'ImageAiErase'>) => {
  const { imagePath = '' } = route.params ?? {};
  const removal = useRemoval('image');
  const [image, setImage] = useState(imagePath);
  // Three states are needed, because closing an album that was open has a consequence, while one
  // not opened yet must not send the user back.
  const [picker, setPicker] = useState<'unused' | 'open' | 'closed'>('unused');
  const { isBusy } = removal.wait;

  useEffect(() => {
    if (imagePath) setImage(imagePath);
    setPicker(imagePath ? 'unused' : 'open');
  }, [imagePath]);
  // Leaves the tool if the album is closed without a photo.
  useEffect(() => {
    // Runs on a change of the picker, not of the photo, so clearing the photo later keeps the user
    // here. A selected photo has to be in state by the render that sees the picker closed.
    if (picker === 'closed' && !image) goBack();
  }, [picker]);

  async function start() {
    const result = await removal.start(image);
    // Without a result the user stays on this screen with the photo still chosen.
    if (!result) return;
    const { resultUrl, sourceUrl, taskId } = result;
    navigate('ImageAiEraseResult', { resultUrl, original_image_url: sourceUrl, task_id: taskId });
  }

  return (
    <ScrollPage
      title="AI 擦除文字"
      headerAction={<VideoWatermarkRemoverRecordsHeaderButton listMediaType="image" />}
    >
      <Hint text="自动识别并擦除图片中的文字等区域。请选择清晰图片。" />
      <ChosenPhoto
        uri={image}
        height={image ? 420 : 220}
        emptyText="点击选择图片"
        disabled={isBusy}
        onPick={() => setPicker('open')}
        onClear={isBusy ? undefined : () => setImage('')}
      />
      <WideButton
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
      <RemovalDialogs removal={removal} />
    </ScrollPage>
  );
});
