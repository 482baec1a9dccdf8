export {
  extractTabVideos,
  extractWebGuideImages,
  findPlatformSupportTab,
  pickOfficialSiteRow,
} from './config';
export { GuideItems } from './GuideItems';
export { PlatformSupportController } from './PlatformSupportController';
