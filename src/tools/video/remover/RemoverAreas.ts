import { makeAutoObservable, observableRef } from 'mobx';
import { clamp } from '@/services/clamp';
import type { RemoverArea } from '@/tasks';
import type { Size } from '@/tools/common/geometry';
import { MIN_AREA_SIDE, PictureAreas, scaleArea } from '../common/areas/PictureAreas';

export const REMOVER_MODES = [
  { id: 'smart', title: '智能消除', hint: '自动识别并消除水印和字幕' },
  { id: 'text', title: '去字幕', hint: '拖动选框，盖住字幕' },
  { id: 'manual', title: '手动框选', hint: '在画面上拖动，框选要消除的区域' },
] as const;

type RemoverMode = (typeof REMOVER_MODES)[number]['id'];

/** Fractions of the picture's height. */
interface Band {
  top: number;
  bottom: number;
}

export type BandPart = 'top' | 'bottom' | 'whole';

/** Areas to be removed from a video. Each mode keeps its own. */
export class RemoverAreas {
  mode: RemoverMode;
  band: Band = { top: 0.75, bottom: 0.95 };
  readonly drawn: PictureAreas;

  constructor(
    initialMode: string | undefined,
    private readonly shownSize: () => Size,
  ) {
    this.mode = initialMode === 'text' ? 'text' : 'smart';
    this.drawn = new PictureAreas(shownSize);
    makeAutoObservable<this, 'shownSize'>(
      this,
      { band: observableRef, shownSize: false },
      { autoBind: true },
    );
  }

  setMode(mode: RemoverMode): void {
    this.mode = mode;
  }

  /** `dy` is the finger's movement in points since the band was `from`. */
  dragBand(part: BandPart, { top, bottom }: Band, dy: number): void {
    const { height } = this.shownSize();
    const [way, least] = [dy / height, MIN_AREA_SIDE / height];
    if (part === 'top') this.band = { top: clamp(top + way, 0, bottom - least), bottom };
    else if (part === 'bottom')
      this.band = { top, bottom: Math.min(1, Math.max(top + least, bottom + way)) };
    else {
      const shift = clamp(way, -top, 1 - bottom);
      this.band = { top: top + shift, bottom: bottom + shift };
    }
  }

  /**
   * Returns the areas of the current mode in pixels of the upright video, or undefined if the
   * server detects them.
   */
  subAreas(videoSize: Size): RemoverArea[] | undefined {
    if (this.mode === 'smart') return undefined;
    const { top, bottom } = this.band;
    const band = { id: 'band', x: 0, y: top, width: 1, height: bottom - top };
    return (this.mode === 'text' ? [band] : this.drawn.items).map((area) => {
      const { x, y, width, height } = scaleArea(area, videoSize);
      return [y, y + height, x, x + width].map(Math.round) as RemoverArea;
    });
  }
}
