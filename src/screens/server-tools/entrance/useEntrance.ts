import { useEffect, useMemo, useRef } from 'react';
import { Image } from 'react-native';
import { stripImageUriHashFragment } from '@/components';
import { quietly } from '@/services/quietly';
import { type ToolEntranceConfig, toolItemConfig } from '@/tasks';

/** A configured picture without the size at its end; empty when there is none. */
export const bareUrl = (url?: string): string => stripImageUriHashFragment(url ?? '');

function preloadImages(config: ToolEntranceConfig): void {
  const examples = (config.image_compose ?? []).flatMap((example) => [
    ...[example?.old_image, example?.new_image],
    ...[example?.image_default, example?.image_selected],
  ]);
  const urls = [
    ...[config.image_background, config.image_title, config.image_tip, config.image_button],
    ...[config.image_result_title, config.image_result_button, ...examples],
  ];
  for (const url of new Set(urls.map(bareUrl))) if (url) quietly(Image.prefetch(url));
}

/** For an observer: the pictures of a tool's page, the stored ones first and then the server's. */
export function useEntrance(toolId: string) {
  const item = useMemo(() => toolItemConfig(toolId), [toolId]);
  const config = item.value?.tool_entrance_config;
  const askedFor = useRef<string>(undefined);
  useEffect(() => {
    askedFor.current = toolId;
    void item.load();
  }, [item]);
  useEffect(() => config && preloadImages(config), [config]);
  // The first drawing comes before the request, and must not read as its failure.
  const isLoading = item.isLoading || askedFor.current !== toolId;
  return { config, isLoading, loadConfig: item.load };
}
