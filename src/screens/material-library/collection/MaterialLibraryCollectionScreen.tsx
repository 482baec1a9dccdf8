/*
 * Shows one material collection, with a background and heading made from its cover above a
 * scrolling card of entries. The route parameters set up the shared controller when the screen
 * opens, and its observable state then drives the display. Sharing, retrying and loading more call
 * methods of the same controller. The layout type is computed from the route during render, so the
 * grid has its columns before the controller's delayed start.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { Fragment, useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import {
  AutoImage,
  Divider,
  keyed,
  LoadFailed,
  LoadMore,
  Screen,
  stripImageUriHashFragment,
  Text,
} from '@/components';
import { BlurView } from '@/platform/views';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_MATERIAL_LIBRARY_DEFAULT_BG } from '@/theme/pictures';
import { ShareHeader } from '../ShareHeader';
import { CollectionEntries } from './CollectionEntries';
import {
  layoutOf,
  MaterialLibraryCollectionController,
} from './MaterialLibraryCollectionController';

/**
 * Limits both sides of the cover and sets the height of its place, so the title doesn't move when
 * the cover appears.
 */
const COVER_SIDE = 94 * scale;

/**
 * Without a cover the default picture stands alone. With one, a blur and a white layer of 30%
 * opacity lie over it, and the layer stays when the blur is taken away.
 */
function TopBackground({ cover }: { cover: string }) {
  // The blur is mounted only while the screen has focus, so opening another screen on top removes
  // it.
  const isFocused = useIsFocused();
  return (
    <View style={styles.band}>
      <Image
        source={cover ? { uri: cover } : IMG_MATERIAL_LIBRARY_DEFAULT_BG}
        style={styles.picture}
      />
      {!!cover && isFocused && (
        <BlurView type="light" amount={10} style={StyleSheet.absoluteFill} />
      )}
      {!!cover && <View style={styles.overlay} />}
    </View>
  );
}

/**
 * The tag row keeps its height of 32 without tags, but has the frosted background only when there
 * are some. A divider precedes each tag except the first, so three tags have two dividers. The
 * title has a minimum height, which holds its place while `params` is unset.
 */
const TopContent = observer(({ cover }: { cover: string }) => {
  const { params, tagList } = MaterialLibraryCollectionController.shared();
  return (
    <View style={styles.top}>
      <View style={styles.coverPlace}>
        {!!cover && (
          <AutoImage
            source={{ uri: cover }}
            maxWidth={COVER_SIDE}
            maxHeight={COVER_SIDE}
            style={styles.cover}
          />
        )}
      </View>
      <Text text={params?.title} size="20" weight="600" numberOfLines={1} style={styles.title} />
      <View style={[styles.tags, tagList.length > 0 && styles.frosted]}>
        {keyed(tagList).map(([key, uri], index) => (
          <Fragment key={key}>
            {index > 0 && <Divider vertical margin={0} height={10} />}
            <AutoImage source={{ uri }} maxHeight={16.5} />
          </Fragment>
        ))}
      </View>
    </View>
  );
});

export const MaterialLibraryCollectionScreen = observer(
  ({ route }: ScreenProps<'MaterialLibraryCollection'>) => {
    const collection = MaterialLibraryCollectionController.shared();
    // Each level of the parameters may be missing, and the layout is then 'text'.
    const type = layoutOf(route.params?.media_param?.cid, route.params?.page);
    useEffect(() => {
      // Passes an object even if the route has no `media_param`, because the controller treats
      // missing `params` as still loading.
      collection.setup(route.params?.media_param ?? {}, type);
      // Works as a bare cleanup function because the controller binds its methods. When the route
      // parameters change, React runs it before the next `setup`, so the old entries and timer are
      // gone before the new load is scheduled.
      return collection.unload;
    }, [route.params]);

    // Read from the controller and not from the route, so the cover appears only once the start
    // delay has passed.
    const cover = stripImageUriHashFragment(collection.params?.source_url ?? '');
    // A failure takes the place of the list's end only while there are no entries. If a later page
    // fails, the entries and LoadMore stay, and the controller reports the error instead.
    return (
      <Screen backgroundColor={colors.white} safeAreaEdges={['bottom']}>
        <TopBackground cover={cover} />
        <ShareHeader onShare={collection.shareCollection} />
        <TopContent cover={cover} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styles.card}
          contentContainerStyle={styles.entries}
        >
          <CollectionEntries type={type} items={collection.sourceList} />
          {collection.list.hasFailed && !collection.sourceList.length ? (
            <LoadFailed onRetry={collection.getCollection} />
          ) : (
            <LoadMore
              loading={collection.loading}
              hasMore={collection.hasMore}
              onLoadMore={collection.getCollection}
            />
          )}
        </ScrollView>
      </Screen>
    );
  },
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * `band` is positioned absolutely and rendered first, so it lies behind the header and the heading
 * and takes up no room in the layout.
 */
const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 314 },
  picture: { width: '100%', height: '100%' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  top: { ...centred, gap: spacing.$10, paddingBottom: spacing.$16 },
  coverPlace: { ...centred, height: COVER_SIDE },
  cover: { borderRadius: radius.$14 },
  title: { minHeight: 28, marginHorizontal: spacing.$24 },
  tags: {
    ...centred,
    flexDirection: 'row',
    gap: spacing.$12,
    minWidth: 276,
    height: 32,
    paddingHorizontal: spacing.$16,
    borderRadius: 16,
  },
  frosted: { backgroundColor: colors.frosted },
  card: {
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
  entries: { gap: spacing.$20, padding: spacing.$12, paddingBottom: spacing.$24 },
});
