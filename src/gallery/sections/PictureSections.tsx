/*
 * Shows the app's icons and images as two searchable catalogues. The icon list is merged once,
 * when the module loads, from the keyed icons and those pictures that no key refers to. Both
 * catalogues use the same component, which filters by name and shows the number of matches in its
 * title.
 */
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, TextInput, View } from 'react-native';
import { AutoImage, Text } from '@/components';
import { colors } from '@/theme';
import { ICONS } from '@/theme/pictures';
import * as iconPictures from '@/theme/pictures/iconPictures';
import * as images from '@/theme/pictures/images';
import { GalleryItem } from '../Section';

type Pictures = Record<string, ImageSourcePropType>;

/**
 * Compares the picture sources, not their names, since a picture may be exported under a name that
 * differs from its icon key.
 */
const reached = new Set<unknown>(Object.values(ICONS));
const keyless = Object.entries(iconPictures).filter(([, picture]) => !reached.has(picture));
/**
 * The keyed icons come first. If a name occurred in both, the later spread would win.
 */
const icons: Pictures = { ...ICONS, ...Object.fromEntries(keyless) };

const ownWidth = (picture: ImageSourcePropType) => Image.resolveAssetSource(picture).width;

/** All pictures in their own size, on a background that makes white ones visible. */
function Catalogue({ name, pictures, cell }: { name: string; pictures: Pictures; cell: number }) {
  const [wanted, setWanted] = useState('');
  // Case and outer spaces do not matter, and a blank search matches every key.
  const found = Object.entries(pictures).filter(([key]) =>
    key.toLowerCase().includes(wanted.trim().toLowerCase()),
  );
  // The 8 is the cell's padding of 4 on both sides. In a cell of 60, a picture 24 wide stays at
  // 24, while one 200 wide shrinks to 52.
  return (
    <GalleryItem name={`${name} · ${found.length}`}>
      <TextInput
        placeholder="查找"
        placeholderTextColor={colors.textDim}
        value={wanted}
        onChangeText={setWanted}
        style={styles.search}
      />
      <View style={styles.grid}>
        {found.map(([key, picture]) => (
          <View key={key} style={[styles.cell, { width: cell }]}>
            <AutoImage source={picture} maxWidth={Math.min(ownWidth(picture), cell - 8)} />
            <Text text={key.replace('IMG_', '').toLowerCase()} size="9" style={styles.key} />
          </View>
        ))}
      </View>
    </GalleryItem>
  );
}

export const IconSection = () => <Catalogue name="Icon" pictures={icons} cell={60} />;
export const ImageSection = () => <Catalogue name="IMG_" pictures={images} cell={160} />;

const styles = StyleSheet.create({
  search: { padding: 8, borderRadius: 8, backgroundColor: colors.white, fontSize: 14 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  cell: {
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    padding: 4,
    borderRadius: 6,
    backgroundColor: '#D5DDEB',
  },
  key: { color: colors.text, textAlign: 'center', wordBreak: 'break-all' } as object,
});
