import { navigate } from '@/services/navigation';
import { leavePreview } from '../../stores/leavePreview';
import type { SourcePreviewSource } from './SourcePreviewSource';

/** Opens the full-screen preview. */
export const openSourcePreview = (activeIndex: number, listOf: () => SourcePreviewSource[]): void =>
  leavePreview(() => navigate('SourcePreview', { activeIndex, sourceList: listOf() }));
