/*
 * Draws the document tab in one of two states, depending on whether `FileContentController` has a
 * file name. Without one it shows the supported formats and a button to choose a file. With one it
 * shows the name, where a tap chooses again and the cross clears it, and a button that calls the
 * controller's parse method.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet } from 'react-native';
import { Card, CloseCircle } from '@/components';
import { spacing } from '@/theme';
import { Invitation, OperateButtons, Panel } from '../components/panel';
import { FileContentController } from './FileContentController';

const HINT =
  '支持的音频格式：mp3、wav、m4a\n支持的文件格式：txt、word、pdf\n单个音频小于100M，若超过，请先压缩或裁剪后再提取';

export const FileContent = observer(() => {
  const { fileName, pick, clear, didParseButtonClicked } = FileContentController.shared();
  // Compared with undefined on purpose: a chosen file without a name has '' here and must still
  // show the second state.
  if (fileName === undefined) {
    return (
      <Panel>
        <Card isFlush style={styles.card}>
          <Invitation icon="folder_1" text={HINT} />
        </Card>
        <OperateButtons text="选择本地文件" onPress={pick} />
      </Panel>
    );
  }
  return (
    <Panel>
      <Card isFlush style={styles.card}>
        <Pressable accessibilityRole="button" style={styles.file} onPress={pick}>
          <Invitation icon="folder_1" text={fileName} />
        </Pressable>
        <CloseCircle style={styles.close} onPress={clear} />
      </Card>
      <OperateButtons text="文件提取文字" onPress={didParseButtonClicked} onChooseAgain={pick} />
    </Panel>
  );
});

const styles = StyleSheet.create({
  card: { minHeight: 195 },
  file: { flex: 1, paddingHorizontal: spacing.$24 },
  close: { top: 12, right: 12 },
});
