/*
 * Supplies the texts and colours of the help sheet about image formats and leaves the layout to
 * FormatGuide. The data is constant and independent of the picture and of the list of target
 * formats, so a change to that list has to be repeated here by hand.
 */
import { IMG_IMAGE_FORMAT_HEADER } from '@/theme/pictures';
import { FormatGuide } from '@/tools/common/sheets/FormatGuide';

/**
 * The keys are spelled exactly like the tags in uses and the format names in details. A format
 * added there needs a colour here too.
 */
const badgeColors: Record<string, string> = {
  JPG: '#3D8AFF',
  PNG: '#1AD185',
  WEBP: '#F35252',
  BMP: '#FF8A65',
  GIF: '#5739FF',
  TIFF: '#19BBBD',
  ICO: '#258EFF',
};

/**
 * One use may name several formats, and a format may serve several uses: TIFF stands under both
 * lossless storage and printing.
 */
const uses = [
  { text: '照片、日常分享选', tags: ['JPG'] },
  { text: '需要透明背景选', tags: ['PNG'] },
  { text: '网页使用、节省空间选', tags: ['WEBP'] },
  { text: '专业无损保存', tags: ['BMP', 'TIFF'] },
  { text: '简单动图、表情包', tags: ['GIF'] },
  { text: '专业印刷、后期编辑', tags: ['TIFF'] },
  { text: '网站图标、应用图标', tags: ['ICO'] },
];

const comparisons = [
  { label: '文件大小', value: 'WEBP＞JPG＞PNG＞TIFF＞BMP' },
  { label: '画质保真', value: 'BMP = TIFF = PNG＞WEBP＞JPG' },
  { label: '透明支持', value: 'PNG、WEBP、GIF、TIFF、ICO' },
  { label: '兼容性', value: 'JPG > PNG > GIF > BMP > TIFF > WEBP' },
];

/**
 * Each entry pairs one of the badge names with a title, a paragraph and three short features.
 */
const details = [
  {
    format: 'JPG',
    title: '最通用的图片格式',
    description:
      'JPG（JPEG）是使用最广泛的图片格式，几乎所有设备、软件和网站都支持。它采用有损压缩，在画质和体积之间取得平衡，适合保存和分享照片。',
    features: ['兼容性最好', '有损压缩', '推荐使用'],
  },
  {
    format: 'PNG',
    title: '无损压缩 支持透明',
    description:
      'PNG 采用无损压缩，画质不会损失，并且支持透明背景。适合图标、Logo、截图和需要透明效果的图片，文件通常比 JPG 大。',
    features: ['无损压缩', '透明背景', '高画质'],
  },
  {
    format: 'WEBP',
    title: '新一代网页图片格式',
    description:
      'WEBP 是 Google 推出的现代图片格式，支持有损和无损压缩、透明背景及动画。同等画质下，体积比 JPG 和 PNG 小得多。',
    features: ['体积最小', '高画质', '支持透明'],
  },
  {
    format: 'BMP',
    title: '无压缩位图格式',
    description:
      'BMP 是 Windows 原生的位图格式，不做压缩，完整保留每一个像素。画质最高但文件非常大，适合专业的无损保存。',
    features: ['无压缩', '体积大', 'Windows 原生'],
  },
  {
    format: 'GIF',
    title: '动画和简单图像格式',
    description:
      'GIF 以支持动画而闻名，常用于表情包和简单动效，也支持透明背景。它最多只有 256 种颜色，不适合保存照片。',
    features: ['支持动画', '256 色限制', '透明背景'],
  },
  {
    format: 'TIFF',
    title: '专业印刷格式',
    description:
      'TIFF 是专业图像处理和印刷行业的标准格式，支持无损压缩和多种色彩模式。文件较大，画质极高。',
    features: ['专业印刷', '无损压缩', '高画质'],
  },
  {
    format: 'ICO',
    title: '图标格式',
    description:
      'ICO 是 Windows 的图标格式，一个文件可以包含多种尺寸和色深的图像。常用作网站图标（favicon）和 Windows 程序图标。',
    features: ['网站图标', '多尺寸', 'Windows'],
  },
];

/**
 * The caller owns the visibility: this component keeps no state and passes visible and onClose on.
 */
export const ImageFormatHelpModal = (props: { visible: boolean; onClose(): void }) => (
  <FormatGuide
    {...props}
    badgeColors={badgeColors}
    uses={uses}
    details={details}
    banner={IMG_IMAGE_FORMAT_HEADER}
    height={580}
    facts={{ lead: '格式', rest: '特性对比', items: comparisons }}
  />
);
