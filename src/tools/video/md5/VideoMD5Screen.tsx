/*
 * Shows the files of an Md5Tool as a list of cards inside the common tool frame. The tool is built
 * from the route parameters, the frame starts its export, and the rows take their texts from its
 * file entries, so the screen itself holds no state.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/components';
import { $styles, colors } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { type Md5File, Md5Tool } from './Md5Tool';

/**
 * The new MD5 and the failure text are tested separately, so a file with neither shows just its
 * name and old MD5. Both MD5 lines are selectable, which lets the user copy them.
 */
const FileRow = ({ name, md5, newMd5, hasFailed }: Md5File) => (
  <ToolCard>
    <Text text={name} size="15" weight="500" numberOfLines={1} />
    <Text text={`原MD5：${md5}`} size="12" selectable style={styles.old} />
    {newMd5 && <Text text={`新MD5：${newMd5}`} size="12" selectable style={styles.changed} />}
    {hasFailed && <Text text="修改失败" size="12" style={styles.failed} />}
  </ToolCard>
);

export const VideoMD5Screen = toolScreen(
  (params: ToolRouteParams<'VideoMD5'>) => new Md5Tool(params),
  ({ tool }) => (
    <ToolFrame
      tool={tool}
      title="修改MD5"
      exportTitle="MD5修改中"
      exportDisabled={tool.needsInput}
      onExport={tool.export}
      picker={tool.picker}
    >
      <ScrollView style={$styles.flex1} contentContainerStyle={controlStyles.cards}>
        {tool.files.items.map((file) => (
          <FileRow key={file.id} {...file} />
        ))}
      </ScrollView>
    </ToolFrame>
  ),
);

const styles = StyleSheet.create({
  old: { color: colors.textDim },
  changed: { color: colors.tint },
  failed: { color: colors.error },
});
