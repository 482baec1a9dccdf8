import { request } from '@/services/request';
import type { HomeAnchorConfig, HomeRecommendConfig, HomeToolZone } from './types';

export const fetchRecommendConfig = () =>
  request<HomeRecommendConfig | undefined>({ api: '/api/tamble/home/recommend' });

export const fetchAnchorConfig = () =>
  request<HomeAnchorConfig | undefined>({ api: '/api/tamble/home/anchor' });

export const fetchHomeAIToolList = () =>
  request<HomeToolZone[] | undefined>({ api: '/api/tamble/home/ai-create/info' });

export const fetchHomeSearchRecommendTools = () =>
  request<string[] | undefined>({ api: '/api/tamble/home/search/recommend_tools' });
