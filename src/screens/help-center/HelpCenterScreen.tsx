/*
 * The help center page stacks support entries, a tab bar that sticks while scrolling, and the
 * questions of the selected tab. Mounting starts the shared controller and unmounting clears it.
 * The screen itself takes only methods from the controller; Tabs and ContentList are the observers
 * that follow its state.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, LoadFailed, Screen, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { HelpCenterController } from './HelpCenterController';
import { QuestionList } from './QuestionList';
import { SupportEntries } from './SupportEntries';

const Tabs = observer(() => {
  // The method works when taken off the controller because its class uses autoBind.
  const { tabs, selectedTabIndex, setSelectedTabIndex } = HelpCenterController.shared();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ cid, title }, index) => {
        const selected = index === selectedTabIndex;
        return (
          <Button
            key={cid}
            text={title}
            textProps={{ size: '13', weight: '500', style: selected ? styles.tint : styles.grey }}
            accessibilityState={{ selected }}
            radius={radius.$8}
            style={[styles.tab, selected && styles.selected]}
            onPress={() => setSelectedTabIndex(index)}
          />
        );
      })}
    </ScrollView>
  );
});

const ContentList = observer(() => {
  const { loading, hasFailed, questionList, init } = HelpCenterController.shared();
  // Changing the tab discards the old questions, so the spinner replaces them instead of showing
  // them under the new tab. Failure comes next, as questionList is an empty array then too.
  if (loading) return <ActivityIndicator color={colors.tint} style={styles.spinner} />;
  if (hasFailed) return <LoadFailed text="加载失败" retryText="重试" onRetry={init} />;
  return <QuestionList questions={questionList} />;
});

export function HelpCenterScreen() {
  const { setup, unload } = HelpCenterController.shared();
  useEffect(() => {
    setup();
    // Returned as the cleanup, not called here: the shared controller outlives the screen, and the
    // next visit should start at the first tab.
    return unload;
  }, []);

  // The sticky index 1 means the second child of the ScrollView, the pinned block. Adding or
  // removing a child before it requires a new index.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header LeftActionComponent={<BackButton />} />
      <ScrollView
        stickyHeaderIndices={[1]}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.page}
      >
        <SupportEntries />
        <View style={styles.pinned}>
          <Text text="常见问题" weight="500" style={styles.heading} />
          <Tabs />
        </View>
        <View style={styles.questions}>
          <ContentList />
        </View>
      </ScrollView>
    </Screen>
  );
}

/**
 * Both page and questions grow, so the white panel reaches the bottom even with few questions. The
 * pinned block needs its opaque background because questions scroll beneath it.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  pinned: {
    gap: spacing.$12,
    paddingTop: spacing.$16,
    paddingBottom: spacing.$6,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  heading: { paddingHorizontal: spacing.$16 },
  tabs: { height: 30, gap: spacing.$8, paddingHorizontal: spacing.$16 },
  tab: {
    paddingHorizontal: spacing.$12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    backgroundColor: colors.fillLight,
  },
  selected: { backgroundColor: '#3D8AFF2E' },
  tint: { color: colors.tint },
  grey: { color: colors.palette.neutral700 },
  questions: { flexGrow: 1, backgroundColor: colors.white },
  spinner: { marginTop: 120 },
});
