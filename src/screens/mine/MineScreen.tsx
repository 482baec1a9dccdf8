/*
 * Lays out the page from the shared controller's state. Each focus triggers a load, and pulling
 * down triggers a refresh, whose progress drives the spinner. Until there is content or a failure,
 * the skeleton stands in for everything below the header. After a failure without content, the
 * remote sections get nothing to draw, while the account block and the table still appear.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  AppRefreshControl,
  BannerGrid,
  Button,
  CreditsCountButton,
  Header,
  PressableIcon,
  Screen,
} from '@/components';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { toKeFu } from '@/services/webPages';
import { radius, spacing } from '@/theme';
import { AccountInfo } from './AccountInfo';
import { PlatformSection, ToolBar } from './entries';
import { MineController } from './MineController';
import { MineSkeleton } from './MineSkeleton';
import { Table } from './Table';

/**
 * Kept apart from the screen, so its actions need no page state. Scanning opens only if the login
 * check passes at the time of the tap.
 */
const MineHeader = () => (
  <Header
    LeftActionComponent={
      <CreditsCountButton
        onPress={() => navigate('CreditsCenter', { entry_from: 'mine_header' })}
      />
    }
    RightActionComponent={
      <View style={styles.actions}>
        <PressableIcon icon="kf_2" size={24} accessibilityLabel="客服" onPress={toKeFu} />
        <Button
          enableHaptics
          text="扫码登录"
          textProps={{ size: '13', weight: '500' }}
          iconProps={{ icon: 'scan_1', size: 18 }}
          radius={radius.$16}
          style={styles.scan}
          onPress={() => UserStore.shared().checkLogin() && navigate('LoginByScan')}
        />
      </View>
    }
  />
);

export const MineScreen = observer(() => {
  // Reading the values here, during render, is what subscribes the observer to them. The two
  // methods work when detached because the controller binds them.
  const { mineInfo, mineInfoLoading, refreshing, refresh, onFocus } = MineController.shared();
  // The empty dependency list keeps the callback the same across renders. A new one each time
  // would rerun the effect while the page is focused, and loading itself causes renders. `void`
  // drops the promise, since the effect may return only a cleanup function or nothing.
  useFocusEffect(useCallback(() => void onFocus(), []));
  return (
    <Screen>
      <MineHeader />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<AppRefreshControl refreshing={refreshing} onRefresh={refresh} />}
      >
        {mineInfoLoading ? (
          <MineSkeleton />
        ) : (
          <>
            <AccountInfo />
            <ToolBar entries={mineInfo?.tool_list} />
            <PlatformSection section={mineInfo?.platform_section} />
            <BannerGrid data={mineInfo?.banner_list ?? []} style={styles.banners} />
            <Table />
          </>
        )}
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', gap: 13 },
  scan: { width: 102, height: 32 },
  content: { paddingBottom: spacing.page },
  banners: { marginTop: spacing.$16 },
});
