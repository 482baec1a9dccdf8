import { useEffect, useMemo, useRef } from 'react';
import { Image } from 'react-native';
import { stripImageUriHashFragment } from '@/components';
import { quietly } from '@/services/quietly';
import { type ToolEntranceConfig, toolItemConfig } from '@/tasks';

/** Removes the size from the end of a picture's URL. Returns '' without a URL. */
export const urlWithoutSize = (url?: string): string => stripImageUriHashFragment(url ?? '');

function preloadImages(config: ToolEntranceConfig): void {
  const examples = (config.image_compose ?? []).flatMap((example) => [
    example?.old_image,
    example?.new_image,
    example?.image_default,
    example?.image_selected,
  ]);
  const urls = [
    config.image_background,
    config.image_title,
    config.image_tip,
    config.image_button,
    config.image_result_title,
    config.image_result_button,
    ...examples,
  ];
  for (const url of new Set(urls.map(urlWithoutSize))) if (url) quietly(Image.prefetch(url));
}

/**
 * Returns the configuration of a tool's page, first from the cache and then from the server. Must
 * be called in an observer.
 */
export function useEntrance(toolId: string) {
  const item = useMemo(() => toolItemConfig(toolId), [toolId]);
  const config = item.value?.tool_entrance_config;
  const requestedToolId = useRef<string>(undefined);
  useEffect(() => {
    requestedToolId.current = toolId;
    void item.load();
  }, [item]);
  useEffect(() => config && preloadImages(config), [config]);
  // The first render happens before the request, and must not look like a failure.
  const isLoading = item.isLoading || requestedToolId.current !== toolId;
  return { config, isLoading, loadConfig: item.load };
}
