/*
 * Joins 2 to 20 pictures in a column or a row, with a scrollable preview above the list of
 * pictures and the choice of direction. The sheet is derived on each render from the picture sizes
 * and the direction, and preview, output size and export share it, so that what is shown is what
 * gets exported. Only the direction is local state; the pictures belong to the tool.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { spacing } from '@/theme';
import {
  IMG_IMAGE_SPLICE_HORIZONTAL_OFF,
  IMG_IMAGE_SPLICE_HORIZONTAL_ON,
  IMG_IMAGE_SPLICE_VERTICAL_OFF,
  IMG_IMAGE_SPLICE_VERTICAL_ON,
} from '@/theme/pictures';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import type { Size } from '@/tools/common/geometry';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageThumbnailList } from '@/tools/image/common/ImageThumbnailList';
import { ImageListTool } from '../common/ImageListTool';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { SheetView } from '../common/sheets/SheetView';
import { sheetsJob } from '../common/sheets/sheetsJob';
import { spliceSheet } from './spliceSheet';

/**
 * The tiles are matched by `isVertical` and not by identity, so each direction may occur only once
 * here.
 */
const DIRECTIONS = [
  {
    label: '竖向拼接',
    isVertical: true,
    on: IMG_IMAGE_SPLICE_VERTICAL_ON,
    off: IMG_IMAGE_SPLICE_VERTICAL_OFF,
  },
  {
    label: '横向拼接',
    isVertical: false,
    on: IMG_IMAGE_SPLICE_HORIZONTAL_ON,
    off: IMG_IMAGE_SPLICE_HORIZONTAL_OFF,
  },
];
/**
 * The joined picture takes this fraction of the stage's breadth, so that several pictures are
 * visible.
 */
const PREVIEW_SHARE = 0.7;

/** Joins pictures to a long one. */
export const ImageSpliceScreen = toolScreen(
  ({ imagePaths }: ToolRouteParams<'ImageSplice'>) =>
    new ImageListTool(imagePaths, { least: 2, most: 20 }),
  ({ tool }) => {
    const [isVertical, setVertical] = useState(true);
    const pictures = tool.pictures.items;
    const sizes = pictures.map(({ size }) => size);
    // An empty list must not reach `spliceSheet`, as the maximum of no breadths is -Infinity.
    const sheet = sizes.length ? spliceSheet(sizes, isVertical) : undefined;
    // A single picture still gives a sheet and a preview; this text goes along with the job when
    // the user exports.
    const validationError = pictures.length < 2 ? '请至少选择2张图片' : undefined;

    // The key changes with the direction, so the scroll view is mounted anew and starts at its
    // beginning instead of keeping an offset of the other axis. In a room 400 wide, a column 1000
    // wide gets the scale 0.7 * 400 / 1000 = 0.28 and is drawn 280 wide.
    const preview = (room: Size) =>
      sheet && (
        <ScrollView
          key={`${isVertical}`}
          horizontal={!isVertical}
          style={StyleSheet.absoluteFill}
          contentContainerStyle={styles.scrolled}
        >
          <SheetView
            sheet={sheet}
            pictures={pictures}
            scale={
              PREVIEW_SHARE * (isVertical ? room.width / sheet.width : room.height / sheet.height)
            }
          />
        </ScrollView>
      );

    return (
      <SheetFrame
        tool={tool}
        title="图片拼接"
        outputSize={() => sheet}
        preview={preview}
        onExport={() =>
          tool.exporting.run(
            sheetsJob('spliced_image', sheet ? [sheet] : []),
            tool.files,
            validationError,
          )
        }
      >
        <ImageThumbnailList
          list={tool.pictures}
          onDelete={tool.remove}
          onAddMore={tool.room ? () => tool.pickMore() : undefined}
        />
        <OptionTiles
          options={DIRECTIONS}
          columns={2}
          labelOf={({ label }) => label}
          isSelected={(direction) => direction.isVertical === isVertical}
          onSelect={(direction) => setVertical(direction.isVertical)}
          renderPicture={({ on, off }, { selected }) => (
            <Image source={selected ? on : off} resizeMode="contain" style={styles.icon} />
          )}
          style={styles.directions}
        />
      </SheetFrame>
    );
  },
);

/**
 * With `flexGrow` the content is at least as large as the stage, so a short sheet is centred while
 * a long one still scrolls.
 */
const styles = StyleSheet.create({
  scrolled: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  directions: { paddingHorizontal: 64, paddingVertical: spacing.$12 },
  icon: { width: 40, height: 40 },
});
