/*
 * Shows one package of materials, with its pictures and summary scrolling between a header laid
 * over them and a fixed button for receiving it. The route supplies only the id, and everything
 * else comes from the shared controller, which the effect fills and clears. The button's handler
 * opens the dialog through that controller, so the dialog needs no props.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AutoImage, Button, LoadFailed, Screen, TagImages, Text } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, spacing } from '@/theme';
import { IMG_DECORATION_VIP_1 } from '@/theme/pictures';
import type { MaterialPackageDetail } from '../model/types';
import { ShareHeader } from '../ShareHeader';
import { MaterialLibraryVipPackageController } from './MaterialLibraryVipPackageController';
import { ReceivedModal } from './ReceivedModal';

const NAVY = ['#34477A', '#17213F'];
const GOLD = '#FFE3B3';

function Detail({ data }: { data: MaterialPackageDetail }) {
  const { width } = useWindowDimensions();
  // An empty address becomes false, which draws nothing. A bare empty string could make React
  // Native complain about text outside a Text.
  const picture = (uri?: string) => !!uri && <AutoImage source={{ uri }} maxWidth={width} />;
  return (
    <>
      {picture(data.detail_cover_url)}
      <View style={styles.summary}>
        <View style={styles.row}>
          <Text text={data.title} size="20" weight="600" numberOfLines={1} style={styles.title} />
          <TagImages uris={data.tag_list} height={18} />
          {!!data.hot_str && <Text text={`🔥 ${data.hot_str}`} size="12" style={styles.heat} />}
        </View>
        {!!data.des && <Text text={data.des} size="13" numberOfLines={2} style={styles.des} />}
      </View>
      {picture(data.detail_image_url)}
    </>
  );
}

export const MaterialLibraryVipPackageScreen = observer(
  ({ route }: ScreenProps<'MaterialLibraryVipPackage'>) => {
    const store = MaterialLibraryVipPackageController.shared();
    const cid = route.params?.media_param?.cid ?? '';
    // The cleanup runs when the screen closes and also before the setup for a new id, so details
    // of two packages don't mix. The method can be returned as it is, because the controller binds
    // its methods.
    useEffect(() => {
      store.setup(cid);
      return store.unload;
    }, [cid]);

    // Until there are details or a failure, the scroll view is empty. The header comes after it in
    // order to lie on top, and the decoration lets touches through to the button below it.
    return (
      <Screen backgroundColor={colors.white} safeAreaEdges={['bottom']}>
        <ScrollView showsVerticalScrollIndicator={false}>
          {store.vipPackage && <Detail data={store.vipPackage} />}
          {store.hasFailed && <LoadFailed onRetry={store.load} />}
        </ScrollView>
        <ShareHeader style={styles.header} onShare={store.shareVipPackage} />
        <View style={styles.footer}>
          <Button
            text="立即领取"
            textProps={{ weight: '600', style: { color: GOLD } }}
            iconProps={{ icon: 'download_5', size: 20, color: GOLD }}
            gradientColors={NAVY}
            style={styles.receive}
            onPress={store.didReceiveButtonClicked}
          />
          <View pointerEvents="none" style={styles.decoration}>
            <AutoImage source={IMG_DECORATION_VIP_1} maxHeight={44} />
          </View>
        </View>
        <ReceivedModal />
      </Screen>
    );
  },
);

/**
 * A long title shrinks so that the tags and the heat keep their room, and the automatic margin
 * pushes the heat to the right end. The footer hides its overflow, which cuts the button and the
 * decoration to its round corners.
 */
const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0 },
  summary: { gap: spacing.$8, padding: spacing.$16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  title: { flexShrink: 1 },
  heat: { flexShrink: 0, marginLeft: 'auto', color: colors.error },
  des: { color: colors.textSecondary, lineHeight: 20 },
  footer: { margin: spacing.page, borderRadius: radius.$14, overflow: 'hidden' },
  receive: { height: 55 },
  decoration: { position: 'absolute', right: 0, bottom: 0 },
});
