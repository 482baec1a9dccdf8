import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { Icon } from '@/components';
import { copyLinks } from '../../saving/copySources';
import { videoDownloadOptions } from '../../saving/downloadOptions';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { MultiLayout, type MultiLayoutProps } from '../components/layouts';
import { MediaActions } from '../components/MediaActions';
import { buildFastImageSource } from '../components/pictureSource';
import { saveMedia } from '../components/saveMedia';
import { useSelection } from '../components/useSelection';
import { openSourcePreview } from '../preview/openSourcePreview';
import { DEFAULT_VIDEO_TITLE } from './SourceContentVideoSingle';
import { videoItemToSourcePreviewSource } from './videoPreview';

interface Props extends MultiLayoutProps {
  sourceTitle?: string;
  hideDownloadAddAnim?: boolean;
  tabMergeableAudioUrl?: string;
}

export function SourceContentVideoMulti({
  sourceList,
  sourceTitle,
  hideDownloadAddAnim = false,
  noticeTip,
  tabMergeableAudioUrl: tabAudioUrl,
}: Props) {
  const selection = useSelection(sourceList, 'all');
  const title = sourceTitle || DEFAULT_VIDEO_TITLE;
  const preview = (index: number) =>
    openSourcePreview(index, () => {
      const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
      const options = { title: sourceTitle, tabAudioUrl, autoSelectBestQuality };
      return sourceList.map((item) => videoItemToSourcePreviewSource(item, options));
    });
  const save = (event: GestureResponderEvent) =>
    selection.run('保存', (chosen) =>
      saveMedia(
        { event, hideDownloadAddAnim },
        chosen.map(({ item }, place) => videoDownloadOptions(item, `${title}_${place}`)),
      ),
    );
  return (
    <MultiLayout
      sourceList={sourceList}
      selection={selection}
      noticeTip={noticeTip}
      onItemPress={preview}
      renderItem={({ cover_url: uri, headers }) => (
        <View style={styles.cover}>
          <Image source={buildFastImageSource({ uri, headers })} style={styles.picture} />
          <Icon icon="play_3" size={28} />
        </View>
      )}
    >
      <MediaActions
        selection={selection}
        saveWidth={151}
        onCopy={(chosen) => copyLinks(chosen.map(({ item }) => item.video_url))}
        onSave={save}
      />
    </MultiLayout>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
