export { type DeepLinkAction, DeepLinkControllerStatic } from './DeepLinkController';
export { PageMap } from './PageMap';
export { offerShownScreen, type ShownScreens } from './shownScreens';
export { titleOfActions, titleOfPage } from './titles';
export { EnhancementToolMap, type ToolLaunchEntry, ToolLaunchMap } from './toolMaps';
