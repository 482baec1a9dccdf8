import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Text, WideButton } from '@/components';
import {
  extractTabVideos,
  extractWebGuideImages,
  findPlatformSupportTab,
  GuideItems,
  PlatformSupportController,
  pickOfficialSiteRow,
} from '@/screens/platform-support';
import { copy } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import { AccountPage, CentredCard, Note } from '../common/AccountPage';
import { useController } from '../common/hooks';
import { PcAuthCodeController } from './PcAuthCodeController';

/** Explains where to enter the phrase. */
const Guide = observer(() => {
  const { config, tabs } = PlatformSupportController.shared();
  useEffect(() => void config.load(), []);
  const site = pickOfficialSiteRow(config.value);
  const sections = Object.entries({
    网页端: extractWebGuideImages(findPlatformSupportTab(tabs, 'web')),
    浏览器插件: extractTabVideos(findPlatformSupportTab(tabs, 'plugin')),
    桌面端: extractTabVideos(findPlatformSupportTab(tabs, 'desktop')),
  }).filter(([, items]) => items.length);
  return (
    <>
      {sections.map(([title, items]) => (
        <View key={title} style={styles.section}>
          <Text text={title} weight="600" />
          <GuideItems items={items} />
        </View>
      ))}
      {site && <GuideItems items={[site]} />}
    </>
  );
});

export const PcAuthCodeScreen = observer(() => {
  const { phrase, submission, generate } = useController(() => new PcAuthCodeController());
  return (
    <AccountPage title="登录口令">
      <CentredCard>
        {!!phrase && (
          <View style={styles.phrase}>
            <Text text={phrase} size="20" weight="600" style={styles.words} />
            <Button
              type="text"
              text="复制"
              textProps={{ size: '14' }}
              hitSlop={12}
              onPress={() => copy(phrase)}
            />
          </View>
        )}
        <Note text="口令可登录你的账号，请勿告诉他人" isWarning={!!phrase} />
        <WideButton text="生成口令" disabled={submission.isBusy} onPress={generate} />
      </CentredCard>
      <Guide />
    </AccountPage>
  );
});

const styles = StyleSheet.create({
  section: { gap: spacing.$8 },
  phrase: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$12,
    padding: spacing.$16,
    borderRadius: radius.$12,
    backgroundColor: colors.tintFill,
  },
  words: { flex: 1 },
});
