import type { RNAliOSS, RNAliOSSEvents } from '../../src/platform/contracts/RNAliOSS.ts';
import { fail } from '../host/fail.ts';
import { implement } from '../host/modules.ts';
import { emit } from '../host/socket.ts';
import { upload } from '../host/upload.ts';

const tell = (data: RNAliOSSEvents['oss_upload_progress']) => emit('oss_upload_progress', data);
let rights: Parameters<RNAliOSS['register']>[0] | undefined;

export default implement<RNAliOSS>({
  register(options) {
    rights = options;
  },
  async upload({ bucket, objectKey, filePath }) {
    if (!rights) throw fail('NOT_REGISTERED', 'No rights to upload');
    await upload({
      bucket,
      objectKey,
      file: filePath,
      accessKey: rights.accessKeyId,
      securityToken: rights.securityToken,
      onProgress: (currentSize, totalSize) => tell({ objectKey, currentSize, totalSize }),
    });
  },
});
