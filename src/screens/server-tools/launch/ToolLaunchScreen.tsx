/*
 * Shows the landing page of a server tool, lets the user pick its input and navigates to the route
 * named in the parameters. The page's pictures come from a config loaded by tool id, with a
 * loading or retry view until there is one. Its button starts the pick, which goes through either
 * the media picker or the document picker for audio. Both ways end in one function that puts the
 * chosen URIs into the target's parameters. Tools with a record screen also get a header button,
 * whose count is refreshed on focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ListEmpty, LoadFailed, useSafeAreaInsetsStyle } from '@/components';
import { documentPickerAudioTypes, MediaPicker, pickSingleDocument } from '@/media/picker';
import { navigateUnchecked } from '@/services/navigation';
import { reportFailure } from '@/services/request';
import type { Routes, ScreenProps } from '@/services/routes';
import type { ToolEntranceConfig } from '@/tasks';
import { radius, spacing } from '@/theme';
import { EntranceImage } from '../entrance/EntranceImage';
import { EntrancePage } from '../entrance/EntrancePage';
import { ExampleThumbnails } from '../entrance/ExampleThumbnails';
import { Loading } from '../entrance/Loading';
import { PictureButton } from '../entrance/PictureButton';
import { useEntrance } from '../entrance/useEntrance';
import { toolRecords } from './toolRecords';

/**
 * These tools take a sound, which is picked as a document instead of in the media picker.
 */
const AUDIO_TOOL_IDS = ['audio_tools_voice_separation', 'audio_tools_denoise'];
/**
 * The constant assertion keeps 'multiple' as a literal type, which a plain object would widen to
 * string.
 */
const several = { selectionMode: 'multiple', minSelectCount: 2, maxSelectCount: 9 } as const;

/** Explains a tool, and opens it with the chosen input. */
export const ToolLaunchScreen = ({ route: { params } }: ScreenProps<'ToolLaunch'>) =>
  params?.toolId ? (
    <Landing key={params.toolId} {...params} />
  ) : (
    <EntrancePage>
      <ListEmpty text="参数错误，请从首页重新进入" />
    </EntrancePage>
  );

/**
 * Keyed by the tool id where it is rendered, so another tool starts with fresh state, such as a
 * closed picker and the first example.
 */
const Landing = observer((entry: Routes['ToolLaunch']) => {
  const { toolId, mediaType = 'Photos', paramName = 'imagePath' } = entry;
  const { config, isLoading, loadConfig } = useEntrance(toolId);
  const [isPicking, setPicking] = useState(false);
  const records = toolRecords.get(toolId);
  // Runs on every focus, so the count is current after returning from another screen. The void
  // matters because a returned value would be taken for a cleanup function, and the callback is
  // memoized because a new one would run the effect again after each render.
  useFocusEffect(useCallback(() => void records?.recount(), [records]));

  // The name of the parameter decides how many files are picked: 'videoPaths' takes 2 to 9 and
  // receives an array, other names receive a single URI.
  const takesSeveral = paramName === 'videoPaths';
  function openTool(uris: string[]) {
    // An empty selection leaves the user on this page.
    if (!uris[0]) return;
    const input = takesSeveral ? uris : uris[0];
    // The input comes last, so it replaces a target parameter of the same name.
    navigateUnchecked(entry.targetRoute, { ...entry.targetParams, [paramName]: input });
  }
  async function pick() {
    if (!AUDIO_TOOL_IDS.includes(toolId)) return setPicking(true);
    const file = await pickSingleDocument({ type: documentPickerAudioTypes }).catch((error) =>
      reportFailure(error, '选择音频失败'),
    );
    if (file) openTool([file.uri]);
  }

  // The config is tested before the loading state, so a page that already has one stays visible
  // while loading goes on.
  if (!config) {
    return (
      <EntrancePage>{isLoading ? <Loading /> : <LoadFailed onRetry={loadConfig} />}</EntrancePage>
    );
  }
  return (
    <EntrancePage background={config.image_background} action={records?.button}>
      <Pictures config={config} onPick={pick} />
      <MediaPicker
        {...(takesSeveral && several)}
        visible={isPicking}
        assetType={mediaType}
        onSelect={(assets) => openTool(assets.map(({ uri }) => uri))}
        onClose={() => setPicking(false)}
      />
    </EntrancePage>
  );
});

/**
 * Sizes follow the window's width. At 360 points the preview is 312 wide and falls back to a
 * height of 234, three quarters of that.
 */
function Pictures({ config, onPick }: { config: ToolEntranceConfig; onPick(): void }) {
  const { width } = useWindowDimensions();
  const [chosenIndex, choose] = useState(0);
  // Without examples the index stays 0 and the preview gets no URL. Thumbnails need at least two
  // examples, as one leaves nothing to choose.
  const examples = config.image_compose ?? [];
  // The server's list may be shorter than the cached one in which the example was chosen.
  const index = chosenIndex < examples.length ? chosenIndex : 0;
  return (
    <ScrollView
      style={useSafeAreaInsetsStyle(['bottom'], 'margin')}
      contentContainerStyle={styles.column}
    >
      <EntranceImage
        url={config.image_title}
        width={width - 32}
        fallbackHeight={80}
        style={styles.title}
      />
      <View style={styles.examples}>
        <EntranceImage
          url={examples[index]?.new_image}
          width={width - 48}
          fallbackHeight={0.75 * (width - 48)}
          resizeMode="cover"
          style={styles.preview}
        />
        {examples.length > 1 && (
          <ExampleThumbnails examples={examples} selectedIndex={index} gap={16} onSelect={choose} />
        )}
      </View>
      <View style={styles.action}>
        <EntranceImage url={config.image_tip} width={width - 64} fallbackHeight={40} />
        <PictureButton
          url={config.image_button}
          label="选择素材"
          width={220}
          height={52}
          onPress={onPick}
        />
      </View>
    </ScrollView>
  );
}

/**
 * With flexGrow the column fills a tall screen and spreads its three parts over it. On a small one
 * it grows beyond the screen and scrolls.
 */
const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$16,
    paddingTop: spacing.$8,
    paddingBottom: 32,
  },
  title: { marginBottom: spacing.$24 },
  examples: { gap: spacing.$16 },
  preview: { borderRadius: radius.$12 },
  action: { alignItems: 'center', gap: spacing.$12, marginTop: spacing.$16 },
});
