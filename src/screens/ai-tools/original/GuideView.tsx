/*
 * Shows a short tutorial and a fixed example, which goes through the same Comparison as a real
 * result, so its marks are computed and follow any change made there.
 */
import { StyleSheet } from 'react-native';
import { Card, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { Description } from '../components/parts';
import { Comparison } from './Comparison';

/**
 * Spread into Comparison, so the keys must keep the names of its props. Changing either text moves
 * the marks, but the rate shown beside them is a separate constant.
 */
const example = {
  originalText:
    '洋流是海水沿着固定方向进行的大规模流动，它像一条条看不见的河流，把热量从赤道带到两极。暖流经过的海岸往往温暖湿润，寒流经过的地方则比较干燥凉爽。在寒流和暖流相遇的海域，海底的养分被翻到表层，吸引大量鱼群聚集，因此形成了世界著名的大渔场。',
  newText:
    '洋流指海水顺着稳定方向发生的大范围流动，它如同一条条无形的江河，将热量由赤道输送到两极。暖流流经的沿岸通常温暖湿润，寒流流经的地区则相对干燥凉爽。在寒流与暖流交汇的海域，深处的养分被带到表层，引来大批鱼群聚集，于是造就了举世闻名的大渔场。',
};

export const GuideView = () => (
  <>
    <Card>
      <Text text="使用教程" size="12" weight="500" style={styles.tag} />
      <Description text="AI一键生成伪原创文案，一键消重，轻松过审" />
    </Card>
    <Card>
      <Text text="改写示例" size="12" weight="500" style={styles.tag} />
      <Comparison rate={93} {...example} />
    </Card>
  </>
);

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.$8,
    paddingVertical: 3,
    borderRadius: radius.$4,
    color: colors.tint,
    backgroundColor: colors.tintFill,
  },
});
