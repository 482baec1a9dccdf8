import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

export interface ImageTranslateInput {
  original_url: string;
  source_language: string;
  target_language: string;
  field: 'general' | 'e-commerce';
  /** Only for "e-commerce". */
  ignore_entity?: 0 | 1;
}

/** Any `status` other than 0 and 1 means that the task has failed. */
export interface ImageTranslateTask extends ToolTaskRecord {
  original_url?: string;
  final_image_url?: string;
  source_language?: string;
  target_language?: string;
  /** "general"; any other value is the mode for e-commerce. */
  field_translation?: string;
}

export const {
  create: imageTranslateCreate,
  query: imageTranslateQuery,
  history: imageTranslateHistory,
  remove: imageTranslateDelete,
} = toolTaskCalls<ImageTranslateInput, ImageTranslateTask>('/api/ai-tools/image-translate/');
