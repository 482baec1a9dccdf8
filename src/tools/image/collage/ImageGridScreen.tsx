/*
 * Lets the user arrange up to nine pictures freely on one sheet and export it. The tool loads the
 * pictures, and a `FreeCollage` derives their placements from their sizes. Drags in the preview
 * are converted from points to units of the ratio and change these placements. The preview and the
 * export both use the resulting `collage.sheet`, so they show the same arrangement.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Draggable, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import { fitInside, type Size } from '@/tools/common/geometry';
import { AspectRatioSelector } from '@/tools/common/layouts/AspectRatioSelector';
import { GRID_RATIOS } from '@/tools/common/layouts/ratios';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import type { Picture } from '../common/ImageListTool';
import { ImageListTool } from '../common/ImageListTool';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { placed, SheetView } from '../common/sheets/SheetView';
import { sheetsJob } from '../common/sheets/sheetsJob';
import { FreeCollage } from './FreeCollage';

/** In points. */
const MIN_SIDE = 40;
const HANDLE = 32;

interface PreviewProps {
  collage: FreeCollage;
  pictures: readonly Picture[];
  room: Size;
}

/**
 * `SheetView` draws the pictures; the draggable views above it take the touches and show the
 * border of the front picture.
 */
const Preview = observer(({ collage, pictures, room }: PreviewProps) => {
  const { sheet, placements, ratio } = collage;
  const shown = fitInside(room, ratio);
  // Points per unit of the ratio. If a 4:3 sheet is shown 300 points wide, this is 75, and a drag
  // by 30 points moves a picture by 0.4.
  const unit = shown.width / ratio.width;
  const front = placements.at(-1)!;
  // Keeps the order of the pictures, because a view that moves in the tree loses its touch.
  const grips = placements.map((place, zIndex) => ({ place, zIndex }));
  // `zIndex` was taken from the order of the placements before this sort, so the stacking stays
  // correct.
  grips.sort((a, b) => a.place.picture - b.place.picture);
  // Centres the handle on the lower right corner of the front picture, the only one that it
  // resizes. Its `zIndex` is one above that of the front picture.
  const corner = {
    left: (front.x + front.width) * unit - HANDLE / 2,
    top: (front.y + front.height) * unit - HANDLE / 2,
  };
  return (
    <View>
      <SheetView sheet={sheet} pictures={pictures} scale={shown.width / sheet.width} />
      {grips.map(({ place, zIndex }) => (
        <Draggable
          key={place.picture}
          accessibilityLabel={`图片${place.picture + 1}`}
          style={[placed(place, unit), { zIndex }, place === front && styles.front]}
          drag={{
            onStart() {
              // A move by zero brings the picture to the front without setting `isArranged`, so a
              // mere tap does not count as a change.
              collage.move(place, 0, 0);
              return place;
            },
            // Adds the distance to the placement from the start of the drag, not to the current
            // one, which has already been moved and clamped.
            onMove: (start, dx, dy) => collage.move(start, dx / unit, dy / unit),
          }}
        />
      ))}
      <Draggable
        accessibilityLabel="缩放"
        style={[controlStyles.centered, styles.handle, corner, { zIndex: placements.length }]}
        drag={{
          onStart: () => front,
          // The minimum is converted too: with 300 points per unit, 40 points are about 0.13, and
          // they apply to the longer side.
          onMove: (start, dx, dy) => collage.resize(start, dx / unit, dy / unit, MIN_SIDE / unit),
        }}
      >
        <View style={styles.dot} />
      </Draggable>
    </View>
  );
});

export const ImageGridScreen = toolScreen(
  ({ imagePaths }: ToolRouteParams<'ImageGrid'>) =>
    new ImageListTool(imagePaths, { least: 2, most: 9 }),
  ({ tool }) => {
    // Created once per mounted tool. The sizes are passed as a function because the list is still
    // empty at this time and is filled later.
    const [collage] = useState(
      () => new FreeCollage(() => tool.pictures.items.map(({ size }) => size)),
    );
    const pictures = tool.pictures.items;
    // Choosing another ratio discards the arrangement, so this list is then empty again.
    const { beforeBack, runExport } = useUnexported(() => collage.arrangedByHand);
    return (
      <SheetFrame
        tool={tool}
        title="自由拼图"
        outputSize={() => collage.sheet}
        preview={(room) => <Preview collage={collage} pictures={pictures} room={room} />}
        beforeBack={beforeBack}
        onExport={() =>
          runExport(() =>
            tool.exporting.run(sheetsJob('collage_image', [collage.sheet]), tool.files),
          )
        }
      >
        <Text text="比例" size="14" weight="500" style={styles.label} />
        <AspectRatioSelector
          ratios={GRID_RATIOS}
          selectedRatio={collage.ratio}
          onSelectRatio={collage.setRatio}
        />
      </SheetFrame>
    );
  },
);

const styles = StyleSheet.create({
  label: { paddingHorizontal: spacing.$16 },
  front: { borderWidth: 1.5, borderColor: colors.tint },
  handle: { position: 'absolute', width: HANDLE, height: HANDLE },
  dot: {
    width: 18,
    height: 18,
    borderWidth: 2,
    borderRadius: 9,
    borderColor: colors.white,
    backgroundColor: colors.tint,
  },
});
