/*
 * Draws one segmented control for each entry of a table and writes choices back with tool.change.
 * The control works with indexes and the settings with values, so each render looks up the index
 * of the current value, and each change maps the index back. A new setting therefore needs a table
 * entry but no new markup.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SegmentedControl, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { MixCut } from './MixCut';
import type { MixCutSettings } from './mixCutJob';

/**
 * Indexing the mapped type with its own keys gives a union with one member per setting. This ties
 * the values to the key: an entry for 'audio' accepts 'mute' and 'keep', but not 'fast', which a
 * plain pair of key and value would let through.
 */
type Setting = {
  [Key in keyof MixCutSettings]: {
    key: Key;
    title: string;
    choices: { value: MixCutSettings[Key]; label: string; description: string }[];
  };
}[keyof MixCutSettings];

/**
 * The order here is the order on the screen, for the settings as well as their segments.
 */
const SETTINGS: Setting[] = [
  {
    key: 'order',
    title: '排序方式',
    choices: [
      { value: 'manual', label: '手动顺序', description: '按素材列表顺序拼接视频' },
      { value: 'random', label: '随机顺序', description: '自动打乱视频顺序后拼接' },
    ],
  },
  {
    key: 'quality',
    title: '输出画质',
    choices: [
      { value: 'recommend', label: '推荐', description: '平衡画质与处理速度，推荐使用' },
      { value: 'fast', label: '较快', description: '处理速度快，文件体积小' },
      { value: 'high', label: '较高', description: '画质最佳，文件体积较大' },
    ],
  },
  {
    key: 'audio',
    title: '成片音量',
    choices: [
      { value: 'mute', label: '静音', description: '输出视频无声音' },
      { value: 'keep', label: '保留原声', description: '保留各视频的原始音频' },
    ],
  },
];

export const SettingsCard = observer(({ tool }: { tool: MixCut }) => (
  <ToolCard title="混剪设置">
    {SETTINGS.map(({ key, title, choices }) => {
      // For a quality of 'fast' this is 1, which highlights the second segment and shows its
      // description. A value that isn't in the table gives -1, and then the description stays
      // blank.
      const chosen = choices.findIndex(({ value }) => value === tool.settings[key]);
      return (
        <View key={key} style={styles.setting}>
          <View style={[controlStyles.row, styles.line]}>
            <Text text={title} size="14" weight="600" />
            <Text text={choices[chosen]?.description} size="12" style={controlStyles.dim} />
          </View>
          <SegmentedControl
            values={choices.map(({ label }) => label)}
            selectedIndex={chosen}
            onChange={(index) => tool.change({ [key]: choices[index]?.value })}
            renderItem={({ item, index }) => (
              <Text
                text={item}
                size="13"
                weight={index === chosen ? '600' : '400'}
                style={index !== chosen && controlStyles.dim}
              />
            )}
            style={styles.control}
          />
        </View>
      );
    })}
  </ToolCard>
));

const styles = StyleSheet.create({
  setting: { gap: spacing.$8 },
  line: { justifyContent: 'space-between' },
  control: { height: 38, backgroundColor: colors.fill },
});
