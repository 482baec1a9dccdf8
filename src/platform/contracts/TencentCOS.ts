/**
 * Uploads files with credentials that are passed in each call, so nothing has to be registered
 * first. Progress events carry the `objectKey` but no bucket.
 */
export interface TencentCOS {
  upload(options: {
    region: string;
    bucket: string;
    objectKey: string;
    /** A "file://" URL. */
    fileUri: string;
    credentials: {
      secretId: string;
      secretKey: string;
      sessionToken: string;
      startTime: number;
      expiredTime: number;
    };
  }): void;
  getObjectUrl(options: { region: string; bucket: string; objectKey: string }): string;
}

export interface TencentCOSEvents {
  cos_upload_progress: { objectKey: string; complete: number; target: number };
}
