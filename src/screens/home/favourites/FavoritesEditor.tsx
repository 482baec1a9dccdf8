/*
 * Shows the favourites card and below it the zones of tools to choose from, all read from the
 * shared HomeFavoriteController. While editing, a tap on a tile adds or removes its id there, and
 * the observers that depend on it render again. A tool can be in both the favourites and its zone,
 * and both tiles follow the same selection. Until the source has a configuration, a spinner or a
 * retry view takes the place of the lists.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button, Icon, keyed, LoadFailed, Spinner } from '@/components';
import { onFirstTap } from '@/services/doubleTap';
import { radius, spacing } from '@/theme';
import { ToolGrid, ToolZoneItem } from '../cards/ToolZoneItem';
import { NoFavoritesHint, ZoneCard } from '../cards/ZoneCard';
import type { HomeToolItem, HomeToolZone } from '../model/types';
import { HomeFavoriteController } from './HomeFavoriteController';

const EditableToolZoneItem = observer(({ tool }: { tool: HomeToolItem }) => {
  const editor = HomeFavoriteController.shared();
  // Computed, so that a tap only renders this tile instead of all.
  const selected = computed(() => editor.isFavorite(tool.item_id)).get();
  // No actions are passed, so a tile serves for editing and is disabled otherwise. Outside editing
  // the mark is undefined, which lets the tool's own badge show. The chosen method is called
  // without its object, which works because the controller binds its methods.
  return (
    <ToolZoneItem
      tool={tool}
      disabled={!editor.isEditing}
      accessibilityState={{ selected }}
      mark={
        editor.isEditing ? <Icon icon={selected ? 'delete_5' : 'plus_8'} size={14} /> : undefined
      }
      onPress={(event) =>
        onFirstTap(event, () =>
          (selected ? editor.removeFavorite : editor.addFavorite)(tool.item_id),
        )
      }
    />
  );
});

const tiles = (tools: HomeToolItem[] | undefined) => (
  <ToolGrid>
    {keyed(tools, (tool) => tool.item_id).map(([key, tool]) => (
      <EditableToolZoneItem key={key} tool={tool} />
    ))}
  </ToolGrid>
);

/**
 * The hint ignores touches here, since tools are added from the zones below.
 */
const FavoriteCard = observer(() => {
  const { hasFavorites, favoriteItems } = HomeFavoriteController.shared();
  return (
    <ZoneCard zone={{ title: '我的收藏' }}>
      {hasFavorites ? tiles(favoriteItems) : <NoFavoritesHint pointerEvents="none" />}
    </ZoneCard>
  );
});

/**
 * Passes on just the title, so the zone's tag and tip images don't appear in the editor.
 */
const EditableToolCard = ({ data: { title, item_list } }: { data: HomeToolZone }) => (
  <ZoneCard zone={{ title }}>{tiles(item_list)}</ZoneCard>
);

const ToolList = observer(() =>
  keyed(HomeFavoriteController.shared().toolList, (zone) => zone.title).map(([key, zone]) => (
    <EditableToolCard key={key} data={zone} />
  )),
);

export const CardColumn = ({ children }: { children: ReactNode }) => (
  <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
    {children}
  </ScrollView>
);

export const FavoritesEditor = observer(() => {
  const { config, loading, fetchData } = HomeFavoriteController.shared().toolSource;
  // A configuration that is present wins over the loading state, so a reload doesn't replace the
  // lists with a spinner.
  if (!config) return loading ? <Spinner /> : <LoadFailed onRetry={fetchData} />;
  return (
    <CardColumn>
      <FavoriteCard />
      <ToolList />
    </CardColumn>
  );
});

/**
 * The wrapper keeps the press event from reaching the caller's function as an argument.
 */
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
