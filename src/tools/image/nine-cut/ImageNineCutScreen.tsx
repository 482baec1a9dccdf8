/*
 * Lets the user slide a square 3 by 3 grid over a single picture and exports the resulting cells.
 * The grid's position is the only local state: dragging in the preview changes it, the next render
 * derives the sheets anew, and the export job is built from these same sheets.
 */
import { useState } from 'react';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageListTool } from '../common/ImageListTool';
import { CutPreview } from '../common/sheets/CutPreview';
import { cutSheets } from '../common/sheets/cutSheets';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { CENTRED } from '../common/sheets/sheet';
import { sheetsJob } from '../common/sheets/sheetsJob';

/** Cuts a square of a picture into nine. */
export const ImageNineCutScreen = toolScreen(
  ({ imagePath }: ToolRouteParams<'ImageNineCut'>) =>
    new ImageListTool(imagePath ? [imagePath] : [], { most: 1 }),
  ({ tool }) => {
    const [slide, setSlide] = useState(CENTRED);
    const cut = { columns: 3, rows: 3, ratio: { width: 1, height: 1 }, slide };
    const [picture] = tool.pictures.items;
    // Stays empty without a picture, so `sheets[0]` then gives undefined as the output size.
    const sheets = picture ? cutSheets(picture.size, cut) : [];
    return (
      <SheetFrame
        tool={tool}
        title="九宫格切图"
        outputSize={() => sheets[0]}
        preview={(room) =>
          picture && <CutPreview picture={picture} cut={cut} room={room} onSlide={setSlide} />
        }
        onExport={() => tool.exporting.run(sheetsJob('nine_cut', sheets), tool.files)}
      />
    );
  },
);
