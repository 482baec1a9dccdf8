/*
 * Fills the shared help dialog with the texts for video; the props are spread first, so the texts
 * set here win over any of the same name.
 */
import { CompressionHelp } from '@/tools/common/compression/CompressionHelp';

export const CompressionHelpModal = (props: { visible: boolean; onClose(): void }) => (
  <CompressionHelp
    {...props}
    title="视频压缩原理"
    what={{
      title: '什么是视频压缩？',
      text: '视频压缩是通过重新编码的方式，在保持画面质量的前提下，减少视频文件的体积。压缩后的视频更便于存储和分享。',
    }}
    how={{
      title: '什么是比特率？',
      text: '比特率（Bitrate）表示每秒传输的数据量，单位是 kbps（千比特/秒）。比特率越高，视频画质越好，但文件也越大。',
      lines: ['文件大小 ≈ 比特率 × 视频时长'],
    }}
    effects={['500kbps', '1Mbps', '2Mbps', '4Mbps', '8Mbps']}
    caveat="• 如果原视频比特率较低，压缩效果可能不明显"
  />
);
