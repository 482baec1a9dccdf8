import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type {
  MaterialCollectionPage,
  MaterialLibraryConfig,
  MaterialPackageDetail,
  MaterialTabConfig,
} from './types';

export const fetchMaterialLibraryConfig = () =>
  request<MaterialLibraryConfig | undefined>({ api: '/api/media-source/config' });

export const fetchMaterialLibraryTabConfig = (tab_id: string) =>
  request<MaterialTabConfig | undefined>({
    api: '/api/media-source/tab/info',
    requestParams: { tab_id },
  });

export const fetchMaterialLibraryCollection = (requestParams: {
  cid?: string;
  cursor: PageCursor | null;
}) =>
  request<MaterialCollectionPage | undefined>({ api: '/api/media-source/cid/info', requestParams });

export const fetchMaterialLibraryVipPackage = (cid: string) =>
  request<{ vip_detail_info?: MaterialPackageDetail } | undefined>({
    api: '/api/media-source/vip/cid/detail',
    requestParams: { cid },
  });
