// Replaces the app in the platform's journey, and displays the events that it receives.
import { useEffect, useRef, useState } from 'react';
import {
  BackHandler,
  FlatList,
  Image,
  Modal,
  Pressable,
  ScrollView,
  Text,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { module } from '@/platform/module';
import { store } from '@/platform/store';
import { captureView, type VideoHandle, VideoView, WebPage } from '@/platform/views';

/**
 * The `!` only satisfies the compiler: if `module` gave nothing for either name, the line would
 * throw while this file loads, before anything is rendered.
 */
const { externalStorageDir: storage, cacheDir } = module('FileSystem')!.constants;
const system = module('System')!;
/**
 * The width of 375 is also the divisor in `onMomentumScrollEnd`, so the two must change together:
 * an offset of 750 is told as "page 2". The colours double as React keys and must differ.
 */
const pages: ViewStyle[] = ['#c00', '#0c0', '#00c'].map((backgroundColor) => ({
  backgroundColor,
  width: 375,
  height: 60,
}));

/**
 * Each event becomes one more line of the text `told`, so a test can read from a single element
 * both what arrived and in which order.
 */
export function App() {
  const [told, setTold] = useState<string[]>([]);
  // Appends through the updater function, because the back handlers keep the `tell` of the first
  // render. With a plain `[...told, text]` they would start again from the empty list and drop
  // earlier lines.
  const tell = (text: string) => setTold((earlier) => [...earlier, text]);
  const [isOpen, setOpen] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const [isTyping, setTyping] = useState(false);
  const [isBrowsing, setBrowsing] = useState(false);
  const video = useRef<VideoHandle>(null);
  const box = useRef<View>(null);
  // Registers once, in a fixed order. React Native asks the latest back handler first and stops at
  // the first that returns true, so one press should tell "back newer" and not "back older".
  useEffect(() => {
    for (const name of ['older', 'newer']) {
      BackHandler.addEventListener('hardwareBackPress', () => {
        tell(`back ${name}`);
        return name === 'newer';
      });
    }
  }, []);
  // Each key is both the visible label and the accessible name of a button below. Results are not
  // awaited, so an asynchronous action shows its end only by what it tells.
  const buttons: Record<string, () => unknown> = {
    open: () => setOpen(true),
    browse: () => setBrowsing(true),
    seek: () => video.current?.seek(4),
    // Reloads right after the write, without waiting for anything. The length displayed after
    // "kept" on the reloaded page then shows whether all 300,000 characters survived.
    keep: () => {
      store.set('kept', 'x'.repeat(300_000));
      location.reload();
    },
    ask: async () => tell(await system.requestPermission('android.permission.CAMERA')),
    // Tells "captured" only once the capture has resolved; if it rejects, no line appears.
    capture: async () => {
      await captureView(box, `${cacheDir}/shown.png`);
      tell('captured');
    },
  };
  return (
    <View style={{ flex: 1 }}>
      <View ref={box} style={{ flexDirection: 'row', backgroundColor: '#0000ff' }}>
        <Image
          source={{ uri: `file://${storage}/Pictures/a #1%.png` }}
          onLoad={({ nativeEvent: { source } }) => tell(`picture ${source.width}×${source.height}`)}
          style={{ width: 40, height: 40 }}
        />
        <VideoView
          ref={video}
          paused
          source={{ uri: `${storage}/Movies/clip.mp4` }}
          onLoad={({ duration, naturalSize }) => tell(`video ${duration} ${naturalSize.width}`)}
          onProgress={({ currentTime }) => tell(`at ${currentTime}`)}
          style={{ width: 80, height: 40 }}
        />
      </View>
      <ScrollView
        horizontal
        pagingEnabled
        testID="pager"
        style={{ flexGrow: 0, flexShrink: 0 }}
        onScrollBeginDrag={() => tell('drag')}
        onScrollEndDrag={() => tell('let go')}
        onMomentumScrollEnd={({ nativeEvent }) => tell(`page ${nativeEvent.contentOffset.x / 375}`)}
      >
        {pages.map((style) => (
          <Pressable
            key={String(style.backgroundColor)}
            style={style}
            onPress={() => tell('tap')}
          />
        ))}
      </ScrollView>
      <Text>kept {store.get('kept')?.length}</Text>
      {Object.entries(buttons).map(([name, press]) => (
        <Text key={name} role="button" onPress={press}>
          {name}
        </Text>
      ))}
      <FlatList
        data={['row']}
        refreshing={isRefreshing}
        onRefresh={() => {
          tell('refresh');
          // `refreshing` is controlled by this state, so the list shows its progress only because
          // it is set here, and goes on until the component is mounted anew.
          setRefreshing(true);
        }}
        renderItem={({ item }) => <Text onPress={() => tell('row pressed')}>{item}</Text>}
      />
      <Text testID="told">{told.join('\n')}</Text>
      {isBrowsing && (
        // The phone's own page under its other name: it lets no other site frame it.
        <WebPage source={{ uri: sessionStorage.getItem('unframed')! }} />
      )}
      <Modal visible={isOpen} animationType="fade" onRequestClose={() => setOpen(false)}>
        <Text>in the modal</Text>
        <ScrollView style={{ flexGrow: 0, height: isTyping ? 60 : 200 }}>
          <View style={{ height: 160 }} />
          <TextInput placeholder="field" onFocus={() => setTyping(true)} style={{ height: 40 }} />
        </ScrollView>
      </Modal>
    </View>
  );
}
