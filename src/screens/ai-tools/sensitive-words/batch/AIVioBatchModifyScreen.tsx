/*
 * Lays out the batch replacement of flagged words: an editor with undo, a tab for quick and one
 * for custom replacement, and a sheet with recommendations. These parts share one BatchStore, made
 * from the route parameters on the first render. It checks the text after mounting and drops its
 * kept text on unmounting. Replacing changes just the editor's text, and the apply button sends
 * that text back.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Card, ScrollPage, Text, useBackKey } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { ButtonRow, RowButton } from '../../components/parts';
import { RoundBackButton } from '../parts';
import { BatchStore } from './BatchStore';
import { CustomTab } from './CustomTab';
import { MarkedEditor } from './MarkedEditor';
import { QuickTab } from './QuickTab';
import { RecommendationSheet } from './RecommendationSheet';

/**
 * The constant assertion keeps the tab names as literals, which choose needs for its typed
 * argument.
 */
const tabs = [
  { tab: 'quick', label: '批量替换' },
  { tab: 'custom', label: '自定义替换' },
] as const;

export const AIVioBatchModifyScreen = observer(({ route }: ScreenProps<'AIVioBatchModify'>) => {
  const [store] = useState(() => new BatchStore(route.params));
  // The check returns at once if the parameters already brought a result or hold no text. The
  // store binds its methods, so unload can be returned bare as the cleanup.
  useEffect(() => {
    void store.reDetect();
    return store.unload;
  }, [store]);
  // The back key and the back button share one function, so both ways out ask under the same
  // conditions.
  useBackKey(store.beforeBack);
  // Read inside the observer, so a change of the tab or of the replacing state renders the screen
  // again.
  const { editor, choices, replacing } = store;
  // Decides on both the tab's content and the left button. Just the quick one has a waiting state,
  // because custom replacement makes no request.
  const isQuick = choices.tab === 'quick';
  return (
    <ScrollPage
      title="批量修改违禁词"
      backButton={<RoundBackButton beforeBack={store.beforeBack} />}
      headerAction={
        <Button
          type="text"
          text="撤销"
          textProps={{ size: '15' }}
          disabled={!editor.canUndo}
          style={[styles.undo, !editor.canUndo && styles.disabled]}
          onPress={editor.handleUndo}
        />
      }
    >
      <MarkedEditor store={store} />
      <Card>
        <View style={styles.tabs}>
          {tabs.map(({ tab, label }) => (
            <Pressable
              key={tab}
              accessibilityRole="tab"
              accessibilityState={{ selected: tab === choices.tab }}
              style={[styles.tab, tab === choices.tab && styles.activeTab]}
              onPress={() => store.choose({ tab })}
            >
              <Text text={label} size="15" weight={tab === choices.tab ? '700' : '400'} />
            </Pressable>
          ))}
        </View>
        {isQuick ? <QuickTab store={store} /> : <CustomTab store={store} />}
        <ButtonRow style={styles.buttons}>
          {isQuick ? (
            <RowButton
              type="secondary"
              text={replacing ? '替换中...' : '一键替换'}
              disabled={replacing}
              onPress={store.handleQuickReplace}
            />
          ) : (
            <RowButton type="secondary" text="执行替换" onPress={store.handleCustomReplaceAll} />
          )}
          <RowButton type="primary" text="应用到原文" onPress={store.handleApply} />
        </ButtonRow>
      </Card>
      <RecommendationSheet store={store} />
    </ScrollPage>
  );
});

/**
 * Each tab has the bottom border from the start, transparent until it is active, so selecting one
 * changes a color and does not shift the layout.
 */
const styles = StyleSheet.create({
  undo: { height: 44, paddingHorizontal: spacing.$6 },
  disabled: { opacity: 0.3 },
  tabs: { flexDirection: 'row', justifyContent: 'space-around' },
  tab: { paddingBottom: spacing.$6, borderBottomWidth: 2, borderColor: colors.transparent },
  activeTab: { borderColor: colors.tint },
  buttons: { marginTop: spacing.$6 },
});
