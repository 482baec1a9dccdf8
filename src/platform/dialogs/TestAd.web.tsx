/*
 * Shows a placeholder in place of an ad and reports the outcome the viewer picks: watched, skipped
 * or failed. A splash ad differs in that it counts as watched by itself after three seconds and
 * offers only skipping. The format also decides between a card and a full screen.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Gradient } from '../views/Gradient.web';
import { ink, look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

const NAMES = { Video: '激励视频', Chaping: '插屏广告', Splash: '开屏广告' };
const SPLASH_MS = 3000;

/** Replaces an ad; the viewer chooses how it ends. The back key skips it. */
export function TestAd({ data: { format }, answer }: Shown<'ad'>) {
  const isSplash = format === 'Splash';
  // The format is read once, on mounting, so later renders don't restart the countdown. Clearing
  // the timer keeps a splash that was skipped early from answering a second time as watched.
  useEffect(() => {
    if (!isSplash) return;
    const timer = setTimeout(() => answer('watched'), SPLASH_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Frame
      kind={format === 'Chaping' ? 'card' : 'full'}
      title={NAMES[format]}
      close={() => answer('skip')}
    >
      <Gradient
        angle={160}
        colors={['#5B4BDB', '#1FA2C9']}
        style={[styles.poster, format === 'Chaping' && styles.inCard]}
      >
        <Text style={styles.name}>测试广告</Text>
        <Text style={styles.format}>{NAMES[format]}</Text>
      </Gradient>
      <View style={[styles.choices, format !== 'Chaping' && styles.belowPoster]}>
        {!isSplash && <Button main text="看完了" onPress={() => answer('watched')} />}
        <View style={look.row}>
          <Button text="跳过" style={styles.choice} onPress={() => answer('skip')} />
          {!isSplash && (
            <Button text="加载失败" style={styles.choice} onPress={() => answer('fail')} />
          )}
        </View>
      </View>
    </Frame>
  );
}

/**
 * In a full frame the poster grows to fill the space above the buttons, which bring their own
 * padding. In a card it gets a fixed height instead.
 */
const styles = StyleSheet.create({
  poster: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  inCard: { height: 240, borderRadius: 14 },
  name: { fontSize: 34, fontWeight: '700', color: ink.white },
  format: { fontSize: 16, color: ink.white },
  choices: { gap: 12 },
  belowPoster: { padding: 24 },
  choice: { flex: 1 },
});
