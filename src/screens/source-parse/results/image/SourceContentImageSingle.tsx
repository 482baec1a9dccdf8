import { Image, StyleSheet, View } from 'react-native';
import { quietly } from '@/services/quietly';
import { radius } from '@/theme';
import { copyLinks } from '../../copySources';
import { imageDownloadOptions } from '../../downloadOptions';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { ActionButton, ActionRow } from '../shared/actions';
import { mediumStyle, SingleLayout } from '../shared/layouts';
import { Md5Button } from '../shared/Md5Button';
import { buildFastImageSource } from '../shared/pictureSource';
import { TaskDownloadButton } from '../shared/TaskDownloadButton';
import { useSavedTask } from '../shared/useSavedTask';

export const DEFAULT_IMAGE_TITLE = '高清封面';

interface Props {
  data: SourceItem;
  sourceTitle?: string;
  noticeTip?: NoticeTip;
}

export function SourceContentImageSingle({ data, sourceTitle, noticeTip }: Props) {
  const { image_url: uri, headers } = data;
  const { task, save } = useSavedTask(uri);
  const savePicture = () =>
    quietly(save(imageDownloadOptions(data, sourceTitle || DEFAULT_IMAGE_TITLE)));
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
