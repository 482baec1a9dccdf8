/*
 * Uploads files and reports the progress as events. Credentials come with each call, so no
 * registration is needed and nothing is kept between uploads.
 */
import type { TencentCOS, TencentCOSEvents } from '../../src/platform/contracts/TencentCOS.ts';
import { implement } from '../host/modules.ts';
import { emit } from '../host/socket.ts';
import { objectUrl, upload } from '../host/upload.ts';

const tell = (data: TencentCOSEvents['cos_upload_progress']) => emit('cos_upload_progress', data);

export default implement<TencentCOS>({
  upload: ({ bucket, objectKey, fileUri, credentials }) =>
    upload({
      bucket,
      objectKey,
      file: fileUri,
      accessKey: credentials.secretId,
      securityToken: credentials.sessionToken,
      // Parallel uploads share one event, so the object key says which one advanced.
      onProgress: (complete, target) => tell({ objectKey, complete, target }),
    }),
  getObjectUrl: objectUrl,
});
