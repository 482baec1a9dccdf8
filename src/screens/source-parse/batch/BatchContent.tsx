import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { PageFrame, UNMEASURED } from '../page/PageFrame';
import { BatchContentController } from './BatchContentController';
import { BatchFpsModal } from './BatchFpsModal';
import { GuideContent } from './GuideContent';
import { ImportMoreModal } from './import/ImportMoreModal';
import { BATCH_LINK_IMPORT_MORE_CONFIG } from './import/importMoreConfig';
import { InputContent } from './input/InputContent';
import { OperateButtons } from './input/OperateButtons';
import { LinkEditModal } from './LinkEditModal';
import { ParsingModal } from './progress/ParsingModal';
import { Content } from './rows/Content';
import { ContentHeader } from './rows/ContentHeader';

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
  const { results } = BatchContentController.shared();
  const page = useRef<ScrollView>(null);
  const [isExpand, setExpand] = useState(false);
  const [heights, setHeights] = useState(UNMEASURED);

  const toggle = () => page.current?.scrollTo({ y: isExpand ? 0 : heights.input, animated: true });
  return (
    <PageFrame
      ref={page}
      input={
        <>
          <InputContent />
          <OperateButtons />
        </>
      }
      header={<ContentHeader isExpand={isExpand} onExpand={toggle} />}
      results={results.rows.length > 0 && <Content minHeight={heights.page - heights.header} />}
      onMeasure={setHeights}
      onScroll={(offset) => setExpand(offset > 0)}
    >
      <GuideContent contentHeight={Math.max(0, heights.page - heights.input)} />
      <LinkEditModal />
      <ParsingModal />
      <ImportSheet />
      <BatchFpsModal />
    </PageFrame>
  );
});
