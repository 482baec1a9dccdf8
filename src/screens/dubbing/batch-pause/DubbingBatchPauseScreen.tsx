/*
 * Lets the user insert pauses of a chosen length at the cursor of an editor. The lengths come from
 * preset chips or a slider and go to a shared controller, which reaches the editor through a ref.
 * The controller fills the editor once its web view has loaded, and also handles saving and going
 * back.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen, Slider } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { $styles, colors, spacing } from '@/theme';
import { SaveHeader } from '../components/SaveHeader';
import { Tips } from '../components/Tips';
import { ChipRow, ValueChip } from '../components/ValueChip';
import { Editor } from '../editor/Editor';
import { EditorCard } from '../editor/EditorCard';
import { DubbingBatchPauseController } from './DubbingBatchPauseController';

/**
 * In milliseconds. 0 gets a label of its own, but is inserted like the others, as a pause with the
 * value 0.
 */
const presets = [0, 100, 200, 300, 500];

function PauseLengths({ onPress }: { onPress(ms: number): void }) {
  // Starts at the slider's minimum. Moving the slider only changes the label of the chip beside
  // it; a pause is inserted when that chip is pressed.
  const [chosen, setChosen] = useState(10);
  return (
    <View style={styles.lengths}>
      <ChipRow>
        {presets.map((ms) => (
          <ValueChip
            key={ms}
            style={styles.preset}
            label={ms ? `${ms}ms` : '无停顿'}
            onPress={() => onPress(ms)}
          />
        ))}
      </ChipRow>
      <View style={styles.row}>
        <View style={$styles.flex1}>
          <Slider
            accessibilityLabel="停顿时长"
            min={10}
            max={1000}
            step={10}
            value={chosen}
            onValueChange={setChosen}
          />
        </View>
        <ValueChip
          isSelected
          label={`${chosen}ms`}
          style={styles.chosen}
          onPress={() => onPress(chosen)}
        />
      </View>
    </View>
  );
}

export function DubbingBatchPauseScreen({ route }: ScreenProps<'DubbingBatchPause'>) {
  const controller = DubbingBatchPauseController.shared();
  // The controller outlives the screen, so it must be reset on unmount. Its setup isn't started
  // here, because it needs the loaded editor.
  useEffect(() => () => controller.unload(), []);
  // The controller's methods use `this` and aren't bound, hence the arrow functions around them.
  // Without `contents` in the route, `setup` falls back to the current script.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SaveHeader
        title="批量插入停顿"
        leaveBy="close"
        beforeBack={() => controller.beforeBack()}
        onSave={() => controller.didSaveButtonClicked()}
      />
      <Tips text="将光标置于插入停顿的位置后，再点击插入的时间" />
      <PauseLengths onPress={(ms) => controller.insertPause(ms)} />
      <EditorCard>
        <Editor
          ref={controller.editorRef}
          onWebviewLoad={() => controller.setup(route.params?.contents)}
          onTextChange={(text) => controller.didTextChange(text)}
        />
      </EditorCard>
    </Screen>
  );
}

const styles = StyleSheet.create({
  lengths: { gap: spacing.$8, paddingTop: spacing.$10, paddingHorizontal: spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12 },
  preset: { backgroundColor: colors.white },
  chosen: { width: 65 },
});
