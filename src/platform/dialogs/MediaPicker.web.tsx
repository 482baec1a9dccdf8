/*
 * Lets the user choose photos and videos from the phone's album, or add some from the computer
 * first. The album is read page by page as the list is scrolled, and the chosen assets are kept
 * apart from it in the order they were pressed. With a limit of 1, a press answers at once;
 * otherwise the finish button does. Before answering, each chosen asset is turned into the form
 * the caller expects, which needs a look at its file.
 */
import { useEffect, useState } from 'react';
import { FlatList, Image, Pressable, Text, View } from 'react-native';
import type { AlbumAsset, AssetType, PickedMedia } from '../contracts/PhotoAlbum';
import { fileSystem } from '../fileSystem';
import { module } from '../module.web';
import { storage } from './files.web';
import { ink, look } from './look.web';
import { Button, Frame } from './parts.web';
import { receiveFiles } from './receive.web';
import type { Shown } from './shownDialog.web';

const album = module('PhotoAlbum');
const assetTypes = { photo: 'Photos', video: 'Videos', mixed: 'All' } as const;
/**
 * What the computer's file chooser offers for each media type; the map above holds the album's own
 * names for the same choice.
 */
const mimes = { photo: ['image/*'], video: ['video/*'], mixed: ['image/*', 'video/*'] };

/**
 * Holds the assets read so far and the cursor of the next page. The list is undefined until the
 * first page arrives, so that reading can be told from an empty album.
 */
function useAlbum(assetType: AssetType) {
  const [assets, setAssets] = useState<AlbumAsset[]>();
  const [cursor, setCursor] = useState<string>();
  // Without a cursor the page replaces the list, as on the first read and on a reload; with one it
  // is appended.
  const load = async (after?: string) => {
    const page = await album?.assets({ assetType, first: 60, after });
    if (!page) return;
    setAssets((known) => [...((after && known) || []), ...page.assets]);
    // Clearing the cursor after the last page turns further calls of more into no-ops.
    setCursor(page.hasNextPage ? page.endCursor : undefined);
  };
  useEffect(() => void load(), []);
  return { assets, reload: () => load(), more: () => cursor && load(cursor) };
}

/**
 * Reads the size from the file system. A duration of 0 becomes undefined.
 */
const describe = async (asset: AlbumAsset): Promise<PickedMedia> => ({
  uri: asset.uri,
  fileName: asset.filename,
  duration: asset.playableDuration || undefined,
  width: asset.width,
  height: asset.height,
  fileSize: (await fileSystem?.stat(asset.uri))?.size,
});

export function MediaPicker({ data, answer }: Shown<'media'>) {
  const { mediaType, selectionLimit } = data;
  const { assets, reload, more } = useAlbum(assetTypes[mediaType]);
  const [chosen, setChosen] = useState<AlbumAsset[]>([]);
  // Files are looked up in parallel, but the answer keeps the order of selection.
  const finish = async (list: AlbumAsset[]) => answer(await Promise.all(list.map(describe)));
  // Toggles an asset. With a limit of 3 and A and B chosen, pressing B leaves A, pressing C adds
  // it as third, and a fourth is then ignored. A limit of 0 means no limit.
  const press = (asset: AlbumAsset) => {
    // Compared by URI, since a reload brings new objects for the same assets. The list gets
    // shorter exactly when the asset was already chosen.
    const others = chosen.filter((other) => other.uri !== asset.uri);
    if (selectionLimit === 1) void finish([asset]);
    else if (others.length < chosen.length) setChosen(others);
    else if (!selectionLimit || chosen.length < selectionLimit) setChosen([...chosen, asset]);
  };
  const receive = async () => {
    const options = { types: mimes[mediaType], multiple: selectionLimit !== 1 };
    // New files go to the camera folder, and the album is then read from the start so that they
    // can show up. Without any, the list and its scrolled pages are left alone.
    if ((await receiveFiles(`${storage}/DCIM/Camera`, options)).length) await reload();
  };
  return (
    <Frame kind="full" title="选择照片和视频" close={() => answer('closed')}>
      <View style={[look.row, { padding: 16 }]}>
        <Text style={[look.title, { flex: 1 }]}>选择照片和视频</Text>
        <Button text="取消" onPress={() => answer('closed')} />
      </View>
      <FlatList
        data={assets}
        numColumns={3}
        keyExtractor={(asset) => asset.uri}
        onEndReached={more}
        ListEmptyComponent={
          <Text style={[look.small, { padding: 16 }]}>{assets ? '相册是空的' : '正在读取…'}</Text>
        }
        renderItem={({ item }) => (
          <Tile
            asset={item}
            place={chosen.findIndex(({ uri }) => uri === item.uri) + 1}
            onPress={() => press(item)}
          />
        )}
      />
      <View style={[look.row, { padding: 16 }]}>
        <Button style={{ flex: 1 }} text="从这台电脑添加" onPress={receive} />
        {selectionLimit !== 1 && (
          <Button
            main
            style={{ flex: 1 }}
            text={`完成（${chosen.length}）`}
            disabled={!chosen.length}
            onPress={() => void finish(chosen)}
          />
        )}
      </View>
    </Frame>
  );
}

interface TileProps {
  asset: AlbumAsset;
  /** Position in the selection; 0 if not selected. */
  place: number;
  onPress(): void;
}

/**
 * Draws one third of a row, dimmed and numbered if chosen. A video of 75.4 seconds is labelled
 * 1:15.
 */
const Tile = ({ asset, place, onPress }: TileProps) => (
  <Pressable
    role="button"
    aria-label={asset.filename}
    onPress={onPress}
    style={{ width: '33.33%', aspectRatio: 1, padding: 1 }}
  >
    <Image source={{ uri: asset.uri }} style={{ flex: 1, opacity: place ? 0.6 : 1 }} />
    {asset.mediaType === 'video' && (
      <Text style={{ position: 'absolute', right: 6, bottom: 4, color: ink.white, fontSize: 12 }}>
        {Math.floor(asset.playableDuration / 60)}:
        {String(Math.floor(asset.playableDuration % 60)).padStart(2, '0')}
      </Text>
    )}
    {place > 0 && (
      <Text
        style={{
          position: 'absolute',
          top: 6,
          right: 6,
          width: 22,
          height: 22,
          borderRadius: 11,
          backgroundColor: ink.accent,
          color: ink.white,
          textAlign: 'center',
          lineHeight: 22,
        }}
      >
        {place}
      </Text>
    )}
  </Pressable>
);
