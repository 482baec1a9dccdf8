import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import {
  BackButton,
  Header,
  ImageButton,
  ListEmpty,
  PagedRows,
  PressableIcon,
  Screen,
} from '@/components';
import { navigate } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_SCRIPT_TITLE, IMG_DUBBING_WEB_SCRIPT_SLOGAN } from '@/theme/pictures';
import { MainButton } from '../components/ActionRow';
import { scaled } from '../components/pageScale';
import { TipBar } from '../components/TipBar';
import { DubbingScriptController } from './DubbingScriptController';
import { ScriptCard } from './ScriptCard';

const writeNewScript = () => navigate('DubbingScriptEdit');

function ScriptListHeader() {
  return (
    <Header
      style={{ height: scaled(44) }}
      LeftActionComponent={
        <>
          <BackButton />
          <Image
            source={IMG_DUBBING_SCRIPT_TITLE}
            style={{ width: scaled(76), height: scaled(28) }}
          />
          <ImageButton
            source={IMG_DUBBING_WEB_SCRIPT_SLOGAN}
            accessibilityLabel="网页版"
            width={scaled(551 / 3)}
            height={scaled(95 / 3)}
            style={{ left: scaled(6), top: scaled(-10) }}
            onPress={() => navigate('PlatformSupport', { tabType: 'web' })}
          />
        </>
      }
      RightActionComponent={
        <PressableIcon
          icon="plus_5"
          size={scaled(24)}
          hitSlop={10}
          accessibilityLabel="新建脚本"
          onPress={writeNewScript}
        />
      }
    />
  );
}

export const DubbingScriptScreen = observer(() => {
  const controller = DubbingScriptController.shared();
  const { list } = controller;
  useFocusEffect(useCallback(() => controller.focus(), []));
  useEffect(() => () => controller.unload(), []);
  const isEmpty = list.hasLoaded && !list.items.length && !list.hasMore;
  return (
    <Screen safeAreaEdges={['bottom']}>
      <ScriptListHeader />
      {!!list.items.length && <TipBar text="脚本将会自动同步到云端，永不丢失！ " />}
      {isEmpty ? (
        <View style={styles.empty}>
          <ListEmpty text="还没有脚本哦" />
          <MainButton
            text="新建脚本"
            iconProps={{ icon: 'plus_6', size: 18, color: colors.white }}
            style={styles.create}
            onPress={writeNewScript}
          />
        </View>
      ) : (
        <PagedRows
          list={list}
          keyOf={({ text_id }) => String(text_id)}
          Row={ScriptCard}
          loadsMore="tap"
          isRefreshable={false}
        />
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: spacing.$24 },
  create: { width: 160 },
});
