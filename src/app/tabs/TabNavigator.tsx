/*
 * Draws the tab bar and its five screens, and spreads the work over several steps. The bar is
 * rendered first with empty tabs, the next animation frame fills in the content, and then the
 * modules of the tabs are preloaded one by one. Mounting also announces `tabBarMounted` and
 * fetches pending native requests. Each focus stores the tab, which `storedTab` reads at the next
 * start.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components';
import { Offscreen } from '@/platform/views';
import { handlers } from '@/services/handlers';
import { emitLifecycle } from '@/services/lifecycle';
import { navigate } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { type Routes, TAB_NAMES, type TabName } from '@/services/routes';
import { setStorage } from '@/services/storage';
import { whenIdle } from '@/services/waiting';
import { $styles, colors } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { checkPendingNavigation } from '../pendingRequests';
import { storedTab, TabBarScreensMap } from '../routes';
import { DefaultTabBarButton, SourceTabBarButton } from './TabBarButtons';

const Tab = createBottomTabNavigator<Pick<Routes, TabName>>();

/** Ordered by how often they are used. */
const PRELOAD_ORDER: TabName[] = ['SourceParse', 'Home', 'TextParse', 'Dubbing', 'Mine'];

/**
 * `SourceParse` is left out on purpose: a tab without an entry gets the picture button from
 * `optionsOf`.
 */
const labels: Record<string, { label: string; icon: string } | undefined> = {
  Home: { label: '首页', icon: 'home' },
  TextParse: { label: '转文字', icon: 'text' },
  Dubbing: { label: '配音', icon: 'dubbing' },
  Mine: { label: '我的', icon: 'mine' },
};

const optionsOf = (name: string) => {
  const standard = labels[name];
  if (!standard) return { tabBarButton: SourceTabBarButton };
  const { label, icon } = standard;
  return {
    tabBarLabel: label,
    // Builds the picture key from both parts: `home` becomes `home_active` with focus and
    // `home_inactive` without.
    tabBarIcon: ({ focused }: { focused: boolean }) => (
      <Icon icon={`${icon}_${focused ? 'active' : 'inactive'}` as IconKey} size={24} />
    ),
  };
};

/** Asks before stopping a voice recording, because switching tabs ends it. */
function guardPress(event: { preventDefault(): void }, name: TabName): void {
  // Without a recording the event stays untouched, and the navigator switches the tab itself.
  if (!handlers.isRecordingVoice()) return;
  event.preventDefault();
  showConfirmModal({
    title: '正在录音中',
    description: '切换页面将停止录音，确认切换吗？',
    onConfirm: () => {
      handlers.stopRecordingVoice();
      // The press was cancelled, so the switch has to be made here. `navigate` emits no
      // `tabPress`, so the question is not asked again.
      navigate(name);
    },
  });
}

function TabFrame({ name, children }: PropsWithChildren<{ name: TabName }>) {
  // The selector returns a boolean, so a switch renders only the frames of the tab that is left
  // and the one that is opened.
  const isShown = useNavigationState(({ routes, index }) => routes[index]?.name === name);
  return <Offscreen isHidden={!isShown}>{children}</Offscreen>;
}

/** Loads the tabs in advance while the app is idle, because loading takes longer than rendering. */
async function preloadTabs(): Promise<void> {
  for (const name of PRELOAD_ORDER) {
    // Waiting before each import leaves room for input between two tabs. If an import fails, the
    // loop ends, and the remaining tabs load when they are opened.
    await whenIdle();
    await TabBarScreensMap[name].preload();
  }
}

export function TabNavigator() {
  // Renders the first tab after the tab bar, because it takes 0.1 s.
  const [isBarDrawn, setBarDrawn] = useState(false);
  // Runs once per mount. Pending requests are fetched here because `checkPendingNavigation`
  // returns early until `TabBar` is the first root route.
  useEffect(() => {
    emitLifecycle('tabBarMounted');
    void checkPendingNavigation();
    const frame = requestAnimationFrame(() => setBarDrawn(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  // Waits for the flag, so that preloading does not compete with the first drawing of the bar.
  useEffect(() => {
    if (isBarDrawn) quietly(preloadTabs());
  }, [isBarDrawn]);

  return (
    <Tab.Navigator
      initialRouteName={storedTab()}
      // Going back never switches to another tab.
      backBehavior="none"
      screenLayout={({ route, children }) => (
        <TabFrame name={route.name}>{isBarDrawn && children}</TabFrame>
      )}
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: colors.tint,
        tabBarInactiveTintColor: colors.black,
        tabBarStyle: $styles.tabBar,
        tabBarItemStyle: styles.item,
        tabBarLabelStyle: styles.label,
        tabBarButton: DefaultTabBarButton,
      }}
      screenListeners={({ route }) => ({
        // Focus also covers switches made in code, which cause no `tabPress`.
        focus: () => setStorage('tab-bottom', route.name),
        tabPress: (event) => guardPress(event, route.name),
      })}
    >
      {TAB_NAMES.map((name) => (
        <Tab.Screen
          key={name}
          name={name}
          component={TabBarScreensMap[name]}
          options={optionsOf(name)}
        />
      ))}
    </Tab.Navigator>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1 },
  label: { fontSize: 10, lineHeight: 14 },
});
