/*
 * Shows the found media in a grid with a type switch above and a filter card floating below. Its
 * parts share no props but read and write the same results object of SniffController: the switch
 * changes the type, the grid lists the resulting data, and a tapped cell opens the preview. The
 * download animation is wired the same way, with its start, target and visibility kept in the
 * results. As that object outlives the screen, the screen resets parts of it on entering and
 * leaving.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Button,
  CloseButton,
  DeferredContainer,
  Header,
  ListEmpty,
  RowList,
  Screen,
  SegmentedControl,
  Text,
  useSafeSheetBottom,
} from '@/components';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import { DownloadManageButton } from '@/screens/download';
import { DownloadAddAnim } from '@/screens/source-parse';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { PreviewModal } from '../preview/PreviewModal';
import { openFeedback } from '../store/actions';
import { SniffController } from '../store/SniffController';
import { FilterBar } from './FilterBar';
import { SourceCell } from './SourceCell';

/**
 * Space reserved for FilterBar at the end of the list. It is a constant, not a measurement, and
 * has to be at least the card's height, or the last row stays hidden behind it.
 */
const FILTER_BAR_HEIGHT = 140;

/**
 * Found items are identified by URL, here as in the selection and the preview, so two items with
 * the same one would clash.
 */
const keyOf = (item: SniffMediaItem) => item.source_url;

/**
 * Shown by the grid when the current type has no items. The text names that type, so it changes
 * with the switch.
 */
const SourceEmpty = observer(() => {
  const { sourceTypeOptions, sourceTypeIndex } = SniffController.shared().results;
  const button = { textProps: { size: '14', weight: '500' }, style: styles.help };
  return (
    <View style={styles.empty}>
      <View>
        <ListEmpty text={`无${sourceTypeOptions[sourceTypeIndex]?.label}`} />
      </View>
      <Text text="嗅探不到素材？" size="14" weight="500" />
      <View style={styles.row}>
        <Button
          {...button}
          type="info"
          text="联系客服"
          iconProps={{ icon: 'kf_4', size: 16 }}
          onPress={toKeFu}
        />
        <Button
          {...button}
          type="primary"
          text="反馈问题"
          onPress={() => openFeedback('嗅探不到素材，请协助排查。')}
        />
      </View>
    </View>
  );
});

const TypeRow = observer(() => {
  const { results } = SniffController.shared();
  // Read in the render body so that the row follows the index even if renderItem runs outside of
  // its tracking.
  const { sourceTypeIndex } = results;
  // One button both selects and deselects. Its label comes from isSelectedAll, and the handler
  // takes no argument, so the direction is decided in the results.
  return (
    <View style={[styles.row, styles.types]}>
      <SegmentedControl
        values={results.sourceTypeOptions}
        selectedIndex={sourceTypeIndex}
        style={styles.segments}
        onChange={results.setSourceTypeIndex}
        renderItem={({ item, index }) => (
          <Text
            text={item.label}
            size="14"
            weight="500"
            style={index === sourceTypeIndex && styles.tint}
          />
        )}
      />
      <Button
        type="text"
        text={results.isSelectedAll ? '全不选' : '全选'}
        textProps={{ size: '14', weight: '500' }}
        hitSlop={10}
        onPress={results.didSelectAllButtonClicked}
      />
    </View>
  );
});

/**
 * A separate observer, so a change of the data re-renders the grid without the header. Three
 * columns match the cell's width of a third. The bottom padding lets the last row scroll clear of
 * the safe area and the filter card.
 */
const SourceGrid = observer(() => (
  <RowList
    items={SniffController.shared().results.data}
    keyOf={keyOf}
    Row={SourceCell}
    numColumns={3}
    initialNumToRender={6}
    ListEmptyComponent={<SourceEmpty />}
    contentContainerStyle={[
      styles.grid,
      { paddingBottom: useSafeSheetBottom() + FILTER_BAR_HEIGHT },
    ]}
  />
));

export const SniffResultScreen = observer(() => {
  const { results } = SniffController.shared();
  // A layout effect runs before the first paint, so a type left over from an earlier visit isn't
  // shown first.
  useLayoutEffect(() => {
    results.setSourceTypeIndex(0);
    // The flag is in the shared results and would otherwise still be set on the next visit if the
    // user leaves during the animation.
    return () => results.setDownloadAddAnimVisible(false);
  }, []);
  // The header's download button reports its position as the target of the animation, and
  // FilterBar supplies the start. DownloadAddAnim gets the setter too, so it can hide itself.
  return (
    <Screen backgroundColor={colors.white}>
      <Header
        title="嗅探结果"
        LeftActionComponent={<CloseButton />}
        RightActionComponent={
          <DownloadManageButton onTargetPositionChange={results.setDownloadAnimTargetPosition} />
        }
      />
      <TypeRow />
      <SourceGrid />
      <FilterBar />
      <DownloadAddAnim
        visible={results.isDownloadAddAnimVisible}
        setVisible={results.setDownloadAddAnimVisible}
        startPosition={results.downloadAnimStartPosition}
        targetPosition={results.downloadAnimTargetPosition}
      />
      <DeferredContainer>
        <PreviewModal />
      </DeferredContainer>
    </Screen>
  );
});

/**
 * `row` is used by both the type switch and the help buttons of the empty state, so a change
 * affects the two.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.$12,
  },
  types: { paddingLeft: spacing.page, paddingRight: spacing.$16, paddingBottom: spacing.$8 },
  segments: { width: 222, height: 38, backgroundColor: colors.fill },
  tint: { color: colors.tint },
  grid: { paddingHorizontal: spacing.$8 },
  empty: { alignItems: 'center', gap: spacing.$14, paddingTop: 40 },
  help: { width: 124, height: 40, borderRadius: radius.$12 },
});
