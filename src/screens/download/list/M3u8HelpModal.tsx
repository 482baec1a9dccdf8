/*
 * Holds the texts of the help about M3U8 and shows them in a sheet. Two tables feed it: `sections`
 * become question and answer blocks with a badge and tags, `boxes` become coloured boxes below the
 * dividing line. `showM3u8Help` opens the sheet from anywhere, without a place for it in the
 * caller's tree.
 */
import { StyleSheet, View } from 'react-native';
import { HelpBox, HelpSheet, showOverlayModal, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

/**
 * Titles serve as React keys, and so do the tags within a section, so neither may repeat.
 * `badgeStyle` adds only the colour; the shape comes from the shared badge style.
 */
const sections = [
  {
    badge: 'HLS',
    badgeStyle: { backgroundColor: '#FF4455' },
    title: '什么是 M3U8？',
    text: 'M3U8 是一种流媒体播放协议（HLS），视频被切割成数百个小片段（.ts 文件），播放器一边下载一边播放。常见于直播、短视频平台等场景。',
    tags: ['流媒体协议', '分片传输', '边下边播'],
  },
  {
    badge: '⏳',
    badgeStyle: { backgroundColor: '#FFB020' },
    title: '为什么下载比较慢？',
    text: '与普通视频的单文件下载不同，M3U8 需要逐个下载数百甚至上千个小分片，再合并转封装为 MP4。整个过程包括：解析索引 → 逐片下载 → 合并转码，因此耗时较长。',
    tags: ['分片数量多', '逐个请求', '合并转码'],
  },
];

/**
 * Keyed by title too. `titleStyle` is optional: the first box goes without it and leaves the
 * colour of its title to `HelpBox`. The numbers and bullets are part of the text.
 */
const boxes = [
  {
    title: '📥 下载过程',
    backgroundColor: '#EEF5FF',
    lines: [
      '1. 解析 M3U8 索引文件，获取所有分片地址',
      '2. 逐个下载 .ts 视频分片',
      '3. 将所有分片合并并转封装为 MP4',
      '4. 保存到相册或文件目录',
    ],
  },
  {
    title: '💡 温馨提示',
    backgroundColor: '#FFF7EC',
    titleStyle: { color: '#D98200' },
    lines: [
      '• 下载速度取决于视频源服务器和网络状况',
      '• 下载过程中请保持网络连接稳定',
      '• 最终文件为标准 MP4 格式，兼容所有设备',
    ],
  },
];

/**
 * Takes its props from the type of the table's entries, so a field added to the table is known
 * here without a second declaration.
 */
const Section = ({ badge, badgeStyle, title, text, tags }: (typeof sections)[number]) => (
  <View style={styles.section}>
    <View style={styles.row}>
      <View style={[styles.badge, badgeStyle]}>
        <Text text={badge} size="11" weight="600" style={styles.badgeText} />
      </View>
      <Text text={title} size="15" weight="600" />
    </View>
    <Text text={text} size="13" style={styles.text} />
    <View style={[styles.row, styles.tags]}>
      {tags.map((tag) => (
        <View key={tag} style={styles.tag}>
          <Text text={tag} size="11" style={styles.tagText} />
        </View>
      ))}
    </View>
  </View>
);

/** Explains why a playlist takes longer than other downloads. */
export const M3u8HelpModal = (props: { visible: boolean; onClose: () => void }) => (
  <HelpSheet {...props} title="M3U8 格式说明">
    {sections.map((section) => (
      <Section key={section.title} {...section} />
    ))}
    <View style={styles.rule} />
    {boxes.map((box) => (
      <HelpBox key={box.title} {...box} />
    ))}
  </HelpSheet>
);

/**
 * `visible` is constantly true because the overlay exists only while the help is open: closing
 * means removing it through `close`, not switching the prop.
 */
export const showM3u8Help = (): void => {
  showOverlayModal((close) => <M3u8HelpModal visible onClose={close} />);
};

const styles = StyleSheet.create({
  section: { gap: spacing.$8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  badge: { paddingHorizontal: spacing.$6, paddingVertical: 2, borderRadius: radius.$4 },
  badgeText: { color: colors.white },
  text: { lineHeight: 20, color: colors.textSecondary },
  tags: { flexWrap: 'wrap' },
  tag: {
    paddingHorizontal: spacing.$8,
    paddingVertical: 3,
    borderRadius: radius.$4,
    backgroundColor: colors.background,
  },
  tagText: { color: colors.textSecondary },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: colors.border },
});
