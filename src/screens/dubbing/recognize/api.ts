/*
 * Wraps the server calls for voice recognition, the search by description and the feedback about
 * results. Both searches answer with the same RecognizeResult shape, whose lists are optional, so
 * callers have to cope with absent ones.
 */
import { request } from '@/services/request';
import type { AnchorListItem } from '../model/anchors';

interface PagePictures {
  top_image_url?: string;
  bottom_image_url?: string;
}

/**
 * Each section may be absent, and so may its pictures and example links.
 */
export interface VoiceprintPageConfig {
  voiceprint?: PagePictures & { example_links?: string[] };
  ai_search?: PagePictures;
}

export interface RecognizeResult {
  /** Best match first. */
  matched_voice_list?: AnchorListItem[];
  near_voice_list?: AnchorListItem[];
  recommend_voice_list?: AnchorListItem[];
}

export const fetchVoiceprintPageConfig = () =>
  request<VoiceprintPageConfig>({ api: '/api/peiyin/voiceprint/page-config' });

/** `content` is a share text, or the URL of an uploaded file. */
export const recognizeVoiceprint = (content: string) =>
  request<RecognizeResult>({
    api: '/api/peiyin/voiceprint/recognize',
    requestParams: { content },
    silent: true,
  });

export const aiSearchAnchors = (params: { voice_demand: string; industry_type: string }) =>
  request<RecognizeResult>({
    api: '/api/peiyin/voice/ai-search',
    requestParams: params,
  });

/**
 * The reason is put behind a fixed prefix: 其他 is sent as 【声音识别结果反馈】其他.
 */
export const submitRecognizeFeedback = (type: string) =>
  request({
    api: '/api/feedback/submit',
    requestParams: { category: 'bug', content: `【声音识别结果反馈】${type}` },
  });
