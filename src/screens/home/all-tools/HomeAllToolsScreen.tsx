import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { BackButton, Header, keyed, Screen, Text } from '@/components';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { $styles, colors, spacing } from '@/theme';
import { ToolCard } from '../cards/ToolCard';
import { CardColumn, FavoritesEditor, SaveButton } from '../favourites/FavoritesEditor';
import { HomeFavoriteController } from '../favourites/HomeFavoriteController';
import { HomeRecommendController } from '../model/HomeRecommendController';

const AllTools = observer(() => {
  const home = HomeRecommendController.shared();
  useEffect(() => home.ensureConfig(), []);
  return (
    <>
      <Header title="全部工具" LeftActionComponent={<BackButton />} />
      {home.loading ? (
        <ActivityIndicator color={colors.tint} style={$styles.flex1} />
      ) : (
        <CardColumn>
          {!home.toolZoneList.length && <Text text="暂无工具数据" size="14" style={styles.empty} />}
          {keyed(home.toolZoneList, (zone) => zone.zone_type).map(([key, zone]) => (
            <ToolCard key={key} data={zone} />
          ))}
        </CardColumn>
      )}
    </>
  );
});

function Editor() {
  const editor = HomeFavoriteController.shared();
  useLayoutEffect(() => {
    editor.setType('tool');
    editor.setEditing(true);
    return editor.cancelEdit;
  }, []);

  function save() {
    editor.saveFavoriteIds();
    goBack();
  }

  return (
    <>
      <Header
        title="编辑我的收藏"
        LeftActionComponent={<BackButton />}
        RightActionComponent={<SaveButton onPress={save} />}
      />
      <FavoritesEditor />
    </>
  );
}

export const HomeAllToolsScreen = ({ route }: ScreenProps<'HomeAllTools'>) => (
  <Screen safeAreaEdges={['bottom']}>
    {route.params?.editFavorites === true ? <Editor /> : <AllTools />}
  </Screen>
);

const styles = StyleSheet.create({
  empty: { marginTop: spacing.$14, textAlign: 'center', color: colors.textDim },
});
