/*
 * Renders materials as paged rows: `MaterialList` for a group or search results, and
 * `ContentUserUpload` for the user's own sounds below an import card. Both read a `PagedList` as
 * observers and share the `paging` settings, so further pages load on a tap and there is no pull
 * to refresh. The rows reach the library through context, whereas the import card gets it as a
 * prop.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, LoadMore, PagedRows, Text } from '@/components';
import type { PagedList } from '@/services/PagedList';
import { colors, radius, spacing } from '@/theme';
import { IMG_DUBBING_EMPTY } from '@/theme/pictures';
import type { Material } from './api';
import { looks } from './looks';
import { type MaterialLibrary, sourceIdOf } from './MaterialLibrary';
import { MaterialRow, OwnUploadRow } from './MaterialRow';

/**
 * `handled` lets a tap on a row's button work while the search keyboard is open, instead of only
 * closing the keyboard.
 */
const paging = {
  keyOf: sourceIdOf,
  loadsMore: 'tap',
  isRefreshable: false,
  keyboardShouldPersistTaps: 'handled',
} as const;

/**
 * Waits for `hasLoaded`, so the empty state doesn't show before the first answer.
 */
const isEmpty = ({ hasLoaded, items }: PagedList<Material>) => hasLoaded && !items.length;

/** The materials of a group, or search results. */
export const MaterialList = observer(
  ({ list, emptyText }: { list: PagedList<Material>; emptyText: string }) =>
    isEmpty(list) ? (
      <View style={styles.empty}>
        <Image source={IMG_DUBBING_EMPTY} style={styles.emptyPicture} />
        <Text text={emptyText} size="14" style={styles.dim} />
      </View>
    ) : (
      <PagedRows {...paging} list={list} Row={MaterialRow} contentContainerStyle={styles.rows} />
    ),
);

/**
 * Both buttons end in `didImportButtonClicked`, which picks, uploads and loads the list again.
 * Errors are reported there, so the card handles no result.
 */
function ImportCard({ library }: { library: MaterialLibrary }) {
  const { importIcon, importText, ownHeading } = looks[library.kind];
  const button = {
    type: 'secondary',
    textProps: { size: '13', weight: '500' },
    style: styles.button,
  } as const;
  return (
    <View style={styles.top}>
      <View style={styles.card}>
        <Icon icon={importIcon} size={80} />
        <Text text={importText} size="14" weight="500" />
        <View style={styles.line}>
          <Button
            {...button}
            text="从相册导入"
            iconProps={{ icon: 'image_5', size: 16 }}
            onPress={() => library.didImportButtonClicked('album')}
          />
          <Button
            {...button}
            text="从文件导入"
            iconProps={{ icon: 'folder_2', size: 16 }}
            onPress={() => library.didImportButtonClicked('document')}
          />
        </View>
      </View>
      <View style={styles.line}>
        <Text text={ownHeading} size="14" weight="600" />
        <Text text="(左滑可删除)" size="12" style={styles.dim} />
      </View>
    </View>
  );
}

/**
 * The import card has to stay visible without any uploads, so only `ListEmptyComponent` is
 * replaced here, not the whole list as in `MaterialList`. When the list isn't empty, the spread
 * value is false and adds no prop.
 */
export const ContentUserUpload = observer(({ library }: { library: MaterialLibrary }) => (
  <PagedRows
    {...paging}
    {...(isEmpty(library.list) && {
      ListEmptyComponent: <LoadMore style={styles.end} />,
    })}
    list={library.list}
    Row={OwnUploadRow}
    ListHeaderComponent={<ImportCard library={library} />}
  />
));

const styles = StyleSheet.create({
  end: { marginTop: spacing.$24 },
  rows: { paddingTop: spacing.$4 },
  empty: { alignItems: 'center', gap: spacing.$12, paddingTop: 140 },
  emptyPicture: { width: 106, height: 106 },
  dim: { color: colors.textDim },
  top: { gap: spacing.$16, padding: spacing.$12, paddingBottom: spacing.$4 },
  card: {
    alignItems: 'center',
    gap: spacing.$10,
    padding: spacing.$12,
    borderRadius: radius.$14,
    backgroundColor: colors.fill,
  },
  line: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  button: { flex: 1, height: 36, borderRadius: radius.$10 },
});
