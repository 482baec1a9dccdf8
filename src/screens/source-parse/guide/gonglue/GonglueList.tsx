/*
 * Lists guide entries and keeps track of the one entry that is live. Visibility changes and taps
 * on a cover both write to that state, and each row is compared with it by identity to choose
 * between a player and a cover. A new entries array resets the choice to its first video.
 */
import { useMemo, useState } from 'react';
import { FlatList, type ViewToken } from 'react-native';
import type { GonglueEntry } from '@/media/player';
import { scale } from '@/theme';
import { GonglueRow } from './GonglueRow';

/** A row counts as viewed when most of it has been visible for a moment. */
const SEEN = { itemVisiblePercentThreshold: 55, minimumViewTime: 120 };
const PICTURE_WIDTH = 251 * scale;

const hasVideo = (entry: GonglueEntry) => !!entry.video_url;

/** Videos come first. */
export const arrange = (entries: GonglueEntry[]): GonglueEntry[] => [
  ...entries.filter(hasVideo),
  ...entries.filter((entry) => !hasVideo(entry)),
];

interface Props {
  entries: GonglueEntry[];
  /** 0 until it is measured. */
  contentWidth: number;
  isBesideMenu: boolean;
}

/** Guide pictures and videos. Only the visible video has a player. */
export function GonglueList({ entries, contentWidth, isBesideMenu }: Props) {
  const rows = useMemo(() => arrange(entries), [entries]);
  // Stays 0 until the list is laid out, and videos are 220 high meanwhile. After that they take
  // the list's height less 10, but at least 200: a list of 500 gives 490, and one of 180 gives
  // 200.
  const [height, setHeight] = useState(0);
  const [live, setLive] = useState({ entries, row: rows.find(hasVideo) });
  // Setting state while rendering makes React render again before it shows anything, so a row of
  // the previous entries is never live among the new ones. The condition is false on the second
  // pass, which ends the repetition.
  if (live.entries !== entries) setLive({ entries, row: rows.find(hasVideo) });

  // FlatList does not accept a different onViewableItemsChanged after mounting, so this function
  // is created once. It reads the state through the updater because it would otherwise see the
  // values of the first render.
  const follow = useMemo(
    () =>
      ({ viewableItems }: { viewableItems: ViewToken<GonglueEntry>[] }) => {
        // The first visible video in list order wins. If none is in view, no row is live.
        const row = viewableItems.map(({ item }) => item).find(hasVideo);
        setLive((known) => ({ ...known, row }));
      },
    [],
  );

  const pictureWidth = contentWidth ? Math.min(PICTURE_WIDTH, contentWidth) : PICTURE_WIDTH;
  return (
    <FlatList
      data={rows}
      extraData={[live, height, pictureWidth]}
      keyExtractor={(_, index) => String(index)}
      initialNumToRender={3}
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onViewableItemsChanged={follow}
      viewabilityConfig={SEEN}
      renderItem={({ item }) => (
        <GonglueRow
          entry={item}
          isLive={item === live.row}
          onActivate={() => setLive({ entries, row: item })}
          videoHeight={height ? Math.max(200, height - 10) : 220}
          videoMaxWidth={isBesideMenu ? undefined : PICTURE_WIDTH}
          pictureWidth={pictureWidth}
        />
      )}
    />
  );
}
