/*
 * Lays out the settings screen: a header, a row of tabs, the sections of the selected tab and the
 * dialogs. Tabs and sections share `tabIndex` in `SettingsController`, so a press in `Tabs`
 * redraws `Sections` without passing through the screen. The route can preselect a tab, and
 * leaving the screen closes an open dialog.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Button, DeferredContainer, Header, PressableIcon, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { toKeFu } from '@/services/webPages';
import { radius, spacing } from '@/theme';
import { SettingsController, tabOptions } from './SettingsController';
import { SettingsModals } from './SettingsModals';
import { DownloadSection, ExtractionSection, TranscodingSection } from './sections';

const HelpButtons = () => (
  <View style={styles.help}>
    <PressableIcon
      icon="help_1"
      size={24}
      accessibilityLabel="帮助中心"
      onPress={() => navigate('HelpCenter')}
    />
    <PressableIcon icon="kf_fill" size={24} accessibilityLabel="联系客服" onPress={toKeFu} />
  </View>
);

/**
 * An observer of its own, so a change of tab redraws the buttons and not the header.
 */
const Tabs = observer(() => {
  const { tabIndex, setTabIndex } = SettingsController.shared();
  return (
    <View style={styles.tabs}>
      {tabOptions.map((label, index) => (
        <Button
          key={label}
          type={index === tabIndex ? 'secondary' : 'default'}
          text={label}
          textProps={{ size: '13', weight: '500' }}
          accessibilityState={{ selected: index === tabIndex }}
          radius={radius.$8}
          style={styles.tab}
          onPress={() => setTabIndex(index)}
        />
      ))}
    </View>
  );
});

const Sections = observer(() => {
  const { tabIndex } = SettingsController.shared();
  // Tab 0 shows all sections, the others one each: with `tabIndex` 2, only `shows(2)` is true and
  // the downloads appear. The numbers below depend on the order of `tabOptions`.
  const shows = (index: number) => tabIndex === 0 || tabIndex === index;
  // The key creates a new scroll view for each tab, so it starts at the top and doesn't keep the
  // offset of the previous tab.
  return (
    <ScrollView key={tabIndex} contentContainerStyle={styles.sections}>
      {shows(1) && <ExtractionSection />}
      {shows(2) && <DownloadSection />}
      {shows(3) && <TranscodingSection />}
    </ScrollView>
  );
});

export function SettingsScreen({ route }: ScreenProps<'Settings'>) {
  const { setTabIndex, closeModal } = SettingsController.shared();
  const tabIndex = route.params?.tabIndex;
  // Without a param, `setTabIndex` ignores the undefined value and the last tab stays. The effect
  // depends on the param alone, so later presses on a tab aren't overwritten by a redraw.
  useLayoutEffect(() => setTabIndex(tabIndex), [tabIndex]);
  // Returns `closeModal` as the cleanup, so it runs on unmounting. The controller outlives the
  // screen; without this, a dialog left open would be there again on the next visit.
  useEffect(() => closeModal, []);

  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title="功能设置"
        LeftActionComponent={<BackButton />}
        RightActionComponent={<HelpButtons />}
      />
      <Tabs />
      <Sections />
      <DeferredContainer>
        <SettingsModals />
      </DeferredContainer>
    </Screen>
  );
}

const styles = StyleSheet.create({
  help: { flexDirection: 'row', gap: spacing.$14, marginRight: spacing.$4 },
  tabs: { flexDirection: 'row', gap: spacing.$8, padding: spacing.page },
  tab: { flex: 1, height: 32 },
  sections: { gap: spacing.$24, padding: spacing.page },
});
