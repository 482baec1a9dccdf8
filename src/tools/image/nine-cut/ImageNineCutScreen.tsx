import { useState } from 'react';
import { type ToolParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { CutPreview } from '../common/sheets/CutPreview';
import { cutSheets } from '../common/sheets/cutSheets';
import { SheetFrame } from '../common/sheets/SheetFrame';
import { SheetTool } from '../common/sheets/SheetTool';
import { CENTRED } from '../common/sheets/sheet';
import { sheetsJob } from '../common/sheets/sheetsJob';

/** Cuts a square of a picture into nine. */
export const ImageNineCutScreen = toolScreen(
  ({ imagePath }: ToolParams<'ImageNineCut'>) => new SheetTool(imagePath ? [imagePath] : []),
  ({ tool }) => {
    const [slide, setSlide] = useState(CENTRED);
    const cut = { columns: 3, rows: 3, ratio: { width: 1, height: 1 }, slide };
    const [picture] = tool.pictures.items;
    const sheets = picture ? cutSheets(picture.size, cut) : [];
    return (
      <SheetFrame
        tool={tool}
        title="九宫格切图"
        outputSize={() => sheets[0]}
        preview={(room) => picture && <CutPreview {...{ picture, cut, room }} onSlide={setSlide} />}
        onExport={() => tool.export(sheetsJob('nine_cut', sheets), tool.pictures.items)}
      />
    );
  },
);
