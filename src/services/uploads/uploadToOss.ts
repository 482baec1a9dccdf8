/*
 * Sends a file to one of two object storage providers through their native SDKs. An upload first
 * makes sure the bucket settings are loaded, then gets temporary credentials, listens for progress
 * and hands the SDK a readable local file. The provider's function resolves to the URL, while the
 * size is gathered from progress events along the way. A failed upload discards the cached
 * credentials, so the next one fetches new ones.
 */
import { module } from '@/platform/module';
import { MainConfigStore, type OssInfo } from '../config';
import { quietly } from '../quietly';
import { type ApiSource, dropOssTempToken, getOssTempToken } from './credentials';
import { withReadableFile } from './localFile';

export interface OssUploadOptions {
  apiSource: ApiSource;
  objectKey: string;
  /** A plain path, or a "file://" or "content://" URL. */
  filePath: string;
  assetIsVideo?: boolean;
  /** Called with whole percentages. */
  onProgress?(percent: number): void;
}
export interface UploadResult {
  url: string;
  /** Bytes; 0 if the SDK reported no progress. */
  fileSize: number;
}
/** Called with the bytes sent so far and the total. */
type Report = (sent: number, total: number) => void;
/**
 * Does the provider's part of an upload and resolves to the file's URL.
 */
type Upload = (options: OssUploadOptions, oss: OssInfo, report: Report) => Promise<string>;

const cos = module('TencentCOS');
const aliyun = module('RNAliOSS');

const uploads: Record<ApiSource, Upload> = {
  async tencent({ objectKey, filePath, assetIsVideo }, { tencent }, report) {
    if (!cos) throw new Error('腾讯云 COS 原生模块不可用');
    const target = { ...tencent, objectKey };
    // Fetched before the listener is added, so a failure here leaves no listener behind.
    const { temp_secret_id, temp_secret_key, token, time, expired_time } =
      await getOssTempToken('tencent');
    const credentials = {
      secretId: temp_secret_id,
      secretKey: temp_secret_key,
      sessionToken: token,
      startTime: time,
      expiredTime: expired_time,
    };
    const progress = cos.on('cos_upload_progress', (event) => {
      // The module's events cover all its uploads, so concurrent ones are told apart by object
      // key. Two uploads under the same key would receive each other's progress.
      if (event.objectKey === objectKey) report(event.complete, event.target);
    });
    try {
      await withReadableFile(filePath, assetIsVideo, (fileUri) =>
        cos.upload({ ...target, fileUri, credentials }),
      );
      // The `await` keeps the listener in place until the URL is known or the call fails.
      return await cos.getObjectUrl(target);
    } finally {
      progress.remove();
    }
  },

  async aliyun({ objectKey, filePath, assetIsVideo }, { aliyun: settings }, report) {
    if (!aliyun) throw new Error('阿里云 OSS 原生模块不可用');
    const { bucket, region, endpoint } = settings;
    const { temp_secret_id, temp_secret_key, token } = await getOssTempToken('aliyun');
    const progress = aliyun.on('oss_upload_progress', (event) => {
      if (event.objectKey === objectKey) report(event.currentSize, event.totalSize);
    });
    try {
      await withReadableFile(filePath, assetIsVideo, (fileUri) => {
        const access = { accessKeyId: temp_secret_id, accessKeySecret: temp_secret_key };
        quietly(aliyun.register({ ...access, securityToken: token, region, endpoint }));
        // This SDK is given a plain path, so the scheme that `withReadableFile` guarantees is cut
        // off.
        return aliyun.upload({ bucket, objectKey, filePath: fileUri.slice('file://'.length) });
      });
      return `https://${bucket}.${endpoint}/${objectKey}`;
    } catch (error) {
      // A rejection that is not an Error is replaced, so that callers can rely on a message.
      throw error instanceof Error ? error : new Error('阿里云 OSS 上传失败');
    } finally {
      progress.remove();
    }
  },
};

/** After a start without network there is no config yet, so load it now. */
async function ossSettings(): Promise<OssInfo> {
  const config = MainConfigStore.shared();
  if (!config.ossConfig) await config.getConfig();
  // Checked again because loading may end without settings.
  if (!config.ossConfig) throw new Error('OSS 配置未初始化，请确保 main/cc 接口已请求');
  return config.ossConfig;
}

/** Uploads one file to the object storage of the given provider. */
export async function uploadToOss(options: OssUploadOptions): Promise<UploadResult> {
  let fileSize = 0;
  // The settings are awaited before the provider's function is called, so a failure to load them
  // bypasses the `catch` below and leaves cached credentials alone.
  const url = await uploads[options.apiSource](options, await ossSettings(), (sent, total) => {
    fileSize = total;
    // A total of 0 would make the percentage NaN, so it is not reported. With 333 of 1000 bytes
    // sent, the caller gets 33.
    if (total > 0) options.onProgress?.(Math.round((sent * 100) / total));
  }).catch((error) => {
    dropOssTempToken(options.apiSource);
    throw error;
  });
  return { url, fileSize };
}
