/*
 * Describes the reversing export and leaves all the work to the shared `reverseVideo`.
 */
import type { ExportJob } from '@/tools/common/export/exportJob';
import { reverseVideo } from '../common/reverseVideo';

export const reverseJob: ExportJob = {
  name: 'reversed_video',
  keepsLength: true,
  make: reverseVideo,
};
