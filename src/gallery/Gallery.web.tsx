/*
 * Runs the component gallery in a browser. The chosen section lives in React state, which drives
 * the drawing, and in the URL's hash, which is read when `Gallery` mounts and written on every
 * choice, so a reload shows the same section. `drawGallery` is the entry point: it registers the
 * overlays and then starts the app inside the roots that hold them.
 */
import { useState } from 'react';
import { AppRegistry, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Button, Header, kitOverlays, ModalfyRoot, OverlayRoot, Screen } from '@/components';
import { drawOverlaysWith } from '@/services/overlays';
import { ButtonSection } from './sections/ButtonSection';
import { ContentSection } from './sections/ContentSection';
import { FrameSection } from './sections/FrameSection';
import { MediaSection } from './sections/MediaSection';
import { OverlaySection } from './sections/OverlaySection';
import { IconSection, ImageSection } from './sections/PictureSections';
import { TaskSection } from './sections/TaskSection';
import { ThemeSection } from './sections/ThemeSection';
import { WidgetSection } from './sections/WidgetSection';

/**
 * Each key is the button's label, the value in the hash and the React key at once, and the order
 * here is the order on the page. A new section needs only an entry in this table.
 */
const sections = {
  主题: ThemeSection,
  按钮: ButtonSection,
  部件: WidgetSection,
  内容: ContentSection,
  任务: TaskSection,
  媒体: MediaSection,
  框架: FrameSection,
  弹层: OverlaySection,
  图标: IconSection,
  图片: ImageSection,
};
const label = { size: '13' };
const names = Object.keys(sections) as (keyof typeof sections)[];

/**
 * Browsers percent-encode Chinese characters in the hash, hence the decoding. An empty or unknown
 * name gives undefined, which shows all sections.
 */
const namedInAddress = () => {
  const name = decodeURIComponent(window.location.hash.slice(1));
  return names.find((known) => known === name);
};

/** Shows all sections, or a single one whose name is stored in the URL. */
function Gallery() {
  // Passed as a function, so the address is read for the first render only.
  const [only, setOnly] = useState(namedInAddress);
  const choose = (name?: keyof typeof sections) => {
    window.location.hash = name ?? '';
    setOnly(name);
  };
  return (
    <Screen>
      <Header title="组件" />
      <View style={styles.choices}>
        <Button
          text="全部"
          textProps={label}
          type={only ? 'info' : 'secondary'}
          radius={8}
          style={styles.choice}
          onPress={() => choose()}
        />
        {names.map((name) => (
          <Button
            key={name}
            text={name}
            textProps={label}
            type={only === name ? 'secondary' : 'info'}
            radius={8}
            style={styles.choice}
            onPress={() => choose(name)}
          />
        ))}
      </View>
      <ScrollView contentContainerStyle={styles.list}>
        {(only ? [only] : names).map((name) => {
          // The capital letter matters: JSX would take a lower-case name for a built-in element.
          const Section = sections[name];
          return <Section key={name} />;
        })}
      </ScrollView>
    </Screen>
  );
}

/**
 * The safe area provider is outermost so that overlays can read the insets as well, as `Toast`
 * does.
 */
const Root = () => (
  <SafeAreaProvider>
    <OverlayRoot>
      <ModalfyRoot>
        <Gallery />
      </ModalfyRoot>
    </OverlayRoot>
  </SafeAreaProvider>
);

export function drawGallery(rootTag: HTMLElement): void {
  // Comes before the first render, so the overlays are in place by the time a section can open
  // one.
  drawOverlaysWith(kitOverlays);
  AppRegistry.registerComponent('Gallery', () => Root);
  AppRegistry.runApplication('Gallery', { rootTag });
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, padding: 10 },
  choice: { paddingHorizontal: 10, paddingVertical: 4 },
  list: { gap: 10, padding: 10, paddingBottom: 60 },
});
