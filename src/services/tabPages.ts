import type { ComponentType } from 'react';

const offered = new Map<string, ComponentType>();

/** Registers a feature's component for a tab of the link extraction screen; it may load lazily. */
export const offerTabPage = (tabType: string, Page: ComponentType): void =>
  void offered.set(tabType, Page);

export const offeredTabPage = (tabType: string): ComponentType | undefined => offered.get(tabType);
