import { makeAutoObservable, observableRef } from 'mobx';
import {
  buildManualAdjustmentFilter,
  buildPresetFilterCommand,
  type ColorAdjustments,
} from '@/media';
import { ADJUSTMENT_ITEMS, type AdjustmentItem, DEFAULT_ADJUSTMENTS } from './adjustmentItems';
import { type FilterPreset, NO_FILTER } from './presets';
import { type PreviewLayer, presetLayers } from './previewLayerRules';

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
    private readonly manualLayers: (values: ColorAdjustments) => PreviewLayer[],
    public mode: FilterMode = 'preset',
  ) {
    makeAutoObservable<this, 'manualLayers'>(
      this,
      {
        manualLayers: false,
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

  get previewLayers(): PreviewLayer[] {
    return this.mode === 'preset'
      ? presetLayers(this.preset.preview, this.intensity)
      : this.manualLayers(this.adjustments);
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
