import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { spacing } from '@/theme';
import { CateCard } from '../categories/CateCard';
import { InputContent, type InputContentProps } from '../input/InputContent';
import { OperateButtons } from '../input/OperateButtons';
import { ContentProfilePendingHeader } from '../pending/ContentProfilePendingHeader';
import { ContentProfileHeader } from '../profile/ContentProfileHeader';
import { Content } from '../result/Content';
import { ContentSingleHeader } from '../result/ContentSingleHeader';
import { ScrollWindow, ScrollWindowContext } from '../windowed/ScrollWindow';
import { GuideContent } from './GuideContent';
import { ScrollToTopButton } from './ScrollToTopButton';

interface Props extends InputContentProps {
  /** The result of a single post comes to the top by itself. */
  jumpsToPost?: boolean;
}

const heightOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.height;

/** Input above, result below; the header of the result stays in sight while the rest scrolls. */
export const LinkPage = observer(({ jumpsToPost = false, ...input }: Props) => {
  const { controller } = input;
  const { mixController: mix, profileCateController } = controller;
  const { singleController: single } = mix;
  const page = useRef<ScrollView>(null);
  const headerTop = useRef(0);
  const [scrollWindow] = useState(() => new ScrollWindow());
  const [isExpand, setExpand] = useState(false);
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [pageHeight, setPageHeight] = useState(0);
  const [inputHeight, setInputHeight] = useState(0);
  const [headerHeight, setHeaderHeight] = useState(0);
  const resultHeight = Math.max(0, pageHeight - inputHeight - headerHeight);
  headerTop.current = inputHeight;
  // An explanation of a failure may be longer than the page.
  const isFree = single.status === false && single.sourceList.length > 0;

  const scrollTo = (y: number, animated: boolean) => page.current?.scrollTo({ y, animated });
  const toggle = () => scrollTo(isExpand ? 0 : headerTop.current, true);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const stop = reaction(
      () => `${single.resultVersion} ${single.status}`,
      () => {
        const hasFailed = single.status === false && single.sourceList.length > 0;
        if (!hasFailed || headerTop.current <= 0) return;
        clearTimeout(timer);
        timer = setTimeout(() => scrollTo(headerTop.current, true), 200);
      },
    );
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);

  useEffect(() => {
    if (!jumpsToPost) return;
    const { profileController: works, profilePendingController: waiting } = mix;
    return reaction(
      () => [single, works, waiting].map(({ sourceList }) => sourceList.length).join(),
      () => {
        const isPost = single.sourceList.length > 0;
        if (!isPost || works.sourceList.length || waiting.sourceList.length) return;
        requestAnimationFrame(() => scrollTo(headerTop.current, false));
      },
    );
  }, []);

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { y } = nativeEvent.contentOffset;
    setExpand(y > 0);
    scrollWindow.setOffset(y);
  }

  useEffect(() => {
    scrollWindow.setListTop(inputHeight + headerHeight);
  }, [inputHeight, headerHeight]);

  function measurePage(event: LayoutChangeEvent) {
    setPageHeight(heightOf(event));
    scrollWindow.setHeight(heightOf(event));
  }

  const bulk = { mixController: mix, isExpand, onExpand: toggle };
  return (
    <View style={styles.page} onLayout={measurePage}>
      <ScrollView
        ref={page}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        onScroll={follow}
      >
        <View style={styles.input} onLayout={(event) => setInputHeight(heightOf(event))}>
          <InputContent {...input} />
          <CateCard controller={profileCateController} />
          <OperateButtons controller={controller} />
        </View>
        <View onLayout={(event) => setHeaderHeight(heightOf(event))}>
          <ContentSingleHeader
            mixController={mix}
            selectedIndex={selectedIndex}
            onTabPress={setSelectedIndex}
          />
          <ContentProfileHeader {...bulk} />
          <ContentProfilePendingHeader {...bulk} />
        </View>
        <ScrollWindowContext value={scrollWindow}>
          <Content
            mixController={mix}
            profileCateController={profileCateController}
            selectedIndex={selectedIndex}
            height={isFree ? undefined : resultHeight}
          />
        </ScrollWindowContext>
      </ScrollView>
      <GuideContent controller={controller} contentHeight={resultHeight} />
      <ScrollToTopButton mixController={mix} visible={isExpand} onPress={toggle} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  input: {
    gap: spacing.$10,
    paddingTop: spacing.$8,
    paddingBottom: spacing.$10,
    paddingHorizontal: spacing.page,
  },
});
