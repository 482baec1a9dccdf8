/*
 * Shows several pictures of a result, with buttons that act on a selection. One selection object
 * goes to both the layout and the buttons, so the marks the user sees are the ones the buttons
 * work with. Pressing a picture opens the full-screen preview at the index of that picture.
 */
import { Image, StyleSheet } from 'react-native';
import type { SourceItem } from '../../model/parseResult';
import { imageDownloadOptions } from '../../saving/downloadOptions';
import { MultiLayout, type MultiLayoutProps } from '../components/layouts';
import { MediaActions } from '../components/MediaActions';
import { buildFastImageSource } from '../components/pictureSource';
import { useSelection } from '../components/useSelection';
import { openSourcePreview } from '../preview/openSourcePreview';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';
import { DEFAULT_IMAGE_TITLE } from './SourceContentImageSingle';

interface Props extends MultiLayoutProps {
  sourceTitle?: string;
  hideDownloadAddAnim?: boolean;
}

/**
 * A missing address becomes an empty string, because a preview source needs a string. The item is
 * not dropped, as that would shift the indexes of those after it.
 */
const previewOf = ({ image_url, headers }: SourceItem, title?: string): SourcePreviewSource => ({
  uri: image_url ?? '',
  title,
  mediaType: 'image',
  headers,
});

export function SourceContentImageMulti({
  sourceList,
  sourceTitle,
  hideDownloadAddAnim,
  noticeTip,
}: Props) {
  const selection = useSelection(sourceList, 'all');
  // The preview gets the whole list and not just the selection, so an index means the same picture
  // here and there.
  const preview = (index: number) =>
    openSourcePreview(index, () => sourceList.map((item) => previewOf(item, sourceTitle)));
  return (
    <MultiLayout
      sourceList={sourceList}
      selection={selection}
      noticeTip={noticeTip}
      onItemPress={preview}
      renderItem={({ image_url: uri, headers }) => (
        <Image source={buildFastImageSource({ uri, headers })} style={styles.picture} />
      )}
    >
      <MediaActions
        selection={selection}
        saveWidth={106}
        title={sourceTitle || DEFAULT_IMAGE_TITLE}
        hideDownloadAddAnim={hideDownloadAddAnim}
        linkOf={({ image_url }) => image_url}
        optionsOf={imageDownloadOptions}
      />
    </MultiLayout>
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
