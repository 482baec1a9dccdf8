/** Texts of the upload page that other devices open. */
export interface WifiUploadPageConfig {
  pageTitle: string;
  headerDesc: string;
  mainText: string;
  subText: string;
  buttonText: string;
  /** Value of the file input's `accept` attribute. */
  accept: string;
  tipText?: string;
}

export const DEFAULT_WIFI_UPLOAD_PAGE_CONFIG: Required<WifiUploadPageConfig> = {
  pageTitle: 'Tamble',
  headerDesc: '将音视频文件拖拽到下方区域或点击选择',
  mainText: '拖拽文件到此处',
  subText: '支持音频、视频文件',
  buttonText: '选择文件',
  accept: 'audio/*,video/*,.mp3,.mp4,.m4a,.wav,.aac,.flac,.ogg,.wma,.amr,.mov,.avi,.mkv,.wmv,.caf',
  tipText: '⚠\uFE0F 提示：请确保手机与本设备处于同一 WIFI 网络，且手机 App 保持在前台运行。',
};
