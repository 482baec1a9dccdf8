import { useEffect } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BackButton, Button, Header, ImageButton, PagedRows, Screen } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_RECORDS_TITLE, IMG_TEXT_PARSE_WEB_TO_TEXT_SLOGAN } from '@/theme/pictures';
import { ListItem } from './ListItem';
import { TextParseRecordsController } from './TextParseRecordsController';

function RecordsHeader() {
  const k = (useWindowDimensions().width - 2 * spacing.page) / (375 - 2 * spacing.page) || 1;
  const left = (
    <View style={[styles.left, { gap: 6 * k }]}>
      <BackButton />
      <Image source={IMG_TEXT_PARSE_RECORDS_TITLE} style={{ width: 76 * k, height: 28 * k }} />
      <ImageButton
        source={IMG_TEXT_PARSE_WEB_TO_TEXT_SLOGAN}
        width={171.67 * k}
        height={37.67 * k}
        accessibilityLabel="支持的平台"
        onPress={() => navigate('PlatformSupport', { tabType: 'web' })}
      />
    </View>
  );
  const right = (
    <Button
      text="刷新"
      textProps={{ style: { fontSize: 14 * k, color: colors.tint } }}
      iconProps={{ icon: 'refresh_1', size: 14 * k }}
      radius={radius.$10}
      style={{ width: 63 * k, height: 30 * k }}
      onPress={() => TextParseRecordsController.shared().didRefreshButtonClicked()}
    />
  );
  return (
    <Header LeftActionComponent={left} RightActionComponent={right} style={{ height: 44 * k }} />
  );
}

export function TextParseRecordsScreen() {
  const { list } = TextParseRecordsController.shared();
  useEffect(() => {
    void list.load();
    return list.reset;
  }, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <RecordsHeader />
      <PagedRows
        list={list}
        keyOf={(task) => String(task.task_id)}
        Row={ListItem}
        emptyText="暂无转写记录"
        endText="没有更多了"
        style={styles.sheet}
        contentContainerStyle={styles.rows}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  left: { flexDirection: 'row', alignItems: 'center' },
  sheet: {
    marginTop: spacing.$6,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  rows: { padding: spacing.$12 },
});
