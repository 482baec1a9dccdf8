/*
 * Lays out the actions for a result in a row that scrolls sideways. Copy and share act directly,
 * export opens a sheet, and the AI button switches the tab type. Dubbing, prompter and rewriting
 * first check that there is an original text; the first two then offer a hand-off, while rewriting
 * navigates straight away.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Button, Divider } from '@/components';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { TextParseResultController } from '../store/TextParseResultController';
import { didCopyButtonClicked, didShareButtonClicked } from './actions';

/** Blank text would clear the other tool's script. */
function withOriginalText(use: (text: string) => void): void {
  // Text of only spaces or line breaks trims to '' and shows the toast. Rewriting passes on the
  // trimmed text, while the two hand-off buttons ignore the argument and use this only as a check.
  const text = TextParseResultController.shared().originalText.trim();
  if (text) use(text);
  else showToast('暂无原文内容', { type: 'error' });
}

const Tool = ({ text, icon, onPress }: { text: string; icon: IconKey; onPress(): void }) => (
  <Button
    vertical
    text={text}
    textProps={{ size: '12' }}
    iconProps={{ icon, size: 28 }}
    style={styles.tool}
    onPress={onPress}
  />
);

export function ToolBar() {
  // These methods are called without their controller, so they have to work unbound.
  const { openSheet, offerHandOff, setType } = TextParseResultController.shared();
  const rewrite = (initialText: string) => navigate('AIOriginal', { initialText });
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      <Tool text="复制" icon="copy_5" onPress={didCopyButtonClicked} />
      <Tool text="导出" icon="export_2" onPress={() => openSheet('export')} />
      <Tool text="分享" icon="share_4" onPress={didShareButtonClicked} />
      <Divider vertical height={33} margin={0} />
      <Tool
        text="配音"
        icon="voice_3"
        onPress={() => withOriginalText(() => offerHandOff('dubbing'))}
      />
      <Tool
        text="提词器"
        icon="message_1"
        onPress={() => withOriginalText(() => offerHandOff('prompt'))}
      />
      <Tool text="原创" icon="edit_3" onPress={() => withOriginalText(rewrite)} />
      <Divider vertical height={33} margin={0} />
      <Tool text="AI工具" icon="edit_2" onPress={() => setType('ai')} />
    </ScrollView>
  );
}

/**
 * The content grows to the full width, which centers the buttons when they fit; otherwise the row
 * scrolls. The bar itself must not grow, or it would take up free height.
 */
const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  row: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$2,
    paddingVertical: spacing.$10,
  },
  tool: { width: 50 },
});
