import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { AppConfig } from '@/services/AppConfig';
import { navigationRef } from '@/services/navigation';
import { ScreensMap } from './routes';
import { TabNavigator } from './tabs/TabNavigator';
import { useBackButtonHandler } from './useBackButtonHandler';
import { useForegroundChanges } from './useForegroundChanges';

const AppStack = createNativeStackNavigator();

const isExitRoute = (name: string): boolean => AppConfig.ExitRoutes.includes(name);

/** The one stack that holds every screen of the app. */
export function AppNavigator() {
  useBackButtonHandler(isExitRoute);
  useForegroundChanges();
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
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
