/*
 * Shows one column of guides at a time, beside a menu if there are several. The page holds the
 * chosen index and the measured content width and passes both down to Column, which picks a layout
 * by the title of the column. A platform title gives one scrolling page; any other title gives the
 * video list with a button that stays below it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { clamp } from '@/services/clamp';
import { spacing } from '@/theme';
import type { GonglueColumn } from '../../model/guides';
import type { SourceInfoItem } from '../../model/parseResult';
import { ActionPicture } from './ActionPicture';
import { ColumnMenu, MENU_WIDTH } from './ColumnMenu';
import {
  getGonglueBarButtonMaxDisplayHeightPx,
  gongluePlatformChannelInnerOrFallback,
  isGongluePlatformChannelTitle,
} from './channel';
import { GonglueList } from './GonglueList';
import { GongluePlatformChannelBody } from './GongluePlatformChannelBody';

/**
 * Used for the gap in the page's row and for the width estimate, which have to agree.
 */
const GAP = 12;

interface ColumnProps {
  column?: GonglueColumn;
  width: number;
  isBesideMenu: boolean;
}

/**
 * One shared array keeps its identity between renders. GonglueList resets its live row when
 * entries changes, so a new empty array each time would cause needless resets.
 */
const noEntries: never[] = [];

/**
 * The page keys this by index, so choosing another column mounts a new one, and the scroll
 * position and the live row start afresh.
 */
function Column({ column, width, isBesideMenu }: ColumnProps) {
  // The column is undefined when the data has none. That leads to the list layout with no entries
  // and no button.
  const { title, gonglue_list = noEntries, button } = column ?? {};
  if (isGongluePlatformChannelTitle(title)) {
    return (
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: spacing.$20 }}
      >
        <GongluePlatformChannelBody
          gonglueList={gonglue_list}
          contentInnerWidth={width}
          button={button}
        />
      </ScrollView>
    );
  }
  const menuWidth = isBesideMenu ? MENU_WIDTH + GAP : 0;
  // While width is 0, the page estimate less the menu is used. With an estimate of 340 and a scale
  // of 1, a menu leaves 340 - (78 + 12) = 250.
  const buttonWidth = width || gongluePlatformChannelInnerOrFallback(0) - menuWidth;
  return (
    <>
      <GonglueList entries={gonglue_list} contentWidth={width} isBesideMenu={isBesideMenu} />
      {!!button?.image_url && (
        <View style={styles.button}>
          <ActionPicture
            uri={button.image_url}
            layoutWidth={buttonWidth}
            maxDisplayHeight={getGonglueBarButtonMaxDisplayHeightPx()}
            actions={button.dp_actions}
          />
        </View>
      )}
    </>
  );
}

/** Guides in columns, with a menu at the side if there are several. */
export function SubTabContentGonglue({ data }: { data: SourceInfoItem }) {
  const columns = data.column_list ?? [];
  const [chosen, setChosen] = useState(0);
  const [width, setWidth] = useState(0);
  // New data can have fewer columns than before: a choice of 3 among two columns becomes 1.
  const index = clamp(chosen, 0, columns.length - 1);
  // Stores the corrected index, so that the old choice does not come back if columns are added
  // later.
  if (index !== chosen) setChosen(index);
  const hasMenu = columns.length > 1;

  const measure = (measured: number) => {
    // Differences of up to half a unit are ignored, so that rounding in the layout does not cause
    // further renders.
    if (Math.abs(measured - width) > 0.5) setWidth(measured);
  };
  return (
    <View style={styles.page}>
      {hasMenu && <ColumnMenu columns={columns} selectedIndex={index} onSelect={setChosen} />}
      <View
        style={styles.content}
        onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}
      >
        <Column key={index} column={columns[index]} width={width} isBesideMenu={hasMenu} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row', gap: GAP, paddingHorizontal: spacing.page },
  content: { flex: 1 },
  button: { alignItems: 'center', marginTop: spacing.$10, marginBottom: spacing.$10 },
});
