import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { showToast } from '@/components/overlays';
import { AppConfig } from '@/services/AppConfig';
import { navigationRef } from '@/services/navigation';
import { ScreensMap } from './routes';
import { TabNavigator } from './tabs/TabNavigator';
import { useBackButtonHandler } from './useBackButtonHandler';
import { useForegroundChanges } from './useForegroundChanges';

const AppStack = createNativeStackNavigator();

const isExitRoute = (name: string): boolean => AppConfig.ExitRoutes.includes(name);

/** A button may lead to a feature that has no screen yet. */
const tellOfMissingScreen = ({ type }: { type: string }): void => {
  if (type === 'NAVIGATE') showToast('该功能正在开发中');
};

/** The one stack that holds every screen of the app. */
export function AppNavigator() {
  useBackButtonHandler(isExitRoute);
  useForegroundChanges();
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ enabled: false }}
      onUnhandledAction={tellOfMissingScreen}
    >
      <AppStack.Navigator
        initialRouteName="Welcome"
        screenOptions={{ headerShown: false, gestureEnabled: true, animation: 'none' }}
      >
        <AppStack.Screen name="TabBar" component={TabNavigator} />
        {Object.entries(ScreensMap).map(([name, screen]) => (
          <AppStack.Screen key={name} name={name} component={screen} />
        ))}
      </AppStack.Navigator>
    </NavigationContainer>
  );
}
