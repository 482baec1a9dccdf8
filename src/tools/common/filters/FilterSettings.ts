import { makeAutoObservable, observableRef } from 'mobx';
import {
  buildManualAdjustmentFilter,
  buildPresetFilterCommand,
  type ColorAdjustments,
} from '@/media';
import { ADJUSTMENT_ITEMS, type AdjustmentItem, DEFAULT_ADJUSTMENTS } from './adjustmentItems';
import { type FilterPreset, NO_FILTER } from './presets';
import { presetVeils, type Veil } from './veilRules';

export type FilterMode = 'preset' | 'manual';

/**
 * A tool's colour filter: a preset with its intensity, and manual values. `mode` tells which of
 * them applies.
 */
export class FilterSettings {
  preset = NO_FILTER;
  intensity = 100;
  adjustments = DEFAULT_ADJUSTMENTS;
  /** The adjustment that the slider changes. */
  selectedAdjustment = ADJUSTMENT_ITEMS[0];

  constructor(
    private readonly manualVeils: (values: ColorAdjustments) => Veil[],
    public mode: FilterMode = 'preset',
  ) {
    makeAutoObservable<this, 'manualVeils'>(
      this,
      {
        manualVeils: false,
        preset: observableRef,
        adjustments: observableRef,
        selectedAdjustment: observableRef,
      },
      { autoBind: true },
    );
  }

  /** Filter chain for FFmpeg's "-vf"; null if the picture stays unchanged. */
  get chain(): string | null {
    return this.mode === 'preset'
      ? buildPresetFilterCommand(this.preset.filter, this.intensity)
      : buildManualAdjustmentFilter(this.adjustments);
  }

  get veils(): Veil[] {
    return this.mode === 'preset'
      ? presetVeils(this.preset.preview, this.intensity)
      : this.manualVeils(this.adjustments);
  }

  setMode(mode: FilterMode): void {
    this.mode = mode;
  }

  setPreset(preset: FilterPreset): void {
    this.preset = preset;
  }

  setIntensity(intensity: number): void {
    this.intensity = intensity;
  }

  selectAdjustment(item: AdjustmentItem): void {
    this.selectedAdjustment = item;
  }

  /** Changes the selected adjustment. */
  adjust(value: number): void {
    this.adjustments = { ...this.adjustments, [this.selectedAdjustment.key]: value };
  }

  resetAdjustments(): void {
    this.adjustments = DEFAULT_ADJUSTMENTS;
  }
}
