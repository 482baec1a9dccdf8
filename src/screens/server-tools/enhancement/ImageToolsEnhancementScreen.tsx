/*
 * Connects a tool's configuration from the server to a controller, and shows the view that fits
 * the controller's state. Until the configuration is there, the page shows a loading state or an
 * error with a retry. Afterwards the start, style and result views take turns, with a progress
 * modal above them during processing. Back and the home button both go through the controller, so
 * an unsaved result is treated the same way by either.
 */
import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Button, LoadFailed } from '@/components';
import { ExportProgressModal } from '@/media/frame';
import type { ScreenProps } from '@/services/routes';
import { JSON_IMAGE_PROCESSING } from '@/theme/animations';
import { EntrancePage } from '../entrance/EntrancePage';
import { Loading } from '../entrance/Loading';
import { useEntrance } from '../entrance/useEntrance';
import { EnhancementController } from './EnhancementController';
import { LandingView } from './LandingView';
import { ResultView } from './ResultView';
import { StyleView } from './StyleView';

/** Processes a photo with one of the server's picture tools, and compares the result. */
export function ImageToolsEnhancementScreen({ route }: ScreenProps<'ImageToolsEnhancement'>) {
  // The tool may arrive under either parameter name; an empty `toolId` falls through to `tool_id`.
  const toolId = route.params?.toolId || route.params?.tool_id || '';
  const navigation = useNavigation();
  // Dragging the divider must not trigger the swipe back.
  useEffect(() => navigation.setOptions({ gestureEnabled: false }), [navigation]);
  // The key remounts the component for another tool, which gives it a fresh controller. Without
  // it, the old controller would keep its tool and its result.
  return <Enhancement key={toolId} toolId={toolId} />;
}

const Enhancement = observer(({ toolId }: { toolId: string }) => {
  const { config, isLoading, loadConfig } = useEntrance(toolId);
  // The initialiser runs on mount, so rerenders keep the same controller and its files.
  const [controller] = useState(() => new EnhancementController(toolId));
  // Returns `unload` as the cleanup instead of calling it. React calls it without a receiver,
  // which works because the controller binds its methods.
  useEffect(() => controller.unload, []);
  const { draft, outcome } = controller;

  if (!config) {
    return (
      <EntrancePage>{isLoading ? <Loading /> : <LoadFailed onRetry={loadConfig} />}</EntrancePage>
    );
  }
  // Offered with a result only. It can ignore the boolean that `stepBack` returns, whereas the
  // page's `beforeBack` receives it.
  const home = (
    <Button
      type="text"
      text="首页"
      textProps={{ size: '14' }}
      hitSlop={12}
      onPress={controller.stepBack}
    />
  );
  return (
    <EntrancePage
      background={config.image_background}
      beforeBack={controller.stepBack}
      action={outcome && home}
    >
      {draft && (
        <StyleView
          config={config}
          draft={draft}
          onChoose={controller.chooseStyle}
          onConfirm={controller.handleStyleConfirm}
        />
      )}
      {outcome && <ResultView {...outcome} config={config} controller={controller} />}
      {!draft && !outcome && (
        <LandingView
          config={config}
          onPick={(photo) => controller.handleMediaSelect(photo, config.style_compose)}
        />
      )}
      <ExportProgressModal
        visible={controller.isProcessing}
        description="正在处理图片，请稍候..."
        lottieSource={JSON_IMAGE_PROCESSING}
      />
    </EntrancePage>
  );
});
