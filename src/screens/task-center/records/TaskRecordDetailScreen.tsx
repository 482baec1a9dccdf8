/*
 * Shows the detail of one credits or task record. The route parameters go to the shared
 * controller, which picks the request; the observer then draws the failure notice or the card from
 * the controller's state. The card ends with the facts that came with the record.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import {
  BackButton,
  Button,
  Divider,
  Header,
  Icon,
  ListEmpty,
  LoadFailed,
  Screen,
  Text,
} from '@/components';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { look } from '../components/look';
import type { RecordDetailInfo } from '../model/types';
import { DetailRows } from './DetailRows';
import { TaskRecordDetailController } from './TaskRecordDetailController';

/**
 * Shared by both text buttons of the help bar; `as const` keeps the literal types, where 'text'
 * would otherwise widen to string.
 */
const link = { type: 'text', textProps: { size: '13' }, hitSlop: 8 } as const;

const HelpBar = () => (
  <View style={[look.row, styles.help]}>
    <Icon icon="info_blue" size={18} />
    <Text text="积分有疑问" size="13" style={styles.question} />
    <Button {...link} text="联系客服" onPress={toKeFu} />
    <Divider vertical color={colors.palette.neutral500} width={StyleSheet.hairlineWidth} />
    <Button {...link} text="反馈问题" onPress={() => navigate('Feedback')} />
  </View>
);

/**
 * A status that contains 失败, such as 审核失败, is red and any other gets the hint colour. The optional
 * chaining lets a record without a status pass as not failed.
 */
const DetailCard = ({ info }: { info: RecordDetailInfo }) => (
  <View style={[look.card, styles.card]}>
    <Image source={{ uri: info.icon_url }} style={styles.icon} />
    <Text text={info.title} weight="500" style={[look.text, look.centred]} />
    <View style={styles.amount}>
      <Text text={info.amount_text} weight="700" style={styles.amountText} />
      <Text text=" 积分" size="14" style={look.text} />
    </View>
    <Text
      text={info.status_text}
      size="14"
      weight="500"
      style={[look.centred, info.status_text?.includes('失败') ? look.red : look.hint]}
    />
    <HelpBar />
    <View style={look.hairline} />
    <DetailRows items={info.item_list} />
  </View>
);

export const TaskRecordDetailScreen = observer(({ route }: ScreenProps<'TaskRecordDetail'>) => {
  // Reading info and hasFailed here, during the render, is what subscribes this observer to them.
  const { info, hasFailed, setup, unload, fetchInfo } = TaskRecordDetailController.shared();
  // Runs once per mount, so the ids are those the screen was opened with. Returning unload as the
  // cleanup empties the shared controller; otherwise the next opening would start with this record
  // still in it.
  useEffect(() => {
    setup(route.params ?? {});
    return unload;
  }, []);
  // Without any id the controller sends no request, so the text for a missing record stands alone.
  // With an id, only the header is visible until the detail or a failure arrives. An empty title
  // falls back to the default too, because of `||`.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title={route.params?.title || '任务详情'} LeftActionComponent={<BackButton />} />
      {!route.params?.order_id && !route.params?.extra_id && <ListEmpty text="记录不存在" />}
      {hasFailed && <LoadFailed text="加载失败，点击重试" onRetry={fetchInfo} />}
      {info && (
        <ScrollView contentContainerStyle={look.page}>
          <DetailCard info={info} />
        </ScrollView>
      )}
    </Screen>
  );
});

/**
 * The icon is 46 high and pulled up by 25, so 21 of it stay inside the card. This needs the card's
 * top padding of 0, and the card's top margin of 35 leaves 10 free above the icon.
 */
const styles = StyleSheet.create({
  card: { marginTop: 35, paddingTop: 0 },
  icon: {
    width: 46,
    height: 46,
    alignSelf: 'center',
    marginTop: -25,
    marginBottom: spacing.$12,
    borderRadius: radius.$12,
  },
  amount: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center' },
  amountText: { fontSize: 40, lineHeight: 56, color: colors.text },
  help: {
    marginVertical: spacing.$16,
    padding: spacing.$10,
    borderRadius: radius.$10,
    backgroundColor: colors.tintFill,
  },
  question: { flex: 1, marginLeft: spacing.$6, color: colors.text },
});
