/*
 * One route serves two purposes: browsing all tool zones or, with a route parameter, editing the
 * favorite tools. Browsing reads the shared home configuration, while editing works on the shared
 * favorites controller.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect } from 'react';
import { BackButton, Header, keyed, ListEmpty, LoadFailed, Screen, Spinner } from '@/components';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { ToolCard } from '../cards/ToolCard';
import { CardColumn, FavoritesEditor, SaveButton } from '../favourites/FavoritesEditor';
import { HomeFavoriteController } from '../favourites/HomeFavoriteController';
import { HomeRecommendController } from '../model/HomeRecommendController';

const AllTools = observer(() => {
  const home = HomeRecommendController.shared();
  useEffect(() => home.ensureConfig(), []);
  // An existing configuration wins over loading and failure, so a reload does not hide the tools.
  if (!home.config) return home.loading ? <Spinner /> : <LoadFailed onRetry={home.fetchData} />;
  if (!home.toolZoneList.length) return <ListEmpty text="暂无工具数据" />;
  return (
    <CardColumn>
      {keyed(home.toolZoneList, (zone) => zone.zone_type).map(([key, zone]) => (
        <ToolCard key={key} data={zone} />
      ))}
    </CardColumn>
  );
});

function Editor() {
  const editor = HomeFavoriteController.shared();
  // A layout effect runs before the first paint, so the editor does not flash in its previous type
  // or mode.
  useLayoutEffect(() => {
    editor.setType('tool');
    editor.setEditing(true);
    return editor.cancelEdit;
  }, []);

  function save() {
    // Must come before goBack: leaving unmounts the editor, whose cleanup calls cancelEdit.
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
    {route.params?.editFavorites === true ? (
      <Editor />
    ) : (
      <>
        <Header title="全部工具" LeftActionComponent={<BackButton />} />
        <AllTools />
      </>
    )}
  </Screen>
);
