/*
 * Requests the configs and tool lists of Home; the type arguments only describe the expected
 * answers, and nothing here checks them or handles a failed request.
 */
import { request } from '@/services/request';
import type { HomeAnchorConfig, HomeRecommendConfig, HomeToolZone } from './types';

export const fetchRecommendConfig = () =>
  request<HomeRecommendConfig>({ api: '/api/tamble/home/recommend' });

export const fetchAnchorConfig = () =>
  request<HomeAnchorConfig>({ api: '/api/tamble/home/anchor' });

export const fetchHomeAIToolList = () =>
  request<HomeToolZone[]>({ api: '/api/tamble/home/ai-create/info' });

export const fetchHomeSearchRecommendTools = () =>
  request<string[]>({ api: '/api/tamble/home/search/recommend_tools' });
