import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button, Icon } from '@/components';
import { radius, spacing } from '@/theme';
import { ToolGrid, ToolTile } from '../cards/ToolTile';
import { NoFavoritesHint, ZoneCard } from '../cards/ZoneCard';
import type { HomeToolItem } from '../model/types';
import { HomeFavoriteController } from './HomeFavoriteController';

const EditableToolZoneItem = observer(({ tool }: { tool: HomeToolItem }) => {
  const editor = HomeFavoriteController.shared();
  // Computed, so that a tap redraws this tile and not a hundred.
  const selected = computed(() => editor.isFavorite(tool.item_id)).get();
  return (
    <ToolTile
      tool={tool}
      disabled={!editor.isEditing}
      accessibilityState={{ selected }}
      mark={
        editor.isEditing ? <Icon icon={selected ? 'delete_5' : 'plus_8'} size={14} /> : undefined
      }
      onPress={() => editor.toggleFavorite(tool.item_id)}
    />
  );
});

const tiles = (tools: HomeToolItem[] = []) => (
  <ToolGrid>
    {tools.map((tool, at) => (
      <EditableToolZoneItem key={at} tool={tool} />
    ))}
  </ToolGrid>
);

const FavoriteCard = observer(() => {
  const { hasFavorites, favoriteItems } = HomeFavoriteController.shared();
  return (
    <ZoneCard zone={{ title: '我的收藏' }}>
      {hasFavorites ? tiles(favoriteItems) : <NoFavoritesHint pointerEvents="none" />}
    </ZoneCard>
  );
});

const ToolList = observer(() =>
  HomeFavoriteController.shared().toolList.map(({ title, item_list }, at) => (
    <ZoneCard key={at} zone={{ title }}>
      {tiles(item_list)}
    </ZoneCard>
  )),
);

export const CardColumn = ({ children }: { children: ReactNode }) => (
  <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
    {children}
  </ScrollView>
);

export const FavoritesEditor = () => (
  <CardColumn>
    <FavoriteCard />
    <ToolList />
  </CardColumn>
);

export const SaveButton = ({ onPress }: { onPress(): void }) => (
  <Button
    type="primary"
    text="保存"
    textProps={{ size: '14', weight: '500' }}
    radius={radius.$8}
    style={styles.save}
    onPress={() => onPress()}
  />
);

const styles = StyleSheet.create({
  column: { gap: spacing.$14, paddingVertical: spacing.$10 },
  save: { height: 30, paddingHorizontal: spacing.$14 },
});
