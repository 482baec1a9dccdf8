import type { ComponentType } from 'react';

const offered = new Map<string, ComponentType>();

/** Features that fill a tab of link extraction bring its page along, which may load lazily. */
export const offerTabPage = (tabType: string, Page: ComponentType): void =>
  void offered.set(tabType, Page);

export const offeredTabPage = (tabType: string): ComponentType | undefined => offered.get(tabType);
