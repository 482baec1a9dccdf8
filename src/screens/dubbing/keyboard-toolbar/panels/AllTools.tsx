/*
 * Shows the tuning and dubbing tools as two titled grids of five columns, in one scrolling list.
 * Presses are handled inside ToolButton, so nothing is passed back to this panel.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Grid, Text } from '@/components';
import { spacing } from '@/theme';
import { ToolButton } from '../ToolButton';
import { dubbingFuncList, tuningFuncList } from '../tools';

/**
 * The titles serve as headings and as React keys. Object.entries keeps the order written here, so
 * the tuning tools come first.
 */
const sections = Object.entries({ 调音功能: tuningFuncList, 配音功能: dubbingFuncList });

export const KeyboardToolbarContentFunc = () => (
  <ScrollView keyboardShouldPersistTaps="always" contentContainerStyle={styles.content}>
    {sections.map(([title, tools]) => (
      <Fragment key={title}>
        <Text text={title} size="14" weight="500" style={styles.title} />
        <Grid columns={5} gap={{ x: 0, y: 4 }}>
          {tools.map((tool) => (
            <ToolButton
              key={tool.type}
              tool={tool}
              iconSize={20}
              textSize="13"
              style={styles.key}
            />
          ))}
        </Grid>
      </Fragment>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.$8, paddingBottom: spacing.$8 },
  title: { marginTop: spacing.$12, marginLeft: spacing.$8 },
  key: { height: 64 },
});
