export { type DeepLinkAction, DeepLinkControllerStatic } from './DeepLinkController';
export { PageMap } from './PageMap';
export { offerShownScreen, type ShownScreens } from './shownScreens';
export { EnhancementToolMap, type ToolLaunchEntry, ToolLaunchMap } from './toolMaps';
