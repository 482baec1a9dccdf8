/*
 * Picks the presets offered for photos out of the full table, by id and in the order of the list
 * below, and shortens some names. The result holds copies, so compare its entries with those of
 * FILTER_PRESETS by `id`, not by identity; `filter` and `preview` are carried over as they are. An
 * id that the table lacks is skipped silently, which a test guards against by counting the result.
 */
import { FILTER_PRESETS, type FilterPreset } from './presets';

// biome-ignore format: one family a line
const ids = [
  'none',
  'portrait_soft', 'portrait_glow', 'portrait_fair', 'portrait_natural', 'portrait_rosy', 'portrait_clear',
  'japan_fresh', 'japan_soft', 'japan_light', 'japan_sakura', 'japan_mint', 'japan_milk',
  'korea_cool', 'korea_pink', 'korea_gray', 'korea_cream', 'korea_clean',
  'film_kodak', 'film_fuji', 'film_portra', 'film_classic', 'film_velvia', 'film_expired',
  'warm_sunset', 'warm_golden', 'warm_autumn', 'warm_honey',
  'cool_blue', 'cool_ice', 'cool_moonlight',
  'bw_classic', 'bw_high_contrast', 'bw_soft', 'bw_film', 'bw_sepia', 'bw_blue',
  'landscape_vivid', 'landscape_hdr', 'landscape_forest', 'landscape_ocean', 'landscape_desert', 'landscape_tropical',
  'food_fresh', 'food_warm', 'food_cafe', 'food_dessert',
  'effect_dreamy', 'effect_retro', 'effect_faded', 'effect_lomo', 'effect_vintage', 'effect_polaroid', 'effect_glow',
  'ins_aden', 'ins_clarendon', 'ins_gingham', 'ins_juno', 'ins_lark', 'ins_valencia',
  'season_spring', 'season_summer', 'season_autumn', 'season_winter',
];

/**
 * Names by preset id that replace those of the table in the photo list only: `korea_gray` is 韩系高级灰
 * in the table and 高级灰 here. An id not listed, such as `korea_cool`, keeps its table name through
 * the `??` fallback.
 */
const shorterNames: Record<string, string> = { korea_gray: '高级灰', korea_cream: '奶油' };

/** Filter presets for photos, in display order. */
export const IMAGE_FILTER_PRESETS: readonly FilterPreset[] = ids
  .flatMap((id) => FILTER_PRESETS.filter((preset) => preset.id === id))
  .map((preset) => ({ ...preset, name: shorterNames[preset.id] ?? preset.name }));
