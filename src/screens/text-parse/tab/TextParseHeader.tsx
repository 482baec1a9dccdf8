/*
 * Fills the screen's header with a tip carousel or title picture on the left and the records
 * button on the right.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { Header, TIP_CAROUSEL_RESERVED_RIGHT_TEXT_PARSE } from '@/components';
import { TipCarousel } from '@/screens/source-parse';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { RecordsButton } from '@/tasks';
import { IMG_TEXT_PARSE_TITLE } from '@/theme/pictures';
import { TextParseController } from '../parsing/TextParseController';
import { TextParseRecordsController } from '../records/TextParseRecordsController';

const LeftAction = observer(() => {
  const { isLogin } = UserStore.shared();
  const { tipConfigList } = TextParseController.shared();
  // Tips about credits are shown to logged-in users only. If filtering leaves no tips, the title
  // picture takes the place of the carousel.
  const tips = tipConfigList.filter(({ item_type }) => isLogin || item_type !== 'credits');
  return tips.length ? (
    <TipCarousel tips={tips} reservedRightWidth={TIP_CAROUSEL_RESERVED_RIGHT_TEXT_PARSE} />
  ) : (
    <Image source={IMG_TEXT_PARSE_TITLE} resizeMode="contain" style={styles.title} />
  );
});

/**
 * An observer of its own, so that a change in the number of running tasks renders just this
 * button.
 */
const RightAction = observer(() => (
  <RecordsButton
    count={TextParseRecordsController.shared().parsingCount}
    onOpen={() => navigate('TextParseRecords')}
  />
));

export const TextParseHeader = () => (
  <Header LeftActionComponent={<LeftAction />} RightActionComponent={<RightAction />} />
);

const styles = StyleSheet.create({ title: { width: 187, height: 44 } });
