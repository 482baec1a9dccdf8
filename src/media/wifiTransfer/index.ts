export { DEFAULT_WIFI_UPLOAD_PAGE_CONFIG, type WifiUploadPageConfig } from './pageConfig';
export { getUploadPageHtml } from './uploadPage';
export { type FileUploaded, WifiTransferService } from './WifiTransferService';
