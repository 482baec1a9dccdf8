/*
 * Draws the result cards for titles, body texts and topics, and the tabs that switch between
 * variants. The title and body cards hold no state: the selection comes in through props, and a
 * press goes back through a callback. The topic card instead reads a `ProductPost` directly and is
 * an observer, so it redraws when the observable selection changes. All three cards offer an
 * action that copies their whole content, whatever is selected.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Chip, Grid, Markdown, PressableButton, Text } from '@/components';
import { copy } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import { type CardAction, ResultCard } from '../cards/ResultCard';
import { type NeirongTab, plainNeirongFromMarkdown } from '../parsers';
import { MAX_TOPICS, type ProductPost } from './ProductPost';
import { copyPicked } from './post';

/**
 * `text` is a function so that the joined text is built only when the button is pressed, from the
 * values of the latest render.
 */
const copyAll = (name: string, text: () => string): CardAction[] => [
  { text: '复制全部', onPress: () => copy(text(), { toastText: `已复制全部${name}` }) },
];

interface TitleProps {
  titles: string[];
  selectedIndex: number | undefined;
  /**
   * Gets `undefined` when the user takes the selection back.
   */
  onSelectIndex(index: number | undefined): void;
  tabs?: ReactNode;
}

export function ProductDetailTitleCard({ titles, selectedIndex, onSelectIndex, tabs }: TitleProps) {
  function press(index: number) {
    // A second press on the chosen row clears the choice and returns before the copy, so only a
    // new choice reaches the clipboard.
    if (index === selectedIndex) return onSelectIndex(undefined);
    onSelectIndex(index);
    copyPicked(titles[index]!);
  }
  return (
    <ResultCard
      hasNotice
      title="标题"
      count={`共${titles.length}条（点击选择1个）`}
      actions={copyAll('标题', () => titles.join('\n'))}
      tabs={tabs}
      isEmpty={!titles.length}
      emptyText="暂无标题"
    >
      {[...titles.keys()].map((index) => (
        <PressableButton
          key={index}
          accessibilityState={{ selected: index === selectedIndex }}
          style={[styles.titleRow, index === selectedIndex && styles.chosen]}
          onPress={() => press(index)}
        >
          <Text text={`${index + 1}.`} size="14" weight="600" style={styles.number} />
          <Text text={titles[index]} size="14" style={styles.title} />
        </PressableButton>
      ))}
    </ResultCard>
  );
}

interface BodyProps {
  title: string;
  bodies: NeirongTab[];
  activeTabIndex?: number;
  tabs: ReactNode;
}

export function ProductDetailNeirongCard({ title, bodies, activeTabIndex = 0, tabs }: BodyProps) {
  // Joins every body and not just the one on the active tab, with the Markdown turned into plain
  // text and a blank line between the bodies.
  const plainText = () =>
    bodies.map(({ content }) => plainNeirongFromMarkdown(content)).join('\n\n');
  return (
    <ResultCard
      hasNotice
      title={title}
      count={`共${bodies.length}段`}
      actions={copyAll(title, plainText)}
      tabs={tabs}
      isEmpty={!bodies.length}
      emptyText="暂无正文"
    >
      <Markdown content={bodies[activeTabIndex]?.content} textStyle={styles.body} />
    </ResultCard>
  );
}

interface TabsProps<Tab> {
  tabs: Tab[];
  /**
   * Compared by identity, so it must be the same object as the entry in `tabs`. An equal copy
   * would leave every tab unselected.
   */
  shown: Tab | undefined;
  /**
   * Gives three wide columns with larger text instead of five narrow ones.
   */
  isLarge?: boolean;
  onSelect(tab: Tab, index: number): void;
}

export const CardTabs = <Tab extends { label: string }>({
  tabs,
  shown,
  isLarge,
  onSelect,
}: TabsProps<Tab>) => (
  <Grid columns={isLarge ? 3 : 5} gap={isLarge ? spacing.$6 : spacing.$4}>
    {[...tabs.entries()].map(([index, tab]) => (
      <Chip
        key={index}
        label={tab.label}
        textProps={{ size: isLarge ? '14' : '11' }}
        isSelected={tab === shown}
        style={[styles.cell, isLarge && styles.largeTab]}
        onPress={() => onSelect(tab, index)}
      />
    ))}
  </Grid>
);

export const ProductDetailTopicCard = observer(({ post }: { post: ProductPost }) => {
  // Selected topics are kept as positions in `topics`, so the chips must be drawn in the order of
  // that list. `MAX_TOPICS` only feeds the labels here; a press on a further chip is still passed
  // to `toggleTopic`, which decides whether to accept it.
  const { topics, selectedIndexes } = post;
  return (
    <ResultCard
      title="话题"
      count={`共${topics.length}条（点击选择最多${MAX_TOPICS}个）`}
      pickedCount={
        selectedIndexes.size ? `已选${selectedIndexes.size}个（最多${MAX_TOPICS}个）` : undefined
      }
      actions={copyAll('话题', () => topics.join(' '))}
      isEmpty={!topics.length}
      emptyText="暂无话题"
    >
      <Grid>
        {topics.map((topic, index) => (
          <Chip
            key={topic}
            label={topic}
            textProps={{ size: '12', numberOfLines: 3 }}
            isSelected={selectedIndexes.has(index)}
            style={[styles.cell, styles.topic]}
            onPress={() => post.toggleTopic(index)}
          />
        ))}
      </Grid>
    </ResultCard>
  );
});

const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    padding: spacing.$10,
    borderWidth: 1,
    borderColor: colors.fill,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  chosen: { borderColor: colors.tint, backgroundColor: colors.white },
  number: { width: 28, flexShrink: 0, lineHeight: 20, color: colors.tint },
  title: { flex: 1, lineHeight: 20, color: colors.text },
  body: { fontSize: 14, lineHeight: 22, color: colors.textSecondary },
  cell: { paddingHorizontal: spacing.$4, borderRadius: radius.$8 },
  largeTab: { minHeight: 40 },
  topic: { flexGrow: 1, minHeight: 44 },
});
