import { openModal } from '@/components/overlays';

/** Tells where downloads go; gives what closes it. */
export const showFirstDownloadModal = (): (() => void) => openModal('FirstDownloadModal', {});
