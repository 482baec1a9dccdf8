import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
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

const heightOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.height;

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
  const [pageHeight, setPageHeight] = useState(0);
  const [inputHeight, setInputHeight] = useState(0);
  const [headerHeight, setHeaderHeight] = useState(0);

  const toggle = () => page.current?.scrollTo({ y: isExpand ? 0 : inputHeight, animated: true });
  return (
    <View style={styles.page} onLayout={(event) => setPageHeight(heightOf(event))}>
      <ScrollView
        ref={page}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setExpand(nativeEvent.contentOffset.y > 0)}
      >
        <View style={styles.input} onLayout={(event) => setInputHeight(heightOf(event))}>
          <InputContent />
          <OperateButtons />
        </View>
        <View onLayout={(event) => setHeaderHeight(heightOf(event))}>
          <ContentHeader isExpand={isExpand} onExpand={toggle} />
        </View>
        {results.rows.length > 0 && <Content minHeight={pageHeight - headerHeight} />}
      </ScrollView>
      <GuideContent contentHeight={Math.max(0, pageHeight - inputHeight)} />
      <LinkEditModal />
      <ParsingModal />
      <ImportSheet />
      <BatchFpsModal />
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
