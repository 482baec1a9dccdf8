import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HelpBox, HelpSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

const levels = [
  { color: '#FF6B6B', title: '极小 (500kbps)', text: '适合微信、短信分享，画质有损' },
  { color: '#FFA94D', title: '较小 (1Mbps)', text: '适合社交媒体发布，画质一般' },
  { color: '#51CF66', title: '适中 (2Mbps)', text: '推荐选择，画质与体积平衡' },
  { color: '#339AF0', title: '较大 (4Mbps)', text: '高清画质，适合本地保存' },
  { color: '#845EF7', title: '原画 (8Mbps)', text: '接近原始画质，文件较大' },
];

const tips = [
  '• 如果原视频比特率较低，压缩效果可能不明显',
  '• 建议根据用途选择合适档位，分享选较小，保存选较大',
  '• 预估大小仅供参考，实际大小可能有少许偏差',
];

interface SectionProps {
  sign: string;
  title: string;
  text?: string;
  children?: ReactNode;
}

const Section = ({ sign, title, text, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.row}>
      <Text text={sign} size="16" />
      <Text text={title} size="15" weight="600" />
    </View>
    {text && <Text text={text} size="13" style={styles.text} />}
    {children}
  </View>
);

/** Explains what compression does and what the levels are for. */
export const CompressionHelpModal = (props: { visible: boolean; onClose(): void }) => (
  <HelpSheet {...props} title="视频压缩原理">
    <Section
      sign="📦"
      title="什么是视频压缩？"
      text="视频压缩是通过重新编码的方式，在保持画面质量的前提下，减少视频文件的体积。压缩后的视频更便于存储和分享。"
    />
    <Section
      sign="📊"
      title="什么是比特率？"
      text="比特率（Bitrate）表示每秒传输的数据量，单位是 kbps（千比特/秒）。比特率越高，视频画质越好，但文件也越大。"
    >
      <View style={styles.formula}>
        <Text text="文件大小 ≈ 比特率 × 视频时长" size="13" weight="500" />
      </View>
    </Section>
    <Section sign={'🎚\uFE0F'} title="档位说明">
      {levels.map(({ color, title, text }) => (
        <View key={title} style={styles.row}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.level}>
            <Text text={title} size="13" weight="500" />
            <Text text={text} size="12" style={styles.text} />
          </View>
        </View>
      ))}
    </Section>
    <HelpBox
      title="💡 温馨提示"
      titleStyle={styles.tipsTitle}
      backgroundColor="#FFF7EC"
      lines={tips}
    />
  </HelpSheet>
);

const styles = StyleSheet.create({
  section: { gap: spacing.$8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  text: { lineHeight: 20, color: '#4E5969' },
  formula: {
    alignItems: 'center',
    padding: spacing.$10,
    borderWidth: 1,
    borderRadius: radius.$8,
    borderColor: colors.border,
    backgroundColor: '#F7F9FC',
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  level: { flex: 1 },
  tipsTitle: { color: '#D98200' },
});
