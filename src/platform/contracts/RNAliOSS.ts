/**
 * Uploads files to a bucket with credentials that `register` sets beforehand; progress events name
 * their upload only by `objectKey`.
 */
export interface RNAliOSS {
  /** Sets the credentials for the following uploads. */
  register(options: {
    accessKeyId: string;
    accessKeySecret: string;
    securityToken: string;
    region: string;
    endpoint: string;
  }): void;
  upload(options: { bucket: string; objectKey: string; filePath: string }): void;
}

export interface RNAliOSSEvents {
  oss_upload_progress: { objectKey: string; currentSize: number; totalSize: number };
}
