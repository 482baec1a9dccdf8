/*
 * Explains the GIF settings in a sheet: resolution, trimmed length and frame interval, with tips
 * at the end. The content is fixed text that does not follow the current settings; visibility and
 * closing are left to the caller.
 */
import { HelpBox, HelpSheet, type HelpSheetProps } from '@/components';
import { colors } from '@/theme';
import { Formula, Intervals, ResolutionLevels } from '@/tools/common/gif/helpParts';
import { HelpSection } from '@/tools/common/sheets/HelpSection';

/**
 * Pairs of interval and explanation, where the rate is 1 ÷ interval: 0.05 s gives 20 frames per
 * second. The first and last rows match the limits of FRAME_INTERVAL and the recommended one its
 * default, so change them together.
 */
const INTERVALS = [
  ['0.05s', '最流畅（20帧/秒）'],
  ['0.1s', '推荐（10帧/秒）'],
  ['0.2s', '适中（5帧/秒）'],
  ['1.0s', '幻灯片效果'],
];

const TIPS = [
  '• 微信表情包建议：240PX + 3秒以内 + 0.1s间隔',
  '• 社交分享建议：320~640PX + 5秒以内',
  '• GIF文件大小 = 分辨率 × 帧数 × 画面复杂度',
  '• 画面颜色越丰富，文件越大',
];

export const GifHelpModal = (sheet: Pick<HelpSheetProps, 'visible' | 'onClose'>) => (
  <HelpSheet {...sheet} title="GIF参数说明" height={580}>
    <HelpSection
      sign="🎞️"
      title="什么是视频转GIF？"
      text="GIF是一种动图格式，体积小、兼容性好，适合在聊天、社交媒体中分享。本功能可以将视频片段转换为GIF动图。"
    />
    <HelpSection
      sign="📐"
      title="分辨率说明"
      text="分辨率指GIF的宽度像素数，数值越大画面越清晰，但文件体积也越大。"
    >
      <ResolutionLevels />
    </HelpSection>
    <HelpSection
      sign="✂️"
      title="裁剪时长"
      text="通过拖动裁剪条的左右把手，可以选择需要转换的视频片段。GIF时长建议控制在10秒以内，过长会导致文件过大。"
    >
      <Formula text="建议时长：3~10秒最佳" />
    </HelpSection>
    <HelpSection
      sign="⏱️"
      title="每帧间隔"
      text="每帧间隔决定了GIF的流畅度。间隔越小，GIF越流畅，但帧数越多、文件越大。"
    >
      <Intervals items={INTERVALS} />
      <Formula text="GIF帧数 = 裁剪时长 ÷ 每帧间隔" />
    </HelpSection>
    <HelpBox title="💡 温馨提示" backgroundColor={colors.fill} lines={TIPS} />
  </HelpSheet>
);
