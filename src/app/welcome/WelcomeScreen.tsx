/*
 * Fills the screen with the launch picture and starts the services through `WelcomeController`.
 * `isAsking` drives both the modal and the setup: while it is true the modal shows and setup
 * waits, and once it is false the effect calls `setup`.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { LaunchImageStore } from '@/services/config';
import { setStorage } from '@/services/storage';
import { colors } from '@/theme';
import { WelcomeController } from './WelcomeController';
import { WelcomePrivacyModal } from './WelcomePrivacyModal';

/** iOS builds ask before their first start. Android needs no consent before it. */
const needsIosWelcomePrivacyGate = (): boolean => false;

/** Shows the launch picture while the app's services start. */
export function WelcomeScreen() {
  // Read once, on the first render, so the picture can't change while the screen is mounted.
  const [source] = useState(() => LaunchImageStore.shared().getImageSource());
  const [isAsking, setAsking] = useState(needsIosWelcomePrivacyGate);
  useEffect(() => {
    if (!isAsking) void WelcomeController.shared().setup();
  }, [isAsking]);

  // Hands the answer to storage before clearing `isAsking`, because that hides the modal and lets
  // the effect start setup.
  const agree = () => {
    setStorage('ios-welcome-privacy-agreed', true);
    setAsking(false);
  };
  return (
    <View style={styles.screen}>
      <Image source={source} resizeMode="cover" style={styles.picture} />
      <WelcomePrivacyModal visible={isAsking} onAgree={agree} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  picture: { width: '100%', height: '100%' },
});
