/*
 * Assembles the root of the app and connects its services. The component nests the providers
 * around the navigator. The statements after it run once, when the module loads and before the
 * first render: they check the settings, hand over the overlays and the log-off handler, and start
 * the analytics.
 */
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { kitOverlays, ModalfyRoot, OverlayRoot } from '@/components';
import { SoundHost } from '@/media/sound';
import { settingNames } from '@/platform/settingNames';
import { settings } from '@/platform/settings';
import { GestureRoot } from '@/platform/views';
import { UmengHelper } from '@/services/analytics';
import { setHandlers } from '@/services/handlers';
import { drawOverlaysWith } from '@/services/overlays';
import { showAccountLogoffPendingModal } from '@/services/user';
import { AppNavigator } from './AppNavigator';

export function App() {
  // SoundHost is outside the navigator, so changing screens doesn't unmount it.
  return (
    <GestureRoot style={styles.root}>
      <SafeAreaProvider>
        <OverlayRoot>
          <ModalfyRoot>
            <AppNavigator />
          </ModalfyRoot>
        </OverlayRoot>
        <SoundHost />
      </SafeAreaProvider>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });

// Without its settings, the app couldn't reach any server, and the cause would be hard to find.
const missing = settingNames.filter((name) => !settings[name]);
// Names all missing settings at once; an empty one counts as missing.
if (missing.length) throw new Error(`Set ${missing.join(', ')} to start the app`);

drawOverlaysWith(kitOverlays);
setHandlers({ showLogoffPending: showAccountLogoffPendingModal });
UmengHelper.init();
