/*
 * Lays out the input, the header and the result of one tab in a single scrolling page. `PageFrame`
 * reports the measured heights and the scroll offset; from these come the space left for the
 * result, the scroll targets and the window that the result gets through context. Two reactions
 * scroll to the header when a new post or an explained failure arrives. The extraction itself is
 * left to the tab's controller.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { OperateButtons } from '../../frame/OperateButtons';
import { PageFrame, UNMEASURED } from '../../frame/PageFrame';
import { PageGuide } from '../../frame/PageGuide';
import { CateCard } from '../categories/CateCard';
import { ContentProfileHeader } from '../homepage/ContentProfileHeader';
import { ContentProfilePendingHeader } from '../pending/ContentProfilePendingHeader';
import { ContentSingleHeader } from '../post/ContentSingleHeader';
import { ScrollWindow, ScrollWindowContext } from '../windowed/ScrollWindow';
import { InputContent, type InputContentProps } from './InputContent';
import { LinkResult } from './LinkResult';
import { ScrollToTopButton } from './ScrollToTopButton';

interface Props extends InputContentProps {
  /** Scrolls to the result of a single post. */
  jumpsToPost?: boolean;
}

/** Page of a tab that takes one link at a time, with the link's result. */
export const LinkPage = observer(({ jumpsToPost = false, ...input }: Props) => {
  const { controller } = input;
  const { mixController: mix, profileCateController: cate } = controller;
  const { singleController: single } = mix;
  const page = useRef<ScrollView>(null);
  const headerTop = useRef(0);
  const [scrollWindow] = useState(() => new ScrollWindow());
  const [isExpand, setExpand] = useState(false);
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [heights, setHeights] = useState(UNMEASURED);
  // With a page of 800, an input of 300 and a header of 100, the result gets 400. It stays at 0
  // when the upper parts are taller than the page.
  const resultHeight = Math.max(0, heights.page - heights.input - heights.header);
  // Kept in a ref because the effects below run once and would otherwise see the height of the
  // first render forever.
  headerTop.current = heights.input;
  // A failed extraction whose sources explain the failure.
  const isExplained = () => single.status === false && single.sourceList.length > 0;

  const scrollTo = (y: number, animated: boolean) => page.current?.scrollTo({ y, animated });
  // Toggles: from the top it goes down to the header, from anywhere else back to 0.
  const onContentExpand = () => scrollTo(isExpand ? 0 : headerTop.current, true);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const stop = reaction(
      () => `${single.resultVersion} ${single.status}`,
      () => {
        if (!isExplained() || headerTop.current <= 0) return;
        // Changes within 200 ms restart the timer and lead to one scroll. The cleanup stops it
        // too, so it cannot fire after unmounting.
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
    // Yields a key such as "1,0,0", so it reacts to changed lengths and not to a list replaced by
    // one of equal length.
    return reaction(
      () => [single, works, waiting].map(({ sourceList }) => sourceList.length).join(),
      () => {
        const isPost = single.sourceList.length > 0;
        if (!isPost || works.sourceList.length || waiting.sourceList.length) return;
        requestAnimationFrame(() => scrollTo(headerTop.current, false));
      },
    );
  }, []);

  useEffect(() => {
    scrollWindow.setHeight(heights.page);
    // The list begins below input and header, so its top moves whenever one of them changes its
    // height.
    scrollWindow.setListTop(heights.input + heights.header);
  }, [heights]);

  function onContainerScroll(offset: number) {
    setExpand(offset > 0);
    scrollWindow.setOffset(offset);
  }

  // Passes undefined if no category is selected.
  const start = () => controller.parse(cate.selected?.category);
  const bulk = { isExpand, onExpand: onContentExpand };
  return (
    <PageFrame
      ref={page}
      input={
        <>
          <InputContent {...input} />
          <CateCard controller={cate} />
          <OperateButtons text="提取素材" onPress={start} />
        </>
      }
      header={
        <>
          <ContentSingleHeader
            post={single}
            selectedIndex={selectedIndex}
            onTabPress={setSelectedIndex}
          />
          <ContentProfileHeader works={mix.profileController} {...bulk} />
          <ContentProfilePendingHeader works={mix.profilePendingController} {...bulk} />
        </>
      }
      results={
        <ScrollWindowContext value={scrollWindow}>
          <LinkResult
            mixController={mix}
            selectedIndex={selectedIndex}
            // The explanation of a failure may be longer than the page.
            height={isExplained() ? undefined : resultHeight}
          />
        </ScrollWindowContext>
      }
      onMeasure={setHeights}
      onScroll={onContainerScroll}
    >
      {!mix.hasResult && <PageGuide guides={controller.subTabList} contentHeight={resultHeight} />}
      <ScrollToTopButton mixController={mix} visible={isExpand} onPress={onContentExpand} />
    </PageFrame>
  );
});
