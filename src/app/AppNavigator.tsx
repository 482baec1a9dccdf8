/*
 * Sets up the navigation of the app as one native stack, which starts at Welcome and holds the tab
 * bar and the screens from ScreensMap. Hooks connect it to the back button, foreground changes,
 * the account and, on test phones, a module that opens routes.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { module } from '@/platform/module';
import { AppConfig } from '@/services/AppConfig';
import { navigateUnchecked, navigationRef } from '@/services/navigation';
import { ScreensMap } from './routes';
import { TabNavigator } from './tabs/TabNavigator';
import { useAccountScreens } from './useAccountScreens';
import { useBackButtonHandler } from './useBackButtonHandler';
import { useForegroundChanges } from './useForegroundChanges';
import { WelcomeScreen } from './welcome/WelcomeScreen';

const AppStack = createNativeStackNavigator();

/**
 * Reads the list at each call, so a list replaced later takes effect.
 */
const isExitRoute = (name: string): boolean => AppConfig.ExitRoutes.includes(name);

/** Lets tests open any route directly. Only a phone that was started for tests has this module. */
function useRoutesOfJourneys(): void {
  useEffect(() => {
    const subscription = module('Testing')?.on('open_route', (route) =>
      navigateUnchecked(route.name, route.params),
    );
    // Without this, a remounted navigator would open each requested route twice. If the module is
    // absent, there is no subscription to remove.
    return () => subscription?.remove();
  }, []);
}

/** The stack with all screens of the app. */
export function AppNavigator() {
  // These hooks run outside the NavigationContainer rendered below, so they can't get the
  // navigation object from its context.
  useBackButtonHandler(isExitRoute);
  useForegroundChanges();
  useAccountScreens();
  useRoutesOfJourneys();
  // A new entry in ScreensMap becomes a route without changes here, but its key must not be TabBar
  // or Welcome, as names within a navigator must be unique.
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ enabled: false }}
      // The server may name a screen that this version lacks.
      onUnhandledAction={() => {}}
    >
      <AppStack.Navigator
        initialRouteName="Welcome"
        screenOptions={{ headerShown: false, gestureEnabled: true, animation: 'none' }}
      >
        <AppStack.Screen name="TabBar" component={TabNavigator} />
        <AppStack.Screen name="Welcome" component={WelcomeScreen} />
        {Object.entries(ScreensMap).map(([name, screen]) => (
          <AppStack.Screen key={name} name={name} component={screen} />
        ))}
      </AppStack.Navigator>
    </NavigationContainer>
  );
}
