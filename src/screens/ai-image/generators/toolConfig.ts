import { RemoteValue } from '@/services/RemoteValue';
import { request } from '@/services/request';
import { cacheAt, cacheEntry } from '@/services/storage';
import type { Kind } from '../model/kinds';

export interface AiImageToolConfig {
  name?: string;
  ratio?: string[];
  style?: string[];
  /** Prompts of the effects, by category and label. */
  effect?: Record<string, unknown>;
  /** URL of the image below the form. */
  product_tip?: string;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'ai-image-tool-config-map': Record<string, AiImageToolConfig>;
  }
}

const fetchAiImageToolConfig = (requestParams: { task_type: Kind }) =>
  request<AiImageToolConfig>({ api: '/api/ai-tools/ai-image/config', requestParams });

export const aiImageToolConfig = (task_type: Kind) =>
  new RemoteValue({
    cache: cacheEntry(cacheAt('ai-image-tool-config-map'), task_type),
    fetch: () => fetchAiImageToolConfig({ task_type }),
    // An empty configuration is valid for some forms.
    hasContent: () => true,
  });
