/*
 * Puts together the input, the header and the results of one link in a single scrolling page.
 * `PageFrame` reports the measured heights, from which the page derives the room for the results,
 * the target for jumps and the list's position in `ScrollWindow`. Scroll offsets go to the same
 * `ScrollWindow`, which the lists in the results read through the context. Two reactions scroll to
 * the header when a failure is explained or a single post arrives.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { CateCard } from '../categories/CateCard';
import { InputContent, type InputContentProps } from '../input/InputContent';
import { OperateButtons } from '../input/OperateButtons';
import { ContentProfilePendingHeader } from '../pending/ContentProfilePendingHeader';
import { ContentProfileHeader } from '../profile/ContentProfileHeader';
import { Content } from '../result/Content';
import { ContentSingleHeader } from '../result/ContentSingleHeader';
import { ScrollWindow, ScrollWindowContext } from '../windowed/ScrollWindow';
import { GuideContent } from './GuideContent';
import { PageFrame, UNMEASURED } from './PageFrame';
import { ScrollToTopButton } from './ScrollToTopButton';

interface Props extends InputContentProps {
  /** The result of a single post comes to the top by itself. */
  jumpsToPost?: boolean;
}

/** The page of a tab that takes one link at a time, with what is behind the link. */
export const LinkPage = observer(({ jumpsToPost = false, ...input }: Props) => {
  const { controller } = input;
  const { mixController: mix, profileCateController } = controller;
  const { singleController: single } = mix;
  const page = useRef<ScrollView>(null);
  const headerTop = useRef(0);
  // Created once, so the context value stays the same and scrolling reaches the lists through MobX
  // alone.
  const [scrollWindow] = useState(() => new ScrollWindow());
  const [isExpand, setExpand] = useState(false);
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [heights, setHeights] = useState(UNMEASURED);
  // A page of 800 with an input of 300 and a header of 100 leaves 400. An input taller than the
  // page gives 0, not a negative height.
  const resultHeight = Math.max(0, heights.page - heights.input - heights.header);
  // The effects below run once and keep the functions of the first render. The ref lets these read
  // the latest height.
  headerTop.current = heights.input;
  const isExplained = () => single.status === false && single.sourceList.length > 0;

  const scrollTo = (y: number, animated: boolean) => page.current?.scrollTo({ y, animated });
  const toggle = () => scrollTo(isExpand ? 0 : headerTop.current, true);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // The version is part of the key so that a second failure in a row, with an unchanged status,
    // can trigger this again.
    const stop = reaction(
      () => `${single.resultVersion} ${single.status}`,
      () => {
        // Until the input has been measured, there is no position to scroll to.
        if (!isExplained() || headerTop.current <= 0) return;
        clearTimeout(timer);
        // The position is read when the timer fires, so a height measured in the meantime counts.
        // A newer result replaces the waiting scroll.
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
    // Joined into a string such as "1,0,0", the lengths are compared by value. An array would be
    // new each time and always count as a change.
    return reaction(
      () => [single, works, waiting].map(({ sourceList }) => sourceList.length).join(),
      () => {
        const isPost = single.sourceList.length > 0;
        // Works of a homepage, parsed or waiting, mean that this isn't a single post.
        if (!isPost || works.sourceList.length || waiting.sourceList.length) return;
        requestAnimationFrame(() => scrollTo(headerTop.current, false));
      },
    );
  }, []);

  // The results begin below the input and the header, so rows are measured from there.
  useEffect(() => {
    scrollWindow.setHeight(heights.page);
    scrollWindow.setListTop(heights.input + heights.header);
  }, [heights]);

  function follow(offset: number) {
    // Any offset above 0 counts as expanded, which makes `toggle` lead back to the top.
    setExpand(offset > 0);
    scrollWindow.setOffset(offset);
  }

  const bulk = { mixController: mix, isExpand, onExpand: toggle };
  return (
    <PageFrame
      ref={page}
      input={
        <>
          <InputContent {...input} />
          <CateCard controller={profileCateController} />
          <OperateButtons controller={controller} />
        </>
      }
      header={
        <>
          <ContentSingleHeader
            mixController={mix}
            selectedIndex={selectedIndex}
            onTabPress={setSelectedIndex}
          />
          <ContentProfileHeader {...bulk} />
          <ContentProfilePendingHeader {...bulk} />
        </>
      }
      results={
        <ScrollWindowContext value={scrollWindow}>
          <Content
            mixController={mix}
            profileCateController={profileCateController}
            selectedIndex={selectedIndex}
            // An explanation of a failure may be longer than the page.
            height={isExplained() ? undefined : resultHeight}
          />
        </ScrollWindowContext>
      }
      onMeasure={setHeights}
      onScroll={follow}
    >
      <GuideContent controller={controller} contentHeight={resultHeight} />
      <ScrollToTopButton mixController={mix} visible={isExpand} onPress={toggle} />
    </PageFrame>
  );
});
