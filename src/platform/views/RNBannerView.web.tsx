/*
 * Draws a test banner in place of a real ad and reports its events through `reportBanner` of the
 * ad module. Pressing the text counts as a click and opens a page, while the small button reports
 * an error. Without the module, the banner renders nothing.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { module } from '../module.web';
import type { RNBannerViewProps } from './bannerProps';

const ads = module('RNGroMoreAd');

/** Opens a new browser tab, which puts the app into the background like an advertiser's app. */
function visitAdvertiser(): void {
  void ads?.reportBanner('onBannerClicked');
  const page = window.open()?.document;
  // The browser may block the new tab, and `window.open` then returns null; the click has been
  // reported by now.
  if (!page) return;
  page.title = '测试广告';
  page.body.style.cssText = 'margin:30vh 24px;font:18px sans-serif;text-align:center';
  page.body.textContent = '这里是广告主的页面。停留一会儿，再关闭它回到应用。';
}

export function RNBannerView({ style }: RNBannerViewProps) {
  if (!ads) return null;
  return (
    <View style={[styles.banner, style]}>
      <Pressable role="button" style={styles.link} onPress={visitAdvertiser}>
        <Text style={styles.name}>测试广告 · 点击查看</Text>
      </Pressable>
      <Pressable
        role="button"
        style={styles.fail}
        onPress={() => ads.reportBanner('onBannerError')}
      >
        <Text style={styles.hint}>模拟失败</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', backgroundColor: '#5B4BDB' },
  link: { flex: 1, justifyContent: 'center', paddingLeft: 14 },
  name: { fontSize: 15, fontWeight: '600', color: '#fff' },
  fail: { justifyContent: 'center', paddingHorizontal: 12, backgroundColor: '#4A3CBF' },
  hint: { fontSize: 11, color: '#D9D4FF' },
});
