/*
 * Fills the shared header with a carousel of tips on the left and the buttons for records and
 * downloads on the right. The left part is an observer of the login state and the tip list, so a
 * change in either renders it again without involving the buttons.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import {
  Header as KitHeader,
  PressableIcon,
  TIP_CAROUSEL_RESERVED_RIGHT_SOURCE_PARSE,
} from '@/components';
import { DownloadManageButton } from '@/screens/download';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { spacing } from '@/theme';
import { SourceParseController } from '../stores/SourceParseController';
import { TipCarousel } from './TipCarousel';

const LeftAction = observer(() => {
  // Guests don't get tips of type 'credits'. Because the login state is read during render, those
  // tips appear as soon as the user logs in.
  const { isLogin } = UserStore.shared();
  const { tipConfigList } = SourceParseController.shared();
  return (
    <TipCarousel
      tips={tipConfigList.filter(({ item_type }) => isLogin || item_type !== 'credits')}
      reservedRightWidth={TIP_CAROUSEL_RESERVED_RIGHT_SOURCE_PARSE}
    />
  );
});

const RightAction = () => (
  <View style={styles.actions}>
    <PressableIcon
      icon="record"
      size={24}
      accessibilityLabel="提取记录"
      onPress={() => navigate('SourceParseRecords')}
    />
    <DownloadManageButton />
  </View>
);

export const SourceParseHeader = () => (
  <KitHeader LeftActionComponent={<LeftAction />} RightActionComponent={<RightAction />} />
);

/**
 * flexShrink 0 keeps the buttons at full width beside the carousel.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexShrink: 0, alignItems: 'center', gap: spacing.$16 },
});
