import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components';
import { hooks, runHook } from '@/services/hooks';
import { isTabBarScreen, navigate } from '@/services/navigation';
import { overlays } from '@/services/overlays';
import { getStorage, setStorage } from '@/services/storage';
import { colors } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { checkPendingNavigation } from '../pendingRequests';
import { TabBarScreensMap } from '../routes';
import { DefaultTabBarButton, SourceTabBarButton } from './TabBarButtons';

const Tab = createBottomTabNavigator();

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
    tabBarIcon: ({ focused }: { focused: boolean }) => (
      <Icon icon={`${icon}_${focused ? 'active' : 'inactive'}` as IconKey} size={24} />
    ),
  };
};

/** Another tab ends a running voice recording, so the user is asked first. */
function guardPress(event: { preventDefault(): void }, name: string): void {
  if (!hooks.isRecordingVoice()) return;
  event.preventDefault();
  overlays.showConfirmModal({
    title: '正在录音中',
    description: '切换页面将停止录音，确认切换吗？',
    onConfirm: () => {
      hooks.stopRecordingVoice();
      navigate(name);
    },
  });
}

export function TabNavigator() {
  useEffect(() => {
    runHook('tabBarMounted');
    void checkPendingNavigation();
  }, []);
  const stored = getStorage('tab-bottom');

  return (
    <Tab.Navigator
      initialRouteName={typeof stored === 'string' && isTabBarScreen(stored) ? stored : 'Home'}
      // Going back never means another tab.
      backBehavior="none"
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: colors.tint,
        tabBarInactiveTintColor: colors.black,
        tabBarStyle: styles.bar,
        tabBarItemStyle: styles.item,
        tabBarLabelStyle: styles.label,
        tabBarButton: DefaultTabBarButton,
      }}
      screenListeners={({ route }) => ({
        focus: () => setStorage('tab-bottom', route.name),
        tabPress: (event) => guardPress(event, route.name),
      })}
    >
      {Object.entries(TabBarScreensMap).map(([name, screen]) => (
        <Tab.Screen key={name} name={name} component={screen} options={optionsOf(name)} />
      ))}
    </Tab.Navigator>
  );
}

const styles = StyleSheet.create({
  bar: { elevation: 0, boxShadow: 'none' },
  item: { flex: 1 },
  label: { fontSize: 10, lineHeight: 14 },
});
