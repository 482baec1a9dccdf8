import { Image, Text, View } from 'react-native';
import { nameOf, typeOf } from './files.web';
import { ink } from './look.web';

const box = { width: 44, height: 44, borderRadius: 10, backgroundColor: ink.ground };

/** A small picture of what a file holds, else its kind in letters. */
export function FileIcon({ path, isFolder }: { path: string; isFolder?: boolean }) {
  if (!isFolder && /^(image|video)\//.test(typeOf(path))) {
    return <Image source={{ uri: `file://${path}` }} style={box} />;
  }
  const ending = /\.(\w+)$/.exec(nameOf(path))?.[1];
  return (
    <View style={[box, { alignItems: 'center', justifyContent: 'center' }]}>
      <Text style={{ fontSize: isFolder ? 22 : 11, color: ink.dim }}>
        {isFolder ? '📁' : (ending ?? '?').slice(0, 4).toUpperCase()}
      </Text>
    </View>
  );
}
