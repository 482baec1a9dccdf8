/*
 * Lays out a horizontally scrolling bar of tool buttons and, below it, one KeptPage for each tool.
 * The active key lives in the shared TextParseResultController: a press hands a new key to it, and
 * the key read back decides both which button looks selected and which page is told that it is
 * active. The pages take no props, so each tool view gets its data by itself.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components';
import { colors, spacing } from '@/theme';
import { KeptPage } from '../../components/KeptPage';
import { TextParseResultController } from '../store/TextParseResultController';
import { ContentMindMap } from './mind-map/ContentMindMap';
import { ContentGuide } from './structured/ContentGuide';
import { ContentSpeechSummary } from './structured/ContentSpeechSummary';
import { ContentRewrite, ContentSummary, ContentTranslation } from './textTools';

/**
 * The order here is the order of the buttons. The key links a button to its page and is compared
 * with aiActiveToolKey, so it must be unique.
 */
const TOOLS = [
  { key: 'rewrite', label: '原创改写', icon: 'check_1', View: ContentRewrite },
  { key: 'guide', label: '导读', icon: 'list_4', View: ContentGuide },
  { key: 'summary', label: '总结概览', icon: 'edit_2', View: ContentSummary },
  { key: 'speech_summary', label: '发言人总结', icon: 'user_3', View: ContentSpeechSummary },
  { key: 'mind_map', label: '思维导图', icon: 'list_5', View: ContentMindMap },
  { key: 'translation', label: '翻译', icon: 'translation_1', View: ContentTranslation },
] as const;

export const ContentAi = observer(() => {
  // The setter is called without its object, so it has to work unbound.
  const { hasSpeaker, aiActiveToolKey, setAiActiveToolKey } = TextParseResultController.shared();
  // Filters once for both the buttons and the pages, so that they can't disagree. Without
  // speakers, five of the six tools remain.
  const tools = TOOLS.filter(({ key }) => hasSpeaker || key !== 'speech_summary');
  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar}>
        {tools.map(({ key, label, icon }) => {
          // Also sets the accessibility state, so that a screen reader announces the selected tab,
          // which is otherwise only marked by colour and weight.
          const selected = key === aiActiveToolKey;
          const color = selected ? colors.tint : colors.textDim;
          return (
            <Button
              key={key}
              type="text"
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              text={label}
              textProps={{ size: '13', weight: selected ? '700' : '400', style: { color } }}
              iconProps={{ icon, size: 18, color }}
              style={styles.chip}
              onPress={() => setAiActiveToolKey(key)}
            />
          );
        })}
      </ScrollView>
      {tools.map(({ key, View }) => (
        <KeptPage key={key} isActive={key === aiActiveToolKey}>
          <View />
        </KeptPage>
      ))}
    </>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    flexShrink: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.palette.overlay10,
  },
  // Narrow enough to show a part of the fifth button, so that the user notices that the row
  // scrolls.
  chip: { height: 40, paddingLeft: spacing.$12 },
});
