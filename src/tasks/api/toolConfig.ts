import { RemoteValue } from '@/services/RemoteValue';
import { request } from '@/services/request';
import { cacheAt, cacheEntry } from '@/services/storage';

/** One input of a tool's settings form. */
export interface AIToolModule {
  /** "slide_model", "single_select_model", "tab_select_model", "input_model" or "switch_model". */
  model_id: string;
  /** Name of the parameter that carries the value. */
  server_key: string;
  title?: string;
  des?: string;
  min?: number;
  max?: number;
  item_list?: string[];
  place_holder?: string;
}

/** Pictures of a tool's landing page. */
export interface ToolEntranceConfig {
  image_background?: string;
  image_title?: string;
  image_tip?: string;
  image_button?: string;
  image_compose?: {
    old_image?: string;
    new_image?: string;
    image_default?: string;
    image_selected?: string;
  }[];
  image_result_title?: string;
  image_result_button?: string;
  style_compose?: { style_id: string | number; style_name?: string; style_image?: string }[];
}

export interface AIToolItemConfig {
  tool_id?: string;
  tool_name?: string;
  tool_feature_config?: {
    des?: string;
    place_holder?: string;
    module_list?: AIToolModule[];
    voice_effect_icons?: Record<string, string>;
  };
  tool_entrance_config?: ToolEntranceConfig;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'ai-tool-item-config-map': Record<string, AIToolItemConfig>;
  }
}

const fetchAIToolConfig = (tool_id: string, silent?: boolean) =>
  request<AIToolItemConfig>({
    api: '/api/ai-tools/item/config',
    requestParams: { tool_id },
    silent,
  });

/** The config of one tool, cached; each tool needs its own. */
export const toolItemConfig = (tool_id: string, options?: { silent?: boolean }) =>
  new RemoteValue({
    cache: cacheEntry(cacheAt('ai-tool-item-config-map'), tool_id),
    fetch: () => fetchAIToolConfig(tool_id, options?.silent),
  });
