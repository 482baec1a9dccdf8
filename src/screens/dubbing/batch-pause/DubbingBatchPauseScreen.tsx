import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen, Slider } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { $styles, spacing } from '@/theme';
import { Chip, ChipRow } from '../components/Chip';
import { SaveHeader } from '../components/SaveHeader';
import { TipBar } from '../components/TipBar';
import { Editor } from '../editor/Editor';
import { EditorCard } from '../editor/EditorCard';
import { DubbingBatchPauseController } from './DubbingBatchPauseController';

const presets = [0, 100, 200, 300, 500];

function PauseLengths({ onPress }: { onPress(ms: number): void }) {
  const [chosen, setChosen] = useState(10);
  return (
    <View style={styles.lengths}>
      <ChipRow>
        {presets.map((ms) => (
          <Chip
            key={ms}
            type="default"
            text={ms ? `${ms}ms` : '无停顿'}
            onPress={() => onPress(ms)}
          />
        ))}
      </ChipRow>
      <View style={styles.row}>
        <View style={$styles.flex1}>
          <Slider min={10} max={1000} step={10} value={chosen} onValueChange={setChosen} />
        </View>
        <Chip
          isSelected
          text={`${chosen}ms`}
          style={styles.chosen}
          onPress={() => onPress(chosen)}
        />
      </View>
    </View>
  );
}

export function DubbingBatchPauseScreen({ route }: ScreenProps<'DubbingBatchPause'>) {
  const controller = DubbingBatchPauseController.shared();
  useEffect(() => () => controller.unload(), []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SaveHeader
        title="批量插入停顿"
        leaveBy="close"
        onSave={() => controller.didSaveButtonClicked()}
      />
      <TipBar text="将光标置于插入停顿的位置后，再点击插入的时间" />
      <PauseLengths onPress={(ms) => controller.insertPause(ms)} />
      <EditorCard>
        <Editor
          ref={controller.editorRef}
          onWebviewLoad={() => controller.setup(route.params?.contents)}
        />
      </EditorCard>
    </Screen>
  );
}

const styles = StyleSheet.create({
  lengths: { gap: spacing.$8, paddingTop: spacing.$10, paddingHorizontal: spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12 },
  chosen: { width: 65 },
});
