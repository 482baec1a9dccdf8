/*
 * Shows the help sheet for making a GIF from pictures, as a column of cards with fixed texts. It
 * keeps no state: the caller decides when the sheet is visible and reacts to its closing.
 */
import { StyleSheet } from 'react-native';
import { HelpSheet, type HelpSheetProps, Text } from '@/components';
import { colors } from '@/theme';
import { IMG_IMAGE_GIF_HEADER } from '@/theme/pictures';
import { Formula, Intervals, ResolutionLevels } from '@/tools/common/gif/helpParts';
import { GuideCard } from '@/tools/common/sheets/GuideCard';

/**
 * Pairs of an interval and its description. They lie within the slider's range, `FRAME_INTERVAL`,
 * which is defined separately, so a change of that range has to be repeated here.
 */
const INTERVALS = [
  ['0.1s', '快速切换'],
  ['0.5s', '推荐'],
  ['1.0s', '适中'],
  ['3.0s', '幻灯片效果'],
];

/**
 * Joined into one paragraph below, with a bullet and a line break per tip.
 */
const TIPS = [
  '微信表情包建议：240PX+0.5s 间隔',
  '社交分享建议：320PX-640PX',
  '可以长按拖动调整图片顺序',
  '图片会按选择顺序循环播放',
];

const Paragraph = ({ text }: { text: string }) => (
  <Text text={text} size="13" style={styles.text} />
);

/**
 * The type admits just the two props that control visibility, so callers can't replace the title,
 * banner or height set here.
 */
export const GifHelpModal = (sheet: Pick<HelpSheetProps, 'visible' | 'onClose'>) => (
  <HelpSheet
    {...sheet}
    title="参数说明"
    banner={IMG_IMAGE_GIF_HEADER}
    height={580}
    backgroundColor={colors.fill}
  >
    <GuideCard lead="图片转 GIF" rest="是什么？">
      <Paragraph text="将多张图片按顺序合成为GIF动图，可以制作表情包、幻灯片动画等。GIF格式体积小、兼容性好，适合在聊天、社交媒体中分享。" />
    </GuideCard>
    <GuideCard lead="分辨率" rest="说明">
      <Paragraph text="分辨率指GIF的宽度像素数，数值越大画面越清晰但文件体积也越大。" />
      <ResolutionLevels dash="-" />
    </GuideCard>
    <GuideCard lead="图片" rest="数量">
      <Paragraph text="选择的图片数量即为GIF的帧数.图片越多，动画越丰富，但文件也会更大。建议选择3-20张图片。" />
      <Formula text="建议图片数量：3-20 张" />
    </GuideCard>
    <GuideCard lead="每帧" rest="间隔">
      <Paragraph text="每帧间隔决定了每张图片的显示时长.间隔越短切换越快;间隔越长，每张图片停留时间越久。" />
      <Intervals items={INTERVALS} />
      <Formula text="GIF 时长 = 图片数量 X 每帧间隔" />
    </GuideCard>
    <GuideCard lead="温馨" rest="建议" color={colors.error}>
      <Paragraph text={TIPS.map((tip) => `• ${tip}`).join('\n')} />
    </GuideCard>
  </HelpSheet>
);

const styles = StyleSheet.create({ text: { lineHeight: 20, color: colors.textSecondary } });
