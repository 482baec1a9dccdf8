/** Overlays that imitate a filter in the preview; a missing number counts as 0. */
export interface FilterPreview {
  /**
   * Tint laid over the picture, as a CSS hex colour. It stands in for the colour shift of the
   * FFmpeg filter: `cool_blue` raises blue with `colorbalance` and gets a blue overlay. The table
   * sets it together with `overlayOpacity` or leaves out both, as `korea_gray` does, whose filter
   * changes only contrast and saturation.
   */
  overlayColor?: string;
  /**
   * Opacity of the tint at intensity 100; a lower intensity reduces it in proportion, so 0.08 at
   * intensity 50 is drawn with 0.04. The table stays between 0.08 and 0.2, because the overlay is
   * a flat colour that hides picture detail as it gets stronger.
   */
  overlayOpacity?: number;
  /** From -1 (darker) to 1 (brighter). */
  brightness?: number;
  /** Loss of colour; 1 is black and white. */
  saturationOverlay?: number;
  /**
   * Strength of the faded look at full intensity. In the table it goes with `colorlevels`: the
   * presets that have that filter set this number, and the others leave it out. It is not the same
   * number as in the filter, though: `effect_faded` has 0.12 here beside 0.08 there, and
   * `film_classic` has 0.05 beside 0.03. Change the two separately, and judge the preview by eye.
   */
  fadeAmount?: number;
}

/**
 * One look, described twice: `filter` is what FFmpeg does to the output, and `preview` imitates it
 * with coloured layers on the screen. Neither is derived from the other, so a change to one
 * usually calls for a matching change to the other. The match is only rough: `portrait_soft`
 * lowers contrast to 0.95, for which the preview has no field, and `film_velvia` leaves brightness
 * at 0 in the filter but previews it at 0.02 to suggest its stronger contrast and colour.
 */
export interface FilterPreset {
  /**
   * Key for finding a preset, so it has to be unique in the table. The photo list selects by it
   * and would contain a preset twice if two entries shared an id. Renaming one here without
   * changing the list in imagePresets.ts drops the preset from the photo tools, and the key of a
   * shortened name has to follow as well.
   */
  id: string;
  /**
   * Text for the user, not a key: it can be reworded without breaking a lookup. The photo list
   * replaces it for a few ids, so a new wording for `korea_gray` or `korea_cream` does not appear
   * there.
   */
  name: string;
  /** FFmpeg filters for `buildPresetFilterCommand`. */
  filter?: string;
  /**
   * Required even when there is nothing to draw, so that `FilterSettings.previewLayers` can pass
   * it on without a check; an empty object is the way to say "no layers". Its numbers describe the
   * look at intensity 100, and `presetLayers` applies the current intensity. They should therefore
   * not be reduced in advance: `effect_retro` goes from its full values down to no layers at
   * intensity 0.
   */
  preview: FilterPreview;
}

/**
 * The choice that leaves the picture as it is. Having no `filter`, it gets null from
 * `buildPresetFilterCommand`, so `FilterSettings.chain` is null whatever the intensity, and its
 * empty preview has nothing to draw. FilterSettings starts with this object, and the table below
 * contains the same object, so an identity comparison finds it there. The photo list holds a copy,
 * where only the id `none` matches. The explicit type matters too: the `preset` field of
 * FilterSettings takes its type from this constant and must accept presets that do have a filter.
 */
export const NO_FILTER: FilterPreset = { id: 'none', name: '原图', preview: {} };

// biome-ignore format: a table, one preset a line
export const FILTER_PRESETS: readonly FilterPreset[] = [
  NO_FILTER,

  { id: 'portrait_soft', name: '柔肤', filter: 'eq=brightness=0.05:contrast=0.95:saturation=1.05', preview: { overlayColor: '#FFE4E1', overlayOpacity: 0.08, brightness: 0.05 } },
  { id: 'portrait_glow', name: '光泽', filter: 'eq=brightness=0.1:contrast=1.05:saturation=1.1', preview: { overlayColor: '#FFFAF0', overlayOpacity: 0.1, brightness: 0.1 } },
  { id: 'portrait_fair', name: '白皙', filter: 'eq=brightness=0.12:contrast=1.0:saturation=0.95', preview: { overlayColor: '#FFFFFF', overlayOpacity: 0.12, brightness: 0.12 } },
  { id: 'portrait_natural', name: '自然', filter: 'eq=brightness=0.03:contrast=1.05:saturation=1.02', preview: { brightness: 0.03 } },
  { id: 'portrait_rosy', name: '红润', filter: 'eq=brightness=0.05:contrast=1.02:saturation=1.1,colorbalance=rs=0.08:gs=0.02:bs=0', preview: { overlayColor: '#FFB6C1', overlayOpacity: 0.1, brightness: 0.05 } },
  { id: 'portrait_clear', name: '通透', filter: 'eq=brightness=0.08:contrast=1.08:saturation=1.0', preview: { overlayColor: '#F0FFFF', overlayOpacity: 0.08, brightness: 0.08 } },
  { id: 'portrait_porcelain', name: '瓷肌', filter: 'eq=brightness=0.1:contrast=0.98:saturation=0.92,colorbalance=rs=0.01:gs=0.01:bs=0.04', preview: { overlayColor: '#FFF5EE', overlayOpacity: 0.12, brightness: 0.1 } },
  { id: 'portrait_bronze', name: '古铜', filter: 'eq=brightness=0:contrast=1.1:saturation=1.08,colorbalance=rs=0.12:gs=0.05:bs=-0.08', preview: { overlayColor: '#CD853F', overlayOpacity: 0.14 } },

  { id: 'japan_fresh', name: '日系清新', filter: 'eq=brightness=0.08:contrast=0.95:saturation=0.9,colorbalance=rs=0.02:gs=0.02:bs=0.05', preview: { overlayColor: '#E0FFFF', overlayOpacity: 0.1, brightness: 0.08, saturationOverlay: 0.08 } },
  { id: 'japan_soft', name: '日系柔和', filter: 'eq=brightness=0.1:contrast=0.9:saturation=0.85', preview: { overlayColor: '#FFF8DC', overlayOpacity: 0.12, brightness: 0.1, saturationOverlay: 0.1 } },
  { id: 'japan_light', name: '日系透亮', filter: 'eq=brightness=0.15:contrast=0.92:saturation=0.9', preview: { overlayColor: '#F0FFFF', overlayOpacity: 0.15, brightness: 0.15 } },
  { id: 'japan_vintage', name: '日系复古', filter: 'eq=brightness=0.05:contrast=1.05:saturation=0.8,colorbalance=rs=0.08:gs=0.05:bs=-0.04', preview: { overlayColor: '#F5DEB3', overlayOpacity: 0.12, brightness: 0.05, saturationOverlay: 0.16 } },
  { id: 'japan_sakura', name: '樱花', filter: 'eq=brightness=0.08:contrast=0.95:saturation=0.95,colorbalance=rs=0.1:gs=0.02:bs=0.05', preview: { overlayColor: '#FFB7C5', overlayOpacity: 0.12, brightness: 0.08 } },
  { id: 'japan_mint', name: '薄荷', filter: 'eq=brightness=0.06:contrast=0.98:saturation=0.9,colorbalance=rs=-0.03:gs=0.05:bs=0.02', preview: { overlayColor: '#98FB98', overlayOpacity: 0.1, brightness: 0.06 } },
  { id: 'japan_milk', name: '牛奶', filter: 'eq=brightness=0.12:contrast=0.9:saturation=0.88', preview: { overlayColor: '#FFFAFA', overlayOpacity: 0.15, brightness: 0.12, saturationOverlay: 0.08 } },
  { id: 'japan_matcha', name: '抹茶', filter: 'eq=brightness=0.06:contrast=0.96:saturation=0.85,colorbalance=rs=-0.02:gs=0.08:bs=-0.04', preview: { overlayColor: '#B5CC8E', overlayOpacity: 0.12, brightness: 0.06, saturationOverlay: 0.12 } },

  { id: 'korea_cool', name: '韩系冷淡', filter: 'eq=brightness=0.02:contrast=1.1:saturation=0.85,colorbalance=rs=-0.05:gs=0:bs=0.08', preview: { overlayColor: '#B0C4DE', overlayOpacity: 0.12, saturationOverlay: 0.1 } },
  { id: 'korea_pink', name: '韩系粉嫩', filter: 'eq=brightness=0.08:contrast=0.98:saturation=1.05,colorbalance=rs=0.1:gs=0.02:bs=0.05', preview: { overlayColor: '#FFB6C1', overlayOpacity: 0.12, brightness: 0.08 } },
  { id: 'korea_gray', name: '韩系高级灰', filter: 'eq=brightness=0:contrast=1.05:saturation=0.7', preview: { saturationOverlay: 0.25 } },
  { id: 'korea_cream', name: '韩系奶油', filter: 'eq=brightness=0.1:contrast=0.95:saturation=0.9,colorbalance=rs=0.05:gs=0.05:bs=-0.02', preview: { overlayColor: '#FFFDD0', overlayOpacity: 0.15, brightness: 0.1 } },
  { id: 'korea_clean', name: '韩系清透', filter: 'eq=brightness=0.08:contrast=1.05:saturation=0.92', preview: { overlayColor: '#F0F8FF', overlayOpacity: 0.1, brightness: 0.08 } },
  { id: 'korea_mood', name: '韩系氛围', filter: 'eq=brightness=0:contrast=1.12:saturation=0.8,colorbalance=rs=0.04:gs=0:bs=0.06', preview: { overlayColor: '#9F8FA8', overlayOpacity: 0.12, saturationOverlay: 0.16 } },
  { id: 'korea_studio', name: '韩系棚拍', filter: 'eq=brightness=0.1:contrast=1.1:saturation=1', preview: { overlayColor: '#FFFFFF', overlayOpacity: 0.08, brightness: 0.1 } },
  { id: 'korea_magazine', name: '韩系杂志', filter: 'eq=brightness=0.04:contrast=1.15:saturation=0.88,colorbalance=rs=-0.03:gs=0.02:bs=0.05', preview: { overlayColor: '#DCE3EA', overlayOpacity: 0.1, brightness: 0.04, saturationOverlay: 0.1 } },

  { id: 'film_kodak', name: '柯达胶片', filter: 'eq=brightness=0.05:contrast=1.15:saturation=1.1,colorbalance=rs=0.12:gs=0.05:bs=-0.08', preview: { overlayColor: '#FF8C00', overlayOpacity: 0.12, brightness: 0.05 } },
  { id: 'film_fuji', name: '富士胶片', filter: 'eq=brightness=0.02:contrast=1.1:saturation=1.05,colorbalance=rs=-0.02:gs=0.05:bs=0.08', preview: { overlayColor: '#48D1CC', overlayOpacity: 0.1 } },
  { id: 'film_portra', name: 'Portra 400', filter: 'eq=brightness=0.08:contrast=1.05:saturation=0.95,colorbalance=rs=0.08:gs=0.05:bs=0', preview: { overlayColor: '#F4A460', overlayOpacity: 0.1, brightness: 0.08 } },
  { id: 'film_cinestill', name: 'CineStill', filter: 'eq=brightness=0.02:contrast=1.15:saturation=1.05,colorbalance=rs=-0.08:gs=0.03:bs=0.14', preview: { overlayColor: '#3A8FB7', overlayOpacity: 0.12, brightness: 0.02 } },
  { id: 'film_velvia', name: 'Velvia 50', filter: 'eq=brightness=0:contrast=1.25:saturation=1.4', preview: { brightness: 0.02 } },
  { id: 'film_classic', name: '经典胶片', filter: 'eq=brightness=0.05:contrast=1.1:saturation=0.9,colorlevels=rimin=0.03:gimin=0.03:bimin=0.03', preview: { overlayColor: '#D2691E', overlayOpacity: 0.1, fadeAmount: 0.05 } },
  { id: 'film_ektar', name: 'Ektar 100', filter: 'eq=brightness=0.02:contrast=1.2:saturation=1.3,colorbalance=rs=0.08:gs=0:bs=-0.04', preview: { overlayColor: '#FF6F4F', overlayOpacity: 0.08, brightness: 0.02 } },
  { id: 'film_superia', name: 'Superia', filter: 'eq=brightness=0.03:contrast=1.12:saturation=1.08,colorbalance=rs=-0.03:gs=0.08:bs=0.02', preview: { overlayColor: '#66CDAA', overlayOpacity: 0.1, brightness: 0.03 } },
  { id: 'film_gold', name: 'Gold 200', filter: 'eq=brightness=0.06:contrast=1.08:saturation=1.15,colorbalance=rs=0.14:gs=0.1:bs=-0.12', preview: { overlayColor: '#FFC125', overlayOpacity: 0.14, brightness: 0.06 } },
  { id: 'film_expired', name: '过期胶片', filter: 'eq=brightness=0.05:contrast=1.05:saturation=0.85,colorlevels=rimin=0.05:gimin=0.05:bimin=0.05,colorbalance=rs=0.08:gs=0.05:bs=-0.05', preview: { overlayColor: '#BC8F8F', overlayOpacity: 0.15, saturationOverlay: 0.1, fadeAmount: 0.08 } },

  { id: 'movie_teal_orange', name: '青橙', filter: 'eq=contrast=1.15:saturation=1.1,colorbalance=rs=0.15:gs=-0.05:bs=-0.15,colorbalance=rh=-0.1:gh=0:bh=0.15', preview: { overlayColor: '#FF6347', overlayOpacity: 0.08 } },
  { id: 'movie_blockbuster', name: '大片感', filter: 'eq=brightness=-0.02:contrast=1.25:saturation=1.05,colorbalance=rs=-0.06:gs=0.02:bs=0.1', preview: { overlayColor: '#1F6F8B', overlayOpacity: 0.12, brightness: -0.02 } },
  { id: 'movie_thriller', name: '悬疑', filter: 'eq=brightness=-0.06:contrast=1.25:saturation=0.75,colorbalance=rs=-0.08:gs=0.04:bs=0.06', preview: { overlayColor: '#2F4F4F', overlayOpacity: 0.18, brightness: -0.06, saturationOverlay: 0.2 } },
  { id: 'movie_romance', name: '浪漫', filter: 'eq=brightness=0.08:contrast=0.95:saturation=1.05,colorbalance=rs=0.12:gs=0:bs=0.06', preview: { overlayColor: '#FFB6C1', overlayOpacity: 0.14, brightness: 0.08 } },
  { id: 'movie_noir', name: '黑色电影', filter: 'eq=brightness=-0.05:contrast=1.3:saturation=0.3', preview: { brightness: -0.05, saturationOverlay: 0.6 } },
  { id: 'movie_vintage', name: '老电影', filter: 'eq=brightness=0.02:contrast=1.1:saturation=0.72,colorbalance=rs=0.14:gs=0.08:bs=-0.1', preview: { overlayColor: '#A0763C', overlayOpacity: 0.18, brightness: 0.02, saturationOverlay: 0.22 } },
  { id: 'movie_scifi', name: '科幻', filter: 'eq=brightness=-0.02:contrast=1.2:saturation=0.9,colorbalance=rs=-0.12:gs=0.04:bs=0.18', preview: { overlayColor: '#00BFFF', overlayOpacity: 0.14, brightness: -0.02, saturationOverlay: 0.08 } },
  { id: 'movie_horror', name: '惊悚', filter: 'eq=brightness=-0.08:contrast=1.3:saturation=0.7,colorbalance=rs=-0.05:gs=0.06:bs=-0.03', preview: { overlayColor: '#1E3B2A', overlayOpacity: 0.2, brightness: -0.08, saturationOverlay: 0.24 } },
  { id: 'movie_western', name: '西部片', filter: 'eq=brightness=0.03:contrast=1.18:saturation=0.85,colorbalance=rs=0.18:gs=0.08:bs=-0.14', preview: { overlayColor: '#C68642', overlayOpacity: 0.18, brightness: 0.03, saturationOverlay: 0.12 } },
  { id: 'movie_matrix', name: '矩阵', filter: 'eq=brightness=-0.04:contrast=1.22:saturation=0.8,colorbalance=rs=-0.1:gs=0.12:bs=-0.08', preview: { overlayColor: '#00A550', overlayOpacity: 0.16, brightness: -0.04, saturationOverlay: 0.16 } },

  { id: 'warm_sunset', name: '落日', filter: 'eq=brightness=0.08:contrast=1.15:saturation=1.15,colorbalance=rs=0.2:gs=0.08:bs=-0.15', preview: { overlayColor: '#FF4500', overlayOpacity: 0.18, brightness: 0.08 } },
  { id: 'warm_golden', name: '金色时光', filter: 'eq=brightness=0.1:contrast=1.1:saturation=1.1,colorbalance=rs=0.15:gs=0.1:bs=-0.1', preview: { overlayColor: '#FFD700', overlayOpacity: 0.15, brightness: 0.1 } },
  { id: 'warm_autumn', name: '秋日暖阳', filter: 'eq=brightness=0.05:contrast=1.1:saturation=1.2,colorbalance=rs=0.18:gs=0.08:bs=-0.12', preview: { overlayColor: '#D2691E', overlayOpacity: 0.15, brightness: 0.05 } },
  { id: 'warm_honey', name: '蜂蜜', filter: 'eq=brightness=0.08:contrast=1.05:saturation=1.1,colorbalance=rs=0.12:gs=0.08:bs=-0.08', preview: { overlayColor: '#FFA500', overlayOpacity: 0.12, brightness: 0.08 } },
  { id: 'warm_campfire', name: '篝火', filter: 'eq=brightness=0:contrast=1.18:saturation=1.18,colorbalance=rs=0.2:gs=0.05:bs=-0.14', preview: { overlayColor: '#FF6A00', overlayOpacity: 0.18 } },

  { id: 'cool_blue', name: '冷蓝', filter: 'eq=brightness=0:contrast=1.1:saturation=0.95,colorbalance=rs=-0.1:gs=-0.02:bs=0.2', preview: { overlayColor: '#4169E1', overlayOpacity: 0.18 } },
  { id: 'cool_ice', name: '冰雪', filter: 'eq=brightness=0.1:contrast=1.05:saturation=0.9,colorbalance=rs=-0.08:gs=0.02:bs=0.15', preview: { overlayColor: '#E0FFFF', overlayOpacity: 0.15, brightness: 0.1 } },
  { id: 'cool_moonlight', name: '月光', filter: 'eq=brightness=0.05:contrast=1.15:saturation=0.85,colorbalance=rs=-0.08:gs=-0.02:bs=0.18', preview: { overlayColor: '#B0C4DE', overlayOpacity: 0.15, brightness: 0.05, saturationOverlay: 0.1 } },
  { id: 'cool_arctic', name: '极地', filter: 'eq=brightness=0.08:contrast=1.12:saturation=0.85,colorbalance=rs=-0.12:gs=0.04:bs=0.2', preview: { overlayColor: '#AFEEEE', overlayOpacity: 0.16, brightness: 0.08, saturationOverlay: 0.12 } },
  { id: 'cool_twilight', name: '暮光', filter: 'eq=brightness=-0.02:contrast=1.1:saturation=0.95,colorbalance=rs=0.04:gs=-0.06:bs=0.18', preview: { overlayColor: '#6A5ACD', overlayOpacity: 0.16, brightness: -0.02 } },

  { id: 'bw_classic', name: '经典黑白', filter: 'eq=saturation=0:contrast=1.2', preview: { saturationOverlay: 1 } },
  { id: 'bw_high_contrast', name: '高对比黑白', filter: 'eq=saturation=0:contrast=1.5', preview: { brightness: 0.02, saturationOverlay: 1 } },
  { id: 'bw_soft', name: '柔和黑白', filter: 'eq=saturation=0:contrast=1.0:brightness=0.05', preview: { brightness: 0.05, saturationOverlay: 1 } },
  { id: 'bw_film', name: '胶片黑白', filter: 'eq=saturation=0:contrast=1.15,colorlevels=rimin=0.02:gimin=0.02:bimin=0.02', preview: { saturationOverlay: 1, fadeAmount: 0.03 } },
  { id: 'bw_sepia', name: '怀旧褐色', filter: 'eq=saturation=0:contrast=1.1,colorbalance=rs=0.15:gs=0.08:bs=-0.1', preview: { overlayColor: '#8B4513', overlayOpacity: 0.2, saturationOverlay: 0.8 } },
  { id: 'bw_blue', name: '蓝调黑白', filter: 'eq=saturation=0:contrast=1.15,colorbalance=rs=-0.05:gs=-0.02:bs=0.12', preview: { overlayColor: '#4682B4', overlayOpacity: 0.15, saturationOverlay: 0.85 } },
  { id: 'bw_noir', name: '黑白Noir', filter: 'eq=saturation=0:contrast=1.45:brightness=-0.05', preview: { brightness: -0.05, saturationOverlay: 1 } },
  { id: 'bw_silver', name: '银盐', filter: 'eq=saturation=0:contrast=1.25:brightness=0.08,colorlevels=rimin=0.03:gimin=0.03:bimin=0.03', preview: { brightness: 0.08, saturationOverlay: 1, fadeAmount: 0.04 } },

  { id: 'landscape_vivid', name: '风景鲜艳', filter: 'eq=brightness=0.02:contrast=1.2:saturation=1.35', preview: { brightness: 0.02 } },
  { id: 'landscape_hdr', name: '风景HDR', filter: 'eq=brightness=0:contrast=1.4:saturation=1.2', preview: { brightness: 0.02 } },
  { id: 'landscape_forest', name: '森林', filter: 'eq=brightness=0:contrast=1.15:saturation=1.1,colorbalance=rs=-0.05:gs=0.1:bs=-0.05', preview: { overlayColor: '#228B22', overlayOpacity: 0.1 } },
  { id: 'landscape_ocean', name: '海洋', filter: 'eq=brightness=0.05:contrast=1.1:saturation=1.15,colorbalance=rs=-0.08:gs=0.02:bs=0.15', preview: { overlayColor: '#00CED1', overlayOpacity: 0.12, brightness: 0.05 } },
  { id: 'landscape_desert', name: '沙漠', filter: 'eq=brightness=0.08:contrast=1.15:saturation=1.1,colorbalance=rs=0.15:gs=0.08:bs=-0.1', preview: { overlayColor: '#DEB887', overlayOpacity: 0.12, brightness: 0.08 } },
  { id: 'landscape_mountain', name: '山峦', filter: 'eq=brightness=0.02:contrast=1.25:saturation=1.05,colorbalance=rs=-0.04:gs=0.02:bs=0.08', preview: { overlayColor: '#708090', overlayOpacity: 0.1, brightness: 0.02 } },
  { id: 'landscape_meadow', name: '草原', filter: 'eq=brightness=0.06:contrast=1.1:saturation=1.25,colorbalance=rs=0.02:gs=0.1:bs=-0.06', preview: { overlayColor: '#7CCD50', overlayOpacity: 0.1, brightness: 0.06 } },
  { id: 'landscape_tropical', name: '热带', filter: 'eq=brightness=0.08:contrast=1.15:saturation=1.3,colorbalance=rs=0.05:gs=0.08:bs=-0.05', preview: { overlayColor: '#00FA9A', overlayOpacity: 0.1, brightness: 0.08 } },

  { id: 'food_fresh', name: '美食清新', filter: 'eq=brightness=0.1:contrast=1.1:saturation=1.15', preview: { brightness: 0.1 } },
  { id: 'food_warm', name: '美食暖调', filter: 'eq=brightness=0.08:contrast=1.05:saturation=1.2,colorbalance=rs=0.1:gs=0.05:bs=-0.05', preview: { overlayColor: '#FFA07A', overlayOpacity: 0.1, brightness: 0.08 } },
  { id: 'food_cafe', name: '咖啡馆', filter: 'eq=brightness=0.05:contrast=1.08:saturation=0.95,colorbalance=rs=0.08:gs=0.05:bs=-0.05', preview: { overlayColor: '#8B4513', overlayOpacity: 0.1, brightness: 0.05 } },
  { id: 'food_dessert', name: '甜点', filter: 'eq=brightness=0.1:contrast=1.0:saturation=1.1,colorbalance=rs=0.08:gs=0.02:bs=0.02', preview: { overlayColor: '#FFE4E1', overlayOpacity: 0.1, brightness: 0.1 } },
  { id: 'food_bbq', name: '烧烤', filter: 'eq=brightness=0.02:contrast=1.18:saturation=1.2,colorbalance=rs=0.15:gs=0.04:bs=-0.1', preview: { overlayColor: '#CD5C1C', overlayOpacity: 0.12, brightness: 0.02 } },
  { id: 'food_seafood', name: '海鲜', filter: 'eq=brightness=0.08:contrast=1.1:saturation=1.1,colorbalance=rs=-0.04:gs=0.02:bs=0.08', preview: { overlayColor: '#B0E2FF', overlayOpacity: 0.1, brightness: 0.08 } },

  { id: 'night_neon', name: '霓虹', filter: 'eq=brightness=0:contrast=1.25:saturation=1.35,colorbalance=rs=0.12:gs=-0.1:bs=0.18', preview: { overlayColor: '#FF00FF', overlayOpacity: 0.12 } },
  { id: 'night_city', name: '城市夜景', filter: 'eq=brightness=0.02:contrast=1.2:saturation=1.1,colorbalance=rs=-0.04:gs=0:bs=0.12', preview: { overlayColor: '#1E3A8A', overlayOpacity: 0.14, brightness: 0.02 } },
  { id: 'night_cyberpunk', name: '赛博朋克', filter: 'eq=brightness=-0.02:contrast=1.3:saturation=1.3,colorbalance=rs=0.08:gs=-0.08:bs=0.2', preview: { overlayColor: '#8A2BE2', overlayOpacity: 0.18, brightness: -0.02 } },
  { id: 'night_tokyo', name: '东京夜', filter: 'eq=brightness=0.02:contrast=1.2:saturation=1.2,colorbalance=rs=0.06:gs=-0.04:bs=0.14', preview: { overlayColor: '#DA70D6', overlayOpacity: 0.12, brightness: 0.02 } },
  { id: 'night_hk', name: '港夜', filter: 'eq=brightness=0:contrast=1.22:saturation=1.25,colorbalance=rs=0.12:gs=0.06:bs=-0.06', preview: { overlayColor: '#E9573F', overlayOpacity: 0.12 } },
  { id: 'night_starry', name: '星空', filter: 'eq=brightness=-0.05:contrast=1.28:saturation=1.05,colorbalance=rs=-0.08:gs=-0.02:bs=0.18', preview: { overlayColor: '#191970', overlayOpacity: 0.18, brightness: -0.05 } },
  { id: 'night_club', name: '夜店', filter: 'eq=brightness=-0.03:contrast=1.3:saturation=1.32,colorbalance=rs=0.16:gs=-0.1:bs=0.12', preview: { overlayColor: '#FF1493', overlayOpacity: 0.14, brightness: -0.03 } },
  { id: 'night_street', name: '街灯', filter: 'eq=brightness=0.05:contrast=1.15:saturation=1,colorbalance=rs=0.16:gs=0.1:bs=-0.12', preview: { overlayColor: '#FFB347', overlayOpacity: 0.14, brightness: 0.05 } },

  { id: 'effect_dreamy', name: '梦幻', filter: 'eq=brightness=0.1:contrast=0.9:saturation=1.05,colorbalance=rs=0.05:gs=0.05:bs=0.1', preview: { overlayColor: '#E6E6FA', overlayOpacity: 0.18, brightness: 0.1 } },
  { id: 'effect_retro', name: '怀旧', filter: 'eq=brightness=0.05:contrast=1.1:saturation=0.8,colorlevels=rimin=0.05:gimin=0.05:bimin=0.05,colorbalance=rs=0.1:gs=0.05:bs=-0.08', preview: { overlayColor: '#D2691E', overlayOpacity: 0.15, saturationOverlay: 0.15, fadeAmount: 0.08 } },
  { id: 'effect_faded', name: '褪色', filter: 'eq=brightness=0.08:contrast=0.95:saturation=0.75,colorlevels=rimin=0.08:gimin=0.08:bimin=0.08', preview: { brightness: 0.08, saturationOverlay: 0.2, fadeAmount: 0.12 } },
  { id: 'effect_cross', name: '交叉冲印', filter: 'eq=brightness=0.02:contrast=1.25:saturation=1.2,colorbalance=rs=-0.06:gs=0.1:bs=-0.12', preview: { overlayColor: '#ADFF2F', overlayOpacity: 0.1, brightness: 0.02 } },
  { id: 'effect_lomo', name: 'LOMO', filter: 'eq=brightness=-0.02:contrast=1.2:saturation=1.15,vignette=PI/4', preview: { overlayColor: '#8B0000', overlayOpacity: 0.1, brightness: -0.02 } },
  { id: 'effect_vintage', name: '年代感', filter: 'eq=brightness=0.05:contrast=1.08:saturation=0.85,colorlevels=rimin=0.05:gimin=0.05:bimin=0.05,colorbalance=rs=0.08:gs=0.05:bs=-0.05', preview: { overlayColor: '#BC8F8F', overlayOpacity: 0.12, saturationOverlay: 0.1, fadeAmount: 0.08 } },
  { id: 'effect_polaroid', name: '拍立得', filter: 'eq=brightness=0.08:contrast=1.05:saturation=0.9,colorbalance=rs=0.05:gs=0.05:bs=-0.05', preview: { overlayColor: '#FFFAF0', overlayOpacity: 0.1, brightness: 0.08, saturationOverlay: 0.08 } },
  { id: 'effect_haze', name: '雾霾', filter: 'eq=brightness=0.1:contrast=0.85:saturation=0.8', preview: { overlayColor: '#D3D3D3', overlayOpacity: 0.2, brightness: 0.1, saturationOverlay: 0.16 } },
  { id: 'effect_glow', name: '发光', filter: 'eq=brightness=0.12:contrast=0.95:saturation=1.05', preview: { overlayColor: '#FFFACD', overlayOpacity: 0.15, brightness: 0.12 } },
  { id: 'effect_chrome', name: '铬', filter: 'eq=brightness=0.02:contrast=1.3:saturation=1.1,colorbalance=rs=-0.03:gs=0:bs=0.05', preview: { overlayColor: '#C0C0C0', overlayOpacity: 0.08, brightness: 0.02 } },

  { id: 'season_spring', name: '春天', filter: 'eq=brightness=0.08:contrast=1.05:saturation=1.1,colorbalance=rs=0.02:gs=0.08:bs=0', preview: { overlayColor: '#98FB98', overlayOpacity: 0.1, brightness: 0.08 } },
  { id: 'season_summer', name: '夏天', filter: 'eq=brightness=0.1:contrast=1.1:saturation=1.2,colorbalance=rs=0.05:gs=0.05:bs=-0.05', preview: { overlayColor: '#FFD700', overlayOpacity: 0.12, brightness: 0.1 } },
  { id: 'season_autumn', name: '秋天', filter: 'eq=brightness=0.05:contrast=1.12:saturation=1.15,colorbalance=rs=0.15:gs=0.05:bs=-0.1', preview: { overlayColor: '#D2691E', overlayOpacity: 0.15, brightness: 0.05 } },
  { id: 'season_winter', name: '冬天', filter: 'eq=brightness=0.08:contrast=1.05:saturation=0.9,colorbalance=rs=-0.05:gs=0:bs=0.1', preview: { overlayColor: '#B0E0E6', overlayOpacity: 0.12, brightness: 0.08, saturationOverlay: 0.08 } },
  { id: 'season_rainy', name: '雨天', filter: 'eq=brightness=-0.02:contrast=1.02:saturation=0.85,colorbalance=rs=-0.06:gs=0:bs=0.08', preview: { overlayColor: '#778899', overlayOpacity: 0.15, brightness: -0.02, saturationOverlay: 0.12 } },
  { id: 'season_sunny', name: '晴天', filter: 'eq=brightness=0.1:contrast=1.1:saturation=1.18,colorbalance=rs=0.06:gs=0.04:bs=-0.04', preview: { overlayColor: '#FFFACD', overlayOpacity: 0.1, brightness: 0.1 } },
  { id: 'season_cloudy', name: '阴天', filter: 'eq=brightness=0:contrast=0.98:saturation=0.88,colorbalance=rs=-0.02:gs=0:bs=0.04', preview: { overlayColor: '#A9A9A9', overlayOpacity: 0.12, saturationOverlay: 0.1 } },
  { id: 'season_foggy', name: '雾天', filter: 'eq=brightness=0.08:contrast=0.9:saturation=0.85', preview: { overlayColor: '#DCDCDC', overlayOpacity: 0.2, brightness: 0.08, saturationOverlay: 0.12 } },

  { id: 'ins_aden', name: 'Aden', filter: 'eq=brightness=0.05:contrast=0.95:saturation=0.9,colorbalance=rs=0.05:gs=0.02:bs=0.08', preview: { overlayColor: '#DDA0DD', overlayOpacity: 0.1, brightness: 0.05, saturationOverlay: 0.08 } },
  { id: 'ins_clarendon', name: 'Clarendon', filter: 'eq=brightness=0.05:contrast=1.2:saturation=1.15', preview: { brightness: 0.05 } },
  { id: 'ins_gingham', name: 'Gingham', filter: 'eq=brightness=0.08:contrast=0.95:saturation=0.85', preview: { overlayColor: '#F5F5F5', overlayOpacity: 0.1, brightness: 0.08, saturationOverlay: 0.1 } },
  { id: 'ins_juno', name: 'Juno', filter: 'eq=brightness=0.02:contrast=1.1:saturation=1.15,colorbalance=rs=0.08:gs=0.02:bs=-0.05', preview: { overlayColor: '#FFE4B5', overlayOpacity: 0.1 } },
  { id: 'ins_lark', name: 'Lark', filter: 'eq=brightness=0.08:contrast=1.05:saturation=0.95,colorbalance=rs=-0.02:gs=0.05:bs=0.05', preview: { overlayColor: '#E0FFFF', overlayOpacity: 0.1, brightness: 0.08 } },
  { id: 'ins_ludwig', name: 'Ludwig', filter: 'eq=brightness=0.04:contrast=1.1:saturation=0.95,colorbalance=rs=0.06:gs=0:bs=-0.02', preview: { overlayColor: '#FFDAB9', overlayOpacity: 0.08, brightness: 0.04 } },
  { id: 'ins_moon', name: 'Moon', filter: 'eq=saturation=0:contrast=1.15:brightness=0.05', preview: { brightness: 0.05, saturationOverlay: 1 } },
  { id: 'ins_valencia', name: 'Valencia', filter: 'eq=brightness=0.05:contrast=1.05:saturation=1.1,colorbalance=rs=0.1:gs=0.05:bs=-0.05', preview: { overlayColor: '#FFA500', overlayOpacity: 0.1, brightness: 0.05 } },
];
