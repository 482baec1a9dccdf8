/*
 * Draws a square that stands for a file: the picture itself for images and videos, a drawn folder,
 * or else up to four letters of the extension.
 */
import { Image, Text, View } from 'react-native';
import { nameOf, typeOf } from './files.web';
import { ink } from './look.web';

const box = { width: 44, height: 44, borderRadius: 10, backgroundColor: ink.ground };

/**
 * The negative margin slides the front over the lower 5 points of the tab, so 3 of its 8 stay
 * visible.
 */
const Folder = () => (
  <View>
    <View
      style={{
        width: 12,
        height: 8,
        marginBottom: -5,
        borderRadius: 2,
        backgroundColor: '#F5A623',
      }}
    />
    <View style={{ width: 26, height: 18, borderRadius: 3, backgroundColor: '#FFC53D' }} />
  </View>
);

/** Thumbnail of a file, or its extension if there is none. */
export function FileIcon({ path, isFolder }: { path: string; isFolder?: boolean }) {
  // Folders are ruled out first, because one may be named like a picture.
  if (!isFolder && /^(image|video)\//.test(typeOf(path))) {
    return <Image source={{ uri: `file://${path}` }} style={box} />;
  }
  // Takes the last ending: a.tar.gz shows GZ, b.markdown shows MARK, and a name without one shows
  // a question mark.
  const ending = /\.(\w+)$/.exec(nameOf(path))?.[1];
  return (
    <View style={[box, { alignItems: 'center', justifyContent: 'center' }]}>
      {isFolder ? (
        <Folder />
      ) : (
        <Text style={{ fontSize: 11, color: ink.dim }}>
          {(ending ?? '?').slice(0, 4).toUpperCase()}
        </Text>
      )}
    </View>
  );
}
