/*
 * Shows the download settings and lets the user change them. Values come from two shared stores,
 * one for downloads and one for transcoding, and the observer redraws the rows when a store
 * changes. A switch writes straight to its store through the setter it is given. A choice row only
 * asks the controller to show a sheet, and the sheets themselves are mounted at the end of the
 * screen.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import {
  BackButton,
  Button,
  ChoiceRow,
  DeferredContainer,
  Header,
  Screen,
  SettingCard,
  SwitchRow,
  Text,
} from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { colors, scale, spacing } from '@/theme';
import { IMG_DOWNLOAD_ISSUES } from '@/theme/pictures';
import { DownloadSettingController } from './settings/DownloadSettingController';
import {
  DownloadSettingsStore,
  downloadRecordRetentionLabel,
} from './settings/DownloadSettingsStore';
import { SettingSheets } from './settings/SettingSheets';
import { TranscodingSettingsStore } from './settings/TranscodingSettingsStore';

/**
 * Two of these share one row: each takes an equal part of the width through flex in the help
 * style, with a hairline between them.
 */
const HelpButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Button
    type="text"
    text={text}
    textProps={{ size: '14', weight: '500', style: { color: colors.text } }}
    iconProps={{ icon: 'kf_2', size: 18 }}
    style={styles.help}
    onPress={onPress}
  />
);

export const DownloadSettingScreen = observer(() => {
  // The stores and the controller are shared instances, so a change made in a sheet shows up here
  // without any callback.
  const settings = DownloadSettingsStore.shared();
  const transcoding = TranscodingSettingsStore.shared();
  const controller = DownloadSettingController.shared();
  // Read inside the observer's render, which is what makes the screen follow later changes. Taken
  // out at module level, the values would stay as they first were.
  const { threads, nameRule, nameRuleOptions } = settings;
  // A thread count of 0 means no limit and shows as "无限制", while 3 shows as "3 个". The setters are
  // passed without their store, so they must stay bound to it.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="下载设置" LeftActionComponent={<BackButton />} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <Text text="常规设置" size="13" weight="500" style={styles.label} />
        <SettingCard>
          <ChoiceRow
            title="同时下载个数"
            value={threads === 0 ? '无限制' : `${threads} 个`}
            onPress={() => controller.setThreadModalVisible(true)}
          />
          <SwitchRow
            title="自动修改MD5"
            value={settings.autoMd5}
            onValueChange={settings.setAutoMd5}
          />
          <SwitchRow
            title="WEBP自动转JPG"
            value={transcoding.autoWebpToJpg}
            onValueChange={transcoding.setAutoWebpToJpg}
          />
          <SwitchRow
            title="下载飞入动画"
            note="关闭后点击下载将不再播放飞入动画，减少干扰"
            value={settings.showDownloadFlyAnim}
            onValueChange={settings.setShowDownloadFlyAnim}
          />
        </SettingCard>
        <SettingCard>
          <ChoiceRow
            title="文件命名规则"
            // Earlier versions of the app may have stored a rule that no longer exists.
            value={nameRuleOptions[nameRule]?.label ?? '请选择'}
            onPress={() => controller.setNameRuleModalVisible(true)}
          />
        </SettingCard>
        <SettingCard>
          <ChoiceRow
            title="下载管理中列表保留条数"
            note="仅限制已完成，进行中与失败全部保留"
            value={downloadRecordRetentionLabel(settings.maxCompletedFailedRecordCount)}
            onPress={() => controller.setRecordRetentionModalVisible(true)}
          />
        </SettingCard>
        <SettingCard>
          <View style={styles.helps}>
            <HelpButton text="帮助中心" onPress={() => navigate('HelpCenter')} />
            <View style={styles.line} />
            <HelpButton text="联系客服" onPress={toKeFu} />
          </View>
        </SettingCard>
        <Image source={IMG_DOWNLOAD_ISSUES} style={styles.issues} />
      </ScrollView>
      <DeferredContainer>
        <SettingSheets />
      </DeferredContainer>
    </Screen>
  );
});

/**
 * The two help buttons and their row have the same height of 52, so the whole row can be pressed.
 * The picture at the end is sized in design units times scale, which keeps its proportions of 355
 * to 252.
 */
const styles = StyleSheet.create({
  page: { gap: spacing.$10, padding: spacing.page },
  label: { color: colors.textDim, paddingHorizontal: spacing.$4 },
  helps: { flexDirection: 'row', alignItems: 'center', height: 52 },
  help: { flex: 1, height: 52 },
  line: { width: StyleSheet.hairlineWidth, height: 20, backgroundColor: colors.separator },
  issues: { width: 355 * scale, height: 252 * scale },
});
