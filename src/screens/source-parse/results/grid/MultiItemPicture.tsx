/*
 * Draws what a cell shows for its item, depending on the kind. Text and audio return early,
 * because neither loads a remote picture: one prints the caption, the other uses a bundled poster.
 * Images and videos share the last branch, where a video differs by its picture's URL and by a
 * play icon on a dimmed layer.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { IMG_SOURCE_PARSE_AUDIO_POSTER_MULTI } from '@/theme/pictures';
import type { SourceItem, SourceKind } from '../../model/parseResult';
import { buildFastImageSource } from '../components/pictureSource';

/** Content of an item's cell. */
export function MultiItemPicture({ kind, item }: { kind: SourceKind; item: SourceItem }) {
  const { cover_url, image_url, headers, text } = item;
  if (kind === 'text') return <Text text={text} size="12" style={styles.text} />;
  if (kind === 'audio') {
    return <Image source={IMG_SOURCE_PARSE_AUDIO_POSTER_MULTI} style={styles.picture} />;
  }
  // A video is represented by its cover, as `image_url` is read only for images.
  const uri = kind === 'video' ? cover_url : image_url;
  // Without a URL this is undefined, and the cell stays blank apart from a video's overlay.
  const source = buildFastImageSource({ uri, headers });
  return (
    <>
      <Image source={source} resizeMode="cover" style={styles.picture} />
      {kind === 'video' && (
        <View style={styles.overlay}>
          <View style={styles.play}>
            <Icon icon="play_3" size={26} />
          </View>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  text: { padding: 10, paddingTop: 32 },
  picture: { width: '100%', height: '100%' },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000059',
  },
  play: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: '#AFA5A2',
  },
});
