/*
 * Uploads files with credentials that the app registers beforehand and reports the progress as
 * events. The credentials are kept in memory, so register must come before upload.
 */
import type { RNAliOSS, RNAliOSSEvents } from '../../src/platform/contracts/RNAliOSS.ts';
import { fail } from '../host/fail.ts';
import { implement } from '../host/modules.ts';
import { emit } from '../host/socket.ts';
import { upload } from '../host/upload.ts';

const tell = (data: RNAliOSSEvents['oss_upload_progress']) => emit('oss_upload_progress', data);
let credentials: Parameters<RNAliOSS['register']>[0] | undefined;

export default implement<RNAliOSS>({
  register(options) {
    // A later call replaces the credentials for the uploads that start after it.
    credentials = options;
  },
  async upload({ bucket, objectKey, filePath }) {
    if (!credentials) throw fail('NOT_REGISTERED', 'No credentials to upload with');
    await upload({
      bucket,
      objectKey,
      file: filePath,
      accessKey: credentials.accessKeyId,
      securityToken: credentials.securityToken,
      // The object key tells the listener which of several parallel uploads has advanced.
      onProgress: (currentSize, totalSize) => tell({ objectKey, currentSize, totalSize }),
    });
  },
});
