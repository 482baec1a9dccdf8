/*
 * Shows the start page of the sniffing browser: a slogan and, if there is any, the history as a
 * grid of tiles. The entries come from the `history` of the shared `SniffController`. A tap passes
 * the address of the tile to `setUrl`, and a long press removes the entry, which redraws the list
 * through the observer.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { AutoImage, Button, Grid, Text } from '@/components';
import { hapticMedium } from '@/services/haptics';
import { quietly } from '@/services/quietly';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_SNIFF_SLOGAN } from '@/theme/pictures';
import { SniffController } from '../store/SniffController';
import { getDisplayTitle, type SniffHistoryEntry } from '../store/SniffHistory';

function HistoryItem({ entry }: { entry: SniffHistoryEntry }) {
  const { setUrl, history } = SniffController.shared();
  const { url, favicon } = entry;
  const title = getDisplayTitle(entry);
  // Holds the address of the loaded icon rather than a flag. If the favicon changes, the old icon
  // stays until the new one has loaded.
  const [loadedIcon, setLoadedIcon] = useState<string>();
  useEffect(() => {
    // The icon is set only after a successful prefetch. An entry with no favicon, or one that
    // can't be loaded, keeps its letter instead of an empty square.
    if (favicon) quietly(Image.prefetch(favicon).then(() => setLoadedIcon(favicon)));
  }, [favicon]);
  // Removes by address, which is also the key of the tile. There is no confirmation; the vibration
  // is the only feedback apart from the tile going away.
  const remove = () => {
    hapticMedium();
    history.removeHistory(url);
  };
  // The letter is the first character of the trimmed title: `  news` gives `n`, and a blank title
  // gives `?`. Spreading the string splits it by code points, so an emoji that takes two UTF-16
  // units isn't cut in half.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={title}
      style={styles.tile}
      onPress={() => setUrl(url)}
      onLongPress={remove}
    >
      <View style={styles.square}>
        {loadedIcon ? (
          <Image source={{ uri: loadedIcon }} style={styles.icon} />
        ) : (
          <Text text={[...title.trim()][0] ?? '?'} size="20" weight="600" style={styles.letter} />
        )}
      </View>
      <Text text={title} size="12" numberOfLines={1} style={styles.name} />
    </TouchableOpacity>
  );
}

export const Blank = observer(() => {
  const { historyList, clearHistory } = SniffController.shared().history;
  // `handled` lets a tile react to the first tap while the keyboard is open; by default, that tap
  // would only close the keyboard. With an empty history, the heading and the clear button are
  // hidden too.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <AutoImage source={IMG_SNIFF_SLOGAN} maxWidth={343 * scale} style={styles.slogan} />
      {historyList.length > 0 && (
        <>
          <View style={styles.heading}>
            <Text text="历史记录" size="15" weight="600" />
            <Button
              type="text"
              text="清空"
              textProps={{ size: '13' }}
              hitSlop={10}
              onPress={clearHistory}
            />
          </View>
          <Grid columns={4} gap={spacing.$14}>
            {historyList.map((entry) => (
              <HistoryItem key={entry.url} entry={entry} />
            ))}
          </Grid>
        </>
      )}
    </ScrollView>
  );
});

/**
 * `maxWidth` on `name` keeps a long title within its column, where it is cut to one line. The tile
 * centers its children, so the text would otherwise take its own width.
 */
const styles = StyleSheet.create({
  page: { gap: spacing.$14, padding: spacing.$16 },
  slogan: { alignSelf: 'center', marginVertical: spacing.$16 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  tile: { alignItems: 'center', gap: spacing.$6 },
  square: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$14,
    backgroundColor: colors.tintFill,
  },
  icon: { width: 28, height: 28, borderRadius: radius.$6 },
  letter: { color: colors.tint },
  name: { maxWidth: '100%', color: colors.textSecondary },
});
