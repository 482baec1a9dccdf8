/*
 * Holds the texts and options for the two places that offer more ways to import: lists of links
 * and media files. Each config feeds the option rows by key and also carries the texts and
 * accepted file types of the Wi-Fi upload page.
 */
import { DEFAULT_WIFI_UPLOAD_PAGE_CONFIG, type WifiUploadPageConfig } from './wifi/pageConfig';

export type ImportMoreKey = 'file' | 'album' | 'voice' | 'wechat' | 'wifi';

export interface ImportMoreConfig {
  title: string;
  options: { key: ImportMoreKey; title: string; subTitle: string }[];
  /** Texts of the upload page that other devices open. */
  wifiPageConfig: WifiUploadPageConfig;
}

/**
 * `join()` puts commas between the parts, so `accept` becomes one list in the form of the HTML
 * attribute. `WifiTransferService` splits it again to tell the server which endings to take.
 */
export const BATCH_LINK_IMPORT_MORE_CONFIG: ImportMoreConfig = {
  title: '更多导入方式',
  options: [
    {
      key: 'file',
      title: '本地文件',
      subTitle: '选择 txt / csv / xlsx / xls，一行一条或一格一条链接',
    },
    {
      key: 'wifi',
      title: 'WIFI 局域网导入',
      subTitle: '电脑传 txt/csv/xlsx/xls 到手机后自动解析链接',
    },
  ],
  wifiPageConfig: {
    pageTitle: 'Tamble',
    headerDesc: '将文本或 Excel 文件拖拽到下方区域或点击选择，用于批量导入链接',
    mainText: '拖拽文件到此处',
    subText: '支持 txt、csv、xlsx、xls（一行一条或一格一条链接）',
    buttonText: '选择文件',
    accept: [
      '.txt,.csv,.tsv,.log,.md,.xlsx,.xls',
      'text/plain,text/csv,text/tab-separated-values',
      'application/vnd.ms-excel',
      'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    ].join(),
  },
};

export const MEDIA_IMPORT_MORE_CONFIG: ImportMoreConfig = {
  title: '更多导入方式',
  options: [
    { key: 'album', title: '手机相册', subTitle: '从手机相册中导入音视频' },
    { key: 'file', title: '本地文件', subTitle: '从本地文件中导入音视频' },
    { key: 'wifi', title: 'WIFI 局域网导入', subTitle: '同一 WIFI 内的手机电脑均可导入' },
  ],
  wifiPageConfig: DEFAULT_WIFI_UPLOAD_PAGE_CONFIG,
};
