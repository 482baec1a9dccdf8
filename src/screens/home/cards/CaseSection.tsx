/*
 * Renders zones of linked pictures, one titled row per zone, each scrolling sideways on its own.
 * The zone decides how wide its pictures are, and the picture's address decides how high. The same
 * onMorePress is handed to the headings of all zones and gets no zone from here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  ActionLink,
  getImageRatioFromUri,
  keyed,
  RemoteImage,
  SectionHeading,
  Text,
} from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { CaseZoneData, LinkedPicture } from '../model/types';

/**
 * The ratio is width over height: a width of 168 and a ratio of 1.5 give a height of 112. Without
 * a ratio the picture is square.
 */
function CaseZoneItem({ item, width }: { item: LinkedPicture; width: number }) {
  // Use only the size in the fragment: a query may request another size from the host.
  const height = width / (getImageRatioFromUri(item.image?.split('#')[1]) ?? 1);
  return (
    <ActionLink actions={item.actions} style={{ width }}>
      <RemoteImage uri={item.image} style={[styles.picture, { width, height }]} />
      {!!item.title && (
        <Text text={item.title} size="12" weight="500" numberOfLines={1} style={styles.title} />
      )}
    </ActionLink>
  );
}

interface Props {
  /** Adds a "查看全部" button to each zone. */
  onMorePress?(): void;
}

const CaseZone = ({ data, onMorePress }: Props & { data: CaseZoneData }) => (
  <View style={styles.zone}>
    <SectionHeading title={data.title} weight="600" onMorePress={onMorePress} />
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {keyed(data.item_list, (item) => item.image).map(([key, item]) => (
        <CaseZoneItem key={key} item={item} width={data.is_big ? 168 : 80} />
      ))}
    </ScrollView>
  </View>
);

/** Titled rows of pictures. */
export function CaseSection({ data, onMorePress }: Props & { data?: CaseZoneData[] }) {
  // Missing and empty data both render nothing, so no empty container takes part in the parent's
  // layout.
  if (!data?.length) return null;
  return (
    <View style={styles.zones}>
      {keyed(data, (zone) => zone.title).map(([key, zone]) => (
        <CaseZone key={key} data={zone} onMorePress={onMorePress} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  zones: { gap: spacing.$16 },
  zone: { gap: spacing.$12 },
  row: { gap: spacing.$8, paddingHorizontal: spacing.page },
  picture: { borderRadius: radius.$12, backgroundColor: colors.border },
  title: { marginTop: spacing.$8, textAlign: 'center' },
});
