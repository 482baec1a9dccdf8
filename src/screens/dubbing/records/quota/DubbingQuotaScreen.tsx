/*
 * Draws the quota page: a title, the card with the counts, a retry link after a failed load, and
 * the guide images from the response. DubbingQuotaController holds the data. The screen reads it
 * while rendering, calls `setup` on mount and after a change of account, and calls `refresh` when
 * the user pulls the page down. Before the first response, the title and card show their own
 * fallbacks.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import {
  AppRefreshControl,
  BackButton,
  Button,
  getImageRatioFromUri,
  Header,
  Screen,
  Text,
} from '@/components';
import { navigate } from '@/services/navigation';
import { Session } from '@/services/user/session';
import { $styles, colors, gradients, radius, spacing } from '@/theme';
import { RetryLink } from '../../components/RetryLink';
import type { DubbingQuotaInfo } from '../api';
import { DubbingQuotaController } from './DubbingQuotaController';
import { QuotaCard } from './QuotaCard';

const TITLE_HEIGHT = 76;
const LOGO_HEIGHT = 75;

/**
 * Without a title image, which includes the time before the first response, a text title takes its
 * place.
 */
function QuotaTitle({ title_image_url: title, title_logo_url: logo }: DubbingQuotaInfo) {
  // Width divided by height: a ratio of 3 makes the title 76 * 3 = 228 wide. If the ratio is
  // unknown, the title fills the available width, while the logo falls back to a square of 75 by
  // 75.
  const ratio = getImageRatioFromUri(title);
  return (
    <View style={styles.title}>
      {title ? (
        <Image
          source={{ uri: title }}
          resizeMode="stretch"
          style={{ height: TITLE_HEIGHT, width: ratio ? TITLE_HEIGHT * ratio : '100%' }}
        />
      ) : (
        <>
          <View style={$styles.row}>
            <Text text="配音" weight="700" style={[styles.large, styles.blue]} />
            <Text text=" 额度" weight="700" style={styles.large} />
          </View>
          <Text text="Dubbing Quota" size="14" style={styles.paleBlue} />
        </>
      )}
      {!!logo && (
        <Image
          source={{ uri: logo }}
          style={[styles.logo, { width: LOGO_HEIGHT * (getImageRatioFromUri(logo) ?? 1) }]}
        />
      )}
    </View>
  );
}

export const DubbingQuotaScreen = observer(() => {
  // Reading these values during the render is what lets `observer` update the page when they
  // change. The two methods work without their object because the controller binds them.
  const { quotaInfo, hasFailed, isRefreshing, setup, refresh } = DubbingQuotaController.shared();
  const userCode = Session.shared().userInfo?.user_code;
  // `void` drops the promise, since React accepts only a cleanup function or undefined from an
  // effect.
  useEffect(() => void setup(), [userCode]);
  // Only `refresh` sets isRefreshing, so the first load and the retry link, which call `setup`
  // directly, do not show the spinner.
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        LeftActionComponent={<BackButton />}
        RightActionComponent={
          <Button
            text="配音记录"
            textProps={{ size: '12' }}
            iconProps={{ icon: 'clock_1', size: 16 }}
            style={styles.records}
            onPress={() => navigate('DubbingRecords')}
          />
        }
      />
      <ScrollView
        refreshControl={<AppRefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      >
        <QuotaTitle {...quotaInfo} />
        <View style={styles.cards}>
          <QuotaCard info={quotaInfo} />
          {hasFailed && <RetryLink onPress={setup} />}
          {quotaInfo?.guide_image_list?.map((uri) => (
            <Image
              key={uri}
              source={{ uri }}
              resizeMode="stretch"
              style={[styles.guide, { aspectRatio: getImageRatioFromUri(uri) ?? 1 }]}
            />
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
});

/**
 * The logo is positioned absolutely, so it never moves the title, though it may overlap it. The
 * minimum height of the title is above the logo's 75, which keeps the logo inside the box.
 */
const styles = StyleSheet.create({
  records: { height: 30, paddingHorizontal: spacing.$10, borderRadius: radius.$10 },
  title: {
    minHeight: TITLE_HEIGHT + spacing.$16,
    padding: spacing.$16,
    paddingBottom: spacing.$12,
  },
  large: { fontSize: 32, lineHeight: 44 },
  blue: { color: colors.tint },
  paleBlue: { color: gradients.primary[0] },
  logo: { position: 'absolute', right: spacing.$16, bottom: 0, height: LOGO_HEIGHT },
  cards: { gap: spacing.$16, paddingHorizontal: spacing.page, paddingBottom: spacing.$20 },
  guide: { width: '100%', borderRadius: radius.$16 },
});
