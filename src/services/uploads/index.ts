export { uploadFile } from './uploadFile';
export { type OssUploadOptions, type UploadResult, uploadToOss } from './uploadToOss';
