/**
 * Holds the texts and colours of the format help. The keys of the colour table define the `Format`
 * type, which the usage tags and the detail entries must use, so a badge cannot lack a colour.
 * Nothing here is linked to the formats that can be converted to, so a new one has to be added by
 * hand.
 */
export const FORMAT_COLORS = {
  MP3: '#3D8AFF',
  AAC: '#1AD185',
  WAV: '#F5A623',
  FLAC: '#845EF7',
  OGG: '#FF6B6B',
  M4A: '#20C997',
  WMA: '#339AF0',
  OPUS: '#F783AC',
  AIFF: '#748FFC',
  AMR: '#868E96',
};

/**
 * Derived from the table above, so a misspelt or removed format fails type checking wherever it is
 * used below.
 */
export type Format = keyof typeof FORMAT_COLORS;

/**
 * One row may carry several badges, as the editing row does with WAV and AIFF. Not every format
 * has a row: OGG and WMA appear only among the details.
 */
export const FORMAT_USAGE_ITEMS: { text: string; tags: Format[] }[] = [
  { text: '日常使用、分享给他人', tags: ['MP3'] },
  { text: '苹果设备、iTunes', tags: ['M4A'] },
  { text: '追求音质、音乐收藏', tags: ['FLAC'] },
  { text: '专业编辑、母带存储', tags: ['WAV', 'AIFF'] },
  { text: '流媒体、在线播放', tags: ['AAC'] },
  { text: '语音通话、实时通信', tags: ['OPUS'] },
  { text: '手机录音、节省空间', tags: ['AMR'] },
];

/**
 * Plain text: format names in these values are not checked against `Format`, so a renamed format
 * has to be changed here too.
 */
export const QUALITY_BITRATE_ITEMS = [
  { label: '无损格式', value: 'FLAC、WAV、AIFF (100%原始音质)' },
  { label: '高品质有损', value: '320kbps MP3、256kbps AAC' },
  { label: '标准品质', value: '192kbps (推荐，体积与音质平衡)' },
  { label: '低品质', value: '128kbps 及以下 (适合语音、省流量)' },
];

interface FormatDetail {
  format: Format;
  title: string;
  description: string;
  features: string[];
}

/**
 * Has one entry for each format, in the order of `FORMAT_COLORS`. The compiler rejects an unknown
 * format but does not notice a missing one.
 */
export const FORMAT_DETAIL_ITEMS: FormatDetail[] = [
  {
    format: 'MP3',
    title: '最通用的音频格式',
    description:
      '使用最广泛的有损音频格式，几乎所有设备、播放器和网站都支持。在音质和文件大小之间取得了很好的平衡。',
    features: ['兼容性最好', '有损压缩', '推荐使用'],
  },
  {
    format: 'AAC',
    title: '高质量有损格式',
    description:
      'MP3 的继任者，相同比特率下音质更好。是 YouTube、iPhone、iTunes 等平台的默认音频格式。',
    features: ['高音质', '体积小', '流媒体'],
  },
  {
    format: 'WAV',
    title: '无损格式',
    description:
      '由微软和 IBM 开发的未压缩格式，完整保留原始音质。文件体积较大，常用于专业编辑和母带存储。',
    features: ['无损音质', '专业编辑', '体积大'],
  },
  {
    format: 'FLAC',
    title: '无损压缩格式',
    description:
      '开源的无损压缩格式，完整保留源文件音质，体积约为 WAV 的 50-60%。是音乐发烧友的首选。',
    features: ['无损压缩', 'Hi-Fi 音质', '开源免费'],
  },
  {
    format: 'OGG',
    title: '开源有损格式',
    description:
      'OGG Vorbis 是开源的有损格式，相同比特率下音质优于 MP3。常用于游戏音效和流媒体，设备支持略逊于 MP3。',
    features: ['开源免费', '游戏音效', '高音质'],
  },
  {
    format: 'M4A',
    title: 'Apple 音频格式',
    description:
      'Apple 的 MPEG-4 音频格式，采用 AAC 编码。在苹果设备上支持最好，是 iTunes 音乐的默认格式。',
    features: ['苹果生态', 'iTunes', '高音质'],
  },
  {
    format: 'WMA',
    title: 'Windows 音频格式',
    description:
      '微软的专有音频格式，Windows 系统原生支持。支持 DRM 版权保护，曾广泛用于在线音乐商店。',
    features: ['DRM 支持', '版权保护', 'Windows原生'],
  },
  {
    format: 'OPUS',
    title: '现代低延迟格式',
    description:
      '开放且免版税的编码格式，适合实时通信。语音和音乐都有出色表现，是 WebRTC 的默认编码。',
    features: ['低延迟', '语音通话', 'WebRTC'],
  },
  {
    format: 'AIFF',
    title: 'Apple 无损格式',
    description:
      'Apple 的未压缩音频格式，与 WAV 类似，Mac 原生支持。常用于专业音频制作和 CD 刻录。',
    features: ['无损音质', 'Mac 原生', '专业制作'],
  },
  {
    format: 'AMR',
    title: '语音专用格式',
    description: '专为语音优化的压缩格式，常用于手机录音和彩信。文件极小，只适合人声，不适合音乐。',
    features: ['语音优化', '体积极小', '手机录音'],
  },
];
