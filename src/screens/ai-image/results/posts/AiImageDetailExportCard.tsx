/*
 * Offers two exports of a post: one composed post, from the user's picks or at random, and the
 * complete data of the task. The mode buttons change local state only, while the export buttons
 * run an async job that disables all four buttons until it settles. The card doesn't know the
 * selection itself. It hands the post to exportPost on a press, which then assembles the picks as
 * they are at that moment.
 */
import { useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableButton, Text } from '@/components';
import type { AiImageTask } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { exportAiImageAllToExcel } from '../../export/exportToExcel';
import type { DataPickMode } from '../../export/sheets';
import { fieldsOf } from '../../model/content';
import { cardStyles, ResultCard } from '../cards/ResultCard';
import { exportPost, type Post } from './post';

/**
 * `as const` keeps the modes as literal types, so that they can be passed to setChosen as a
 * DataPickMode.
 */
const modes = [
  { mode: 'random', text: '随机选择', note: '从生成结果中随机取用' },
  { mode: 'manual', text: '根据我的选择', note: '使用下方已选封面、标题等' },
] as const;

/**
 * Only the exact value 'random' starts in random mode. A missing or different value gives
 * 'manual'.
 */
const resolveDataPickModeFromContent = (content: unknown): DataPickMode =>
  fieldsOf(content).title_pick_mode === 'random' ? 'random' : 'manual';

const Heading = ({ text, note }: { text: string; note: string }) => (
  <View style={styles.heading}>
    <Text text={text} size="14" weight="500" />
    <Text text={note} size="12" style={cardStyles.dim} />
  </View>
);

interface ButtonProps {
  text: string;
  note: string;
  /**
   * Applies to both lines of text and to the spinner that replaces them.
   */
  color: string;
  /**
   * Stands for a running export here, which is why an export button shows its spinner on this flag
   * alone.
   */
  disabled: boolean;
  /**
   * Marks the chosen one of the two mode buttons. The other buttons start an export, and show a
   * spinner meanwhile.
   */
  isChosen?: boolean;
  style: StyleProp<ViewStyle>;
  onPress(): void;
}

/**
 * `isChosen` has three states: undefined for an export button, and true or false for a mode
 * button. The code therefore compares with undefined and false, as a plain truth test would treat
 * an export button like a mode that isn't chosen.
 */
const TwoLineButton = ({ text, note, color, disabled, isChosen, style, onPress }: ButtonProps) => (
  <PressableButton
    accessibilityLabel={text}
    accessibilityState={{ selected: isChosen }}
    disabled={disabled}
    style={[styles.button, style, disabled && styles.dimmed]}
    onPress={onPress}
  >
    {disabled && isChosen === undefined ? (
      <ActivityIndicator color={color} />
    ) : (
      <>
        <Text text={text} size="14" weight={isChosen === false ? '400' : '600'} style={{ color }} />
        <Text text={note} size="11" style={[styles.note, { color }]} />
      </>
    )}
  </PressableButton>
);

export function AiImageDetailExportCard({ record, post }: { record: AiImageTask; post: Post }) {
  // Takes the submitted mode as the starting value. A later choice stays in this card and isn't
  // written back to the record.
  const [chosen, setChosen] = useState(resolveDataPickModeFromContent(record.content));
  // Shared by both exports, so that neither can start while the other runs. Both export buttons
  // show the spinner meanwhile, whichever was pressed.
  const [isBusy, setBusy] = useState(false);
  // Returns a press handler and doesn't start the work itself. Clearing the flag in `finally`
  // makes the buttons usable again after a failed export, too.
  const run = (work: () => Promise<void>) => () => {
    setBusy(true);
    void work().finally(() => setBusy(false));
  };

  return (
    <ResultCard title="导出">
      <Heading text="导出当前" note="先选择本次导出要使用的数据" />
      <View style={styles.modes}>
        {modes.map(({ mode, ...texts }) => (
          <TwoLineButton
            key={mode}
            {...texts}
            color={mode === chosen ? colors.tint : colors.textSecondary}
            isChosen={mode === chosen}
            disabled={isBusy}
            style={[styles.mode, mode === chosen && styles.chosen]}
            onPress={() => setChosen(mode)}
          />
        ))}
      </View>
      <TwoLineButton
        text="导出当前选择"
        note="随机模式下每次点击都会重新随机导出"
        color={colors.white}
        disabled={isBusy}
        style={styles.current}
        onPress={run(() => exportPost(post, chosen))}
      />
      <View style={styles.divider} />
      <Heading
        text="导出全部数据"
        note="与上方选用数据无关，导出当前任务全部标题、正文、话题和图片"
      />
      <TwoLineButton
        text="导出全部数据"
        note="导出当前任务全部内容"
        color={colors.white}
        disabled={isBusy}
        style={styles.everything}
        onPress={run(() => exportAiImageAllToExcel(post.everything))}
      />
    </ResultCard>
  );
}

/**
 * The minimum height keeps a button from collapsing when the spinner replaces its texts. A mode
 * button has a border in its own fill colour even when not chosen, so choosing it changes colours
 * but not the layout.
 */
const styles = StyleSheet.create({
  heading: { gap: spacing.$4 },
  modes: { flexDirection: 'row', gap: spacing.$8 },
  button: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$2,
    borderRadius: radius.$10,
  },
  note: { textAlign: 'center', opacity: 0.85 },
  dimmed: { opacity: 0.6 },
  mode: { flex: 1, borderWidth: 1, borderColor: colors.fill, backgroundColor: colors.fill },
  chosen: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  current: { backgroundColor: colors.tint },
  everything: { backgroundColor: '#6E5BEF' },
  divider: { height: 1, marginVertical: spacing.$4, backgroundColor: colors.border },
});
