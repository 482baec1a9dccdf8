/*
 * Screen for viewing and editing favourites, of the kind named by the route's type. The header
 * switches between a back and edit pair and a cancel and save pair, following the shared
 * controller's isEditing, while the editor below reads the same state.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { BackButton, Button, Header, Screen } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { FavoritesEditor, SaveButton } from './FavoritesEditor';
import { HomeFavoriteController } from './HomeFavoriteController';

const textButton = (text: string, onPress: () => void) => (
  <Button
    type="text"
    text={text}
    textProps={{ size: '15', weight: '500' }}
    hitSlop={10}
    onPress={onPress}
  />
);

const HomeFavoriteHeader = observer(() => {
  const editor = HomeFavoriteController.shared();
  return editor.isEditing ? (
    <Header
      title="编辑我的收藏"
      LeftActionComponent={textButton('取消', editor.cancelEdit)}
      RightActionComponent={<SaveButton onPress={editor.saveFavoriteIds} />}
    />
  ) : (
    <Header
      title="全部功能"
      LeftActionComponent={<BackButton />}
      RightActionComponent={textButton('编辑', () => editor.setEditing(true))}
    />
  );
});

export function HomeFavoriteScreen({ route }: ScreenProps<'HomeFavorite'>) {
  const type = route.params?.type;
  // A layout effect runs before painting, so the controller has the type by then. The cleanup runs
  // when the type changes or the screen unmounts, and drops an unsaved edit from the shared
  // controller.
  useLayoutEffect(() => {
    const editor = HomeFavoriteController.shared();
    editor.setType(type);
    return editor.cancelEdit;
  }, [type]);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <HomeFavoriteHeader />
      <FavoritesEditor />
    </Screen>
  );
}
