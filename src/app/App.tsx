import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ModalfyRoot, OverlayRoot } from '@/components/overlays';
import { settingNames } from '@/platform/settingNames';
import { settings } from '@/platform/settings';
import { UmengHelper } from '@/services/analytics';
import { runHook } from '@/services/hooks';
import { AppNavigator } from './AppNavigator';

export function App() {
  useEffect(() => runHook('appMounted'), []);
  return (
    <GestureHandlerRootView style={styles.root}>
      <SafeAreaProvider>
        <OverlayRoot>
          <ModalfyRoot>
            <AppNavigator />
          </ModalfyRoot>
        </OverlayRoot>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });

// Without its keys the app could talk to nobody, and nobody would learn why.
const missing = settingNames.filter((name) => !settings[name]);
if (missing.length) throw new Error(`Set ${missing.join(', ')} to start the app`);

UmengHelper.init();
