import { produceFrom } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { usualEncoding } from '../common/encoding';

export const mirrorJob: ExportJob = {
  name: 'mirrored_video',
  make: (files) =>
    produceFrom(files, ({ path }, output) => [
      ...['-i', path, '-vf', 'hflip', ...usualEncoding(), '-y', output],
    ]),
};
