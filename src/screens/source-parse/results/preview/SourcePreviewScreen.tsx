/*
 * Full-screen page that hands its route parameters to the shared controller and shows the pager,
 * counter and footer, which read from that controller. The controller is filled when the screen
 * mounts and emptied when it unmounts, so nothing is carried over to the next preview.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Header, ListEmpty, PressableIcon, Screen } from '@/components';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, spacing } from '@/theme';
import { PreviewCounter } from './PreviewCounter';
import { PreviewFooter } from './PreviewFooter';
import { PreviewPager } from './PreviewPager';
import { SourcePreviewController } from './SourcePreviewController';

/** Full-screen preview of pictures and videos, one per page. */
export function SourcePreviewScreen({ route }: ScreenProps<'SourcePreview'>) {
  const { activeIndex = 0, sourceList = [] } = route.params ?? {};
  // Runs after the first render, during which the controller still has index -1 and the pager
  // draws an empty view. That way the scroll view first mounts with the right starting offset. The
  // parameters are read once per visit.
  useEffect(() => {
    const controller = SourcePreviewController.shared();
    controller.setup(activeIndex, sourceList);
    return controller.unload;
  }, []);
  // Whether there is content is judged by the route parameters, because the controller is still
  // empty in the first render and the empty text would flash up.
  return (
    <Screen
      backgroundColor="#191919"
      systemBarStyle="light"
      safeAreaEdges={['bottom']}
      contentContainerStyle={styles.content}
    >
      <Header
        LeftActionComponent={
          <PressableIcon
            icon="close_1"
            size={12}
            color={colors.white}
            accessibilityLabel="关闭"
            onPress={goBack}
            containerStyle={styles.close}
          />
        }
      />
      {sourceList.length ? (
        <>
          <PreviewPager />
          <PreviewCounter />
          <PreviewFooter />
        </>
      ) : (
        <ListEmpty text="暂无内容" />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: spacing.$20 },
  close: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
  },
});
