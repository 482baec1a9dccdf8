/*
 * Sends the requests of the material library, one function per endpoint. Errors and absent answers
 * are passed on, so handling them is up to the callers.
 */
import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type {
  MaterialCollectionPage,
  MaterialLibraryConfig,
  MaterialPackageDetail,
  MaterialTabConfig,
} from './types';

export const fetchMaterialLibraryConfig = () =>
  request<MaterialLibraryConfig>({ api: '/api/media-source/config' });

export const fetchMaterialLibraryTabConfig = (tab_id: string) =>
  request<MaterialTabConfig>({
    api: '/api/media-source/tab/info',
    requestParams: { tab_id },
    texts: ['title'],
  });

export const fetchMaterialLibraryCollection = (requestParams: {
  cid?: string;
  cursor: PageCursor | null;
}) =>
  request<MaterialCollectionPage>({
    api: '/api/media-source/cid/info',
    requestParams,
    texts: ['title', 'text'],
  });

/**
 * The details come wrapped in an object, which the package controller opens itself, so a
 * successful answer can still lack them.
 */
export const fetchMaterialLibraryVipPackage = (cid: string) =>
  request<{ vip_detail_info?: MaterialPackageDetail }>({
    api: '/api/media-source/vip/cid/detail',
    requestParams: { cid },
    texts: ['title', 'pan_text'],
  });
