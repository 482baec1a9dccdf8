import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { OperateButtons } from '../frame/OperateButtons';
import { PageFrame, UNMEASURED } from '../frame/PageFrame';
import { PageGuide } from '../frame/PageGuide';
import { ImportMoreModal } from './import/ImportMoreModal';
import { BATCH_LINK_IMPORT_MORE_CONFIG } from './import/importMoreConfig';
import { BatchInput } from './input/BatchInput';
import { LinkEditModal } from './input/LinkEditModal';
import { ParsingModal } from './progress/ParsingModal';
import { BatchFpsModal } from './rows/BatchFpsModal';
import { BatchRows } from './rows/BatchRows';
import { ContentHeader } from './rows/ContentHeader';
import { BatchContentController } from './store/BatchContentController';

const ImportSheet = observer(() => {
  const controller = BatchContentController.shared();
  return (
    <ImportMoreModal
      config={BATCH_LINK_IMPORT_MORE_CONFIG}
      isVisible={controller.isImportMoreModalVisible}
      onClose={() => controller.setImportMoreModalVisible(false)}
      onFilePress={controller.pickLocalFileForBatchImport}
      onAlbumPress={() => {}}
      onWifiFilePick={controller.onWifiBatchFileReceived}
    />
  );
});

/** The tab that extracts many links, one after another. */
export const BatchContent = observer(() => {
  const { results, subTabList, didParseButtonClicked } = BatchContentController.shared();
  const page = useRef<ScrollView>(null);
  const [isExpand, setExpand] = useState(false);
  const [heights, setHeights] = useState(UNMEASURED);

  const toggle = () => page.current?.scrollTo({ y: isExpand ? 0 : heights.input, animated: true });
  return (
    <PageFrame
      ref={page}
      input={
        <>
          <BatchInput />
          <OperateButtons text="开始批量提取" onPress={didParseButtonClicked} />
        </>
      }
      header={<ContentHeader isExpand={isExpand} onExpand={toggle} />}
      results={results.rows.length > 0 && <BatchRows minHeight={heights.page - heights.header} />}
      onMeasure={setHeights}
      onScroll={(offset) => setExpand(offset > 0)}
    >
      {!results.rows.length && (
        <PageGuide guides={subTabList} contentHeight={Math.max(0, heights.page - heights.input)} />
      )}
      <LinkEditModal />
      <ParsingModal />
      <ImportSheet />
      <BatchFpsModal />
    </PageFrame>
  );
});
