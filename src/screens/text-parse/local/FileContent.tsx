import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Card, CloseCircle } from '@/components';
import { pickSingleDocument } from '@/media/picker';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { spacing } from '@/theme';
import { Invitation, OperateButtons, Panel } from '../components/panel';

const HINT =
  '支持的音频格式：mp3、wav、m4a\n支持的文件格式：txt、word、pdf\n单个音频小于100M，若超过，请先压缩或裁剪后再提取';

/** The server has no task for documents. */
function didParseButtonClicked(): void {
  UmengHelper.onEvent(UmengEventId.EventButtonTextParseFileParseClicked);
  showToast('暂不支持文件提取，请使用音频转文字');
}

export function FileContent() {
  const [fileName, setFileName] = useState<string>();

  async function pick() {
    const file = await pickSingleDocument().catch((error) => reportFailure(error, '无法读取文件'));
    if (file) setFileName(file.name ?? '');
  }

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
        <CloseCircle style={styles.close} onPress={() => setFileName(undefined)} />
      </Card>
      <OperateButtons text="文件提取文字" onPress={didParseButtonClicked} onChooseAgain={pick} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  card: { height: 195 },
  file: { flex: 1, paddingHorizontal: spacing.$24 },
  close: { top: 12, right: 12 },
});
