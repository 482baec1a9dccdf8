/*
 * Shows one picture in a small card that opens a preview when tapped and has buttons to copy its
 * link and to save it. The URL and its headers come from the same item and are passed on together,
 * since a picture that needs headers would not load without them. Copying and saving each report
 * an analytics event first.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Button } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { radius } from '@/theme';
import type { SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import { imageDownloadOptions } from '../../saving/downloadOptions';
import { pointOf, saveFromTap } from '../../saving/saveFromTap';
import { buildFastImageSource } from '../components/pictureSource';
import type { SourcePreviewSource } from '../preview/SourcePreviewSource';
import { CardActions, CardButton, SmallCard } from './GridCard';
import { PlaceholderImage } from './PlaceholderImage';

/** A cover, or a post's only picture. */
export function SourceContentGridImage({ data, sourceTitle }: Props) {
  const { image_url, headers } = data;

  // The preview expects a list and a position, so the picture becomes a list of one with index 0.
  function onPosterPress() {
    const shown: SourcePreviewSource = {
      uri: image_url ?? '',
      title: sourceTitle,
      mediaType: 'image',
      headers,
    };
    navigate('SourcePreview', { activeIndex: 0, sourceList: [shown] });
  }

  // The event is sent whatever `copyLinks` returns, so it counts taps.
  function copyLink() {
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: 'image' });
    copyLinks([image_url], { isRemembered: false });
  }

  return (
    <SmallCard>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="查看图片"
        activeOpacity={0.8}
        onPress={onPosterPress}
      >
        <PlaceholderImage
          source={buildFastImageSource({ uri: image_url, headers })}
          placeholder="image"
          style={styles.poster}
        />
      </TouchableOpacity>
      <CardActions>
        <Button
          type="info"
          accessibilityLabel="复制链接"
          iconProps={{ icon: 'copy_4', size: 16 }}
          radius={radius.$8}
          style={styles.square}
          onPress={copyLink}
        />
        <CardButton
          flex={1}
          type="secondary"
          text="保存封面"
          enableHaptics
          onPress={(event) => {
            // `saveFromTap` takes a list because sections with several items use it too; here it
            // gets a single entry.
            UmengHelper.onEvent(UmengEventId.EventAddedDownloadPage, { media_kind: 'image' });
            saveFromTap(pointOf(event), [imageDownloadOptions(data, sourceTitle)]);
          }}
        />
      </CardActions>
    </SmallCard>
  );
}

interface Props {
  data: SourceItem;
  /**
   * Used both as the title in the preview and for the download options. The callers fall back from
   * the caption to the tab's title and then to a fixed text, so it is not empty.
   */
  sourceTitle: string;
}

/**
 * The square copy button keeps its width, and the save button takes the rest of the row through
 * its `flex`.
 */
const styles = StyleSheet.create({
  poster: { width: '100%', height: 88, borderRadius: radius.$8 },
  square: { width: 32, height: 32 },
});
