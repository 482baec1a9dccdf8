import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import type { RecordDetailInfo } from '../model/types';
import { FactRow } from './FactRow';

const PICTURE_WIDTH = 225;

/** Returns width divided by height, or 1 if the size cannot be read. */
const getImageRatio = (uri: string): Promise<number> =>
  new Promise((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve(width && height ? width / height : 1),
      () => resolve(1),
    );
  });

/** Rendered together, so that the layout doesn't shift. */
function Pictures({ uris }: { uris: string[] }) {
  const [ratios, setRatios] = useState<number[]>([]);
  useEffect(() => void Promise.all(uris.map(getImageRatio)).then(setRatios), [uris]);
  return ratios.map((ratio, index) => (
    <Image
      // biome-ignore lint/suspicious/noArrayIndexKey: one picture may be there twice
      key={index}
      source={{ uri: uris[index] }}
      style={[styles.picture, { height: PICTURE_WIDTH / ratio }]}
    />
  ));
}

export const DetailRows = ({ items = [] }: { items: RecordDetailInfo['item_list'] }) =>
  items
    .flatMap((item) => Object.entries(item ?? {}))
    .map(([label, value], index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a label may be there twice
      <View key={index} style={styles.row}>
        <FactRow label={label} value={Array.isArray(value) ? '' : String(value ?? '')} />
        {Array.isArray(value) && <Pictures uris={value} />}
      </View>
    ));

const styles = StyleSheet.create({
  row: { gap: spacing.$8, marginTop: spacing.$12 },
  picture: { width: PICTURE_WIDTH, alignSelf: 'center', borderRadius: radius.$8 },
});
