/*
 * Connects one picture and its cut settings to a preview and an export. Each render derives the
 * sheets from both, and the same sheets give the output size, the export job and the number of
 * hidden badges. During the export, the job asks for a badge by sheet index, and the matching
 * hidden view is captured as a PNG.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { captureView } from '@/platform/views';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageListTool } from '../common/ImageListTool';
import { CutPreview } from '../common/sheets/CutPreview';
import { cutSheets } from '../common/sheets/cutSheets';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { type DrawBadge, sheetsJob } from '../common/sheets/sheetsJob';
import { CoverPanel } from './CoverPanel';
import { CoverSettings } from './CoverSettings';
import { NumberBadge } from './NumberBadge';

/** Cuts a picture into numbered covers, which form the whole picture in a profile's grid. */
export const ImageThreeCoverScreen = toolScreen(
  ({ imagePath }: ToolRouteParams<'ImageThreeCover'>) =>
    new ImageListTool(imagePath ? [imagePath] : [], { most: 1 }),
  ({ tool }) => {
    // The initialiser runs once, so the settings survive later renders.
    const [settings] = useState(() => new CoverSettings());
    const { cut } = settings;
    const [picture] = tool.pictures.items;
    const sheets = picture ? cutSheets(picture.size, cut) : [];
    const badgeOf = (index: number) => <NumberBadge number={index + 1} look={cut.numberStyle} />;
    const badges = useRef<(View | null)[]>([]);
    // The badge is looked up when the job asks for it, not when the job is created. `width` is the
    // side in pixels that the sheet needs, independent of the view's own size.
    const drawBadge: DrawBadge = (index, path, width) =>
      captureView({ current: badges.current[index] ?? null }, path, { width });

    return (
      <SheetFrame
        tool={tool}
        title="三联封面"
        outputSize={() => sheets[0]}
        preview={(room) =>
          picture && (
            <CutPreview
              picture={picture}
              cut={cut}
              room={room}
              badgeOf={badgeOf}
              onSlide={(slide) => settings.change({ slide })}
            />
          )
        }
        onExport={() => tool.exporting.run(sheetsJob('grid_cover', sheets, drawBadge), tool.files)}
      >
        <CoverPanel settings={settings} />
        {[...sheets.keys()].map((index) => (
          <View
            key={index}
            ref={(view) => {
              // React passes null when a view goes away, so a smaller grid leaves no outdated
              // views behind.
              badges.current[index] = view;
            }}
            aria-hidden
            collapsable={false}
            style={styles.offScreen}
          >
            {badgeOf(index)}
          </View>
        ))}
      </SheetFrame>
    );
  },
);

/**
 * The badges are moved out of sight instead of being hidden, because a view must be laid out and
 * drawn to be captured.
 */
const styles = StyleSheet.create({
  offScreen: { position: 'absolute', left: -1000, bottom: 0, width: 160, height: 160 },
});
