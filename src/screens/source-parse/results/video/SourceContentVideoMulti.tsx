/*
 * Lays out several videos as a grid of covers, with one selection shared by the grid and the
 * buttons below it. Pressing a cover opens the preview at that video, while saving and link
 * copying work on the selection. The preview entries are built in a callback from the same list
 * that the grid shows.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Icon } from '@/components';
import { videoDownloadOptions } from '../../saving/downloadOptions';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { MultiLayout, type MultiLayoutProps } from '../components/layouts';
import { MediaActions } from '../components/MediaActions';
import { buildFastImageSource } from '../components/pictureSource';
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
  hideDownloadAddAnim,
  noticeTip,
  tabMergeableAudioUrl: tabAudioUrl,
}: Props) {
  // The layout and the actions must get this same object, or the marks in the grid would no longer
  // match what is saved.
  const selection = useSelection(sourceList, 'all');
  const preview = (index: number) =>
    openSourcePreview(index, () => {
      // Read in the callback rather than during render: this component is no observer, so a value
      // captured by a render would not follow a later change of the setting.
      const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
      const options = { title: sourceTitle, tabAudioUrl, autoSelectBestQuality };
      // The list is converted without filtering or sorting, because the pressed index has to point
      // at the same video in both lists.
      return sourceList.map((item) => videoItemToSourcePreviewSource(item, options));
    });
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
        title={sourceTitle || DEFAULT_VIDEO_TITLE}
        hideDownloadAddAnim={hideDownloadAddAnim}
        linkOf={({ video_url }) => video_url}
        optionsOf={videoDownloadOptions}
      />
    </MultiLayout>
  );
}

/**
 * The picture is positioned absolutely and so takes no part in the layout, which lets the icon sit
 * in the centre. The icon is rendered later and therefore appears on top.
 */
const styles = StyleSheet.create({
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
