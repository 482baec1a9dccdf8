/*
 * Draws the tabs and entries of the shared controller and renders again when the observed values
 * change. Route parameters go into the controller, a tap on a tab writes the selection back, and
 * the entries shown follow from that selection. Pulling down and the retry button both run the
 * same refresh.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  AppRefreshControl,
  AutoImage,
  BackButton,
  Header,
  ListEmpty,
  LoadFailed,
  PictureTabs,
  Screen,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { scale, spacing } from '@/theme';
import { titleOfPlatformTab } from './config';
import { GuideItems } from './GuideItems';
import { PlatformSupportController } from './PlatformSupportController';

export const PlatformSupportScreen = observer(({ route }: ScreenProps<'PlatformSupport'>) => {
  const controller = PlatformSupportController.shared();
  const { config, activeTabIndex } = controller;
  const { tab, tabType } = route.params ?? {};
  // The controller outlives the screen, so leaving resets its selection, and new parameters first
  // reset the old selection and then apply their own. A layout effect does this before the frame
  // is painted.
  useLayoutEffect(() => {
    controller.setup(tab, tabType);
    return controller.unload;
  }, [tab, tabType]);
  const paddingBottom = useSafeAreaInsets().bottom + spacing.page;
  const titleImage = config.value?.title_image;

  // The key of the scroll view changes with the tab, which mounts it anew and starts the next tab
  // at its top. The failure notice needs a missing configuration, so a failed refresh leaves
  // loaded entries on screen without it.
  return (
    <Screen>
      <Header
        title="全平台支持"
        TitleComponent={titleImage && <AutoImage source={{ uri: titleImage }} maxHeight={30} />}
        LeftActionComponent={<BackButton />}
      />
      <PictureTabs
        tabs={controller.tabs}
        activeIndex={activeTabIndex}
        tabWidth={109 * scale}
        titleOf={(tab) => titleOfPlatformTab(tab, controller.tabs)}
        onSelect={controller.setActiveTabIndex}
      />
      <ScrollView
        key={controller.activeTab?.tab_type ?? `tab-${activeTabIndex}`}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ padding: spacing.page, paddingBottom }}
        refreshControl={
          <AppRefreshControl refreshing={controller.refreshing} onRefresh={controller.refresh} />
        }
      >
        {!config.value && config.hasFailed && <LoadFailed onRetry={controller.refresh} />}
        {config.value && !controller.tabs.length && <ListEmpty text="暂无内容" />}
        <GuideItems items={controller.contentList} />
      </ScrollView>
    </Screen>
  );
});
