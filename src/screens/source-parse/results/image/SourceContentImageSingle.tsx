/*
 * Shows a single picture with buttons to copy its address and to save it. The hook is given the
 * address of the picture and returns a task and a save function. The task goes into the download
 * button, and a press on that button calls the save function with the options built from the item.
 */
import { Image, StyleSheet, View } from 'react-native';
import { radius } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import { imageDownloadOptions } from '../../saving/downloadOptions';
import { reportSaveFailure } from '../../saving/saveFromTap';
import { ActionButton, ActionRow } from '../components/actions';
import { mediumStyle, SingleLayout } from '../components/layouts';
import { Md5Button } from '../components/Md5Button';
import { buildFastImageSource } from '../components/pictureSource';
import { TaskDownloadButton } from '../components/TaskDownloadButton';
import { useSavedTask } from '../components/useSavedTask';

/**
 * Title of a download without a caption. The layout for several pictures uses it too.
 */
export const DEFAULT_IMAGE_TITLE = '高清封面';

interface Props {
  data: SourceItem;
  sourceTitle?: string;
  noticeTip?: NoticeTip;
}

export function SourceContentImageSingle({ data, sourceTitle, noticeTip }: Props) {
  const { image_url: uri, headers } = data;
  const { task, save } = useSavedTask(uri);
  // An empty caption also falls back to the default title, because of || instead of ??. The error
  // is caught here since nothing waits for the promise of a press.
  const savePicture = () =>
    save(imageDownloadOptions(data, sourceTitle || DEFAULT_IMAGE_TITLE)).catch(reportSaveFailure);
  return (
    <SingleLayout
      medium={
        <View style={mediumStyle}>
          <Image
            source={buildFastImageSource({ uri, headers })}
            resizeMode="contain"
            style={styles.picture}
          />
        </View>
      }
      noticeTip={noticeTip}
    >
      <ActionRow>
        <Md5Button />
        <ActionButton flex={106} text="复制链接" enableHaptics onPress={() => copyLinks([uri])} />
        <TaskDownloadButton
          task={task}
          radius={radius.$12}
          onPress={savePicture}
          style={styles.save}
        />
      </ActionRow>
    </SingleLayout>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: '100%' },
  save: { flex: 151 },
});
