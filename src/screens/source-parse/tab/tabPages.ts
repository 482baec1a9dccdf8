import type { ComponentType } from 'react';

const offered = new Map<string, ComponentType>();

/** Other features bring the pages of their tabs along when they load. */
export const offerTabPage = (tabType: string, Page: ComponentType): void =>
  void offered.set(tabType, Page);

export const offeredTabPage = (tabType: string): ComponentType | undefined => offered.get(tabType);
