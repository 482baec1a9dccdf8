// Draws the pictures of the groups below, drawings/images/<group>/*.svg. After a change:
//   npx tsx assets/drawings/pictures/main.ts && npm run pictures
import { imageThreeCoverChoices } from './covers';
import { dialogs } from './dialogs';
import { download } from './download';
import { dubbing } from './dubbing';
import { effects } from './effects';
import { accounts, feedback, helpCenter, imageFormat, imageGif, sniff } from './help';
import { library } from './library';
import { close, decoration, refresh, tag } from './marks';
import { poster, sourceParsePosters, textParsePosters } from './posters';
import { prompt } from './prompt';
import { canvasRatios, videoRatios } from './ratios';
import { rewardModal } from './rewards';
import { settings } from './settings';
import { sign } from './sign';
import { sourceParse } from './sourceParse';
import { write } from './svg';
import { back, home, tabbar } from './tabs';
import { taskBanner, taskCenter, taskRecord, taskVideo, taskWall, timeLimited } from './tasks';
import { textImport } from './textImport';
import { textParse } from './textParse';
import { textTools } from './textTools';
import {
  imageExif,
  imageSplice,
  imageThreeCoverTools,
  imageWm,
  mediaPicker,
  videoCanvasTools,
  videoFilter,
  videoGif,
  videoGrid,
  videoOriginal,
} from './toolIcons';
import { launch, login, mine } from './welcome';

// The first argument names the group and the keys of the second name its pictures. The imported
// sets are already complete when this runs, since modules are evaluated before the code that
// imports them.
write('tabbar', tabbar);
write('back', back);
write('home', home);
write('material-library', library);
// Four sets go into one group. When two of them share a key, the later spread silently replaces
// the earlier picture, so names must differ across all four.
write('text-parse', { ...textParse, ...textTools, ...textImport, ...textParsePosters });
write('source-parse', { ...sourceParse, ...sourceParsePosters });
write('login', login);
write('launch', launch);
write('mine', mine);
// This set and the library set both have a default_audio_poster, at 240 and at 174 points. Only
// the separate groups keep them apart.
write('poster', poster);
write('modal_banner', dialogs);
write('download', download);
write('settings', settings);
write('close', close);
write('refresh', refresh);
write('decoration', decoration);
write('tag', tag);
write('image-wm', imageWm);
write('image-splice', imageSplice);
// As with the other merged groups, a name that occurs in both sets would keep only the picture of
// the second.
write('image-three-cover', { ...imageThreeCoverTools, ...imageThreeCoverChoices });
write('image-exif', imageExif);
// The keys of canvasRatios contain a slash, as in ratio_normal/9_16, and so add a level below the
// group.
write('video-canvas', { ...videoCanvasTools, ...canvasRatios });
write('video-filter', videoFilter);
write('video-original', videoOriginal);
write('video-grid', { ...videoGrid, ...videoRatios });
write('video-gif', videoGif);
write('media-picker', mediaPicker);
write('effects', effects);
write('dubbing', dubbing);
// Here too the keys carry a folder and a name, so the group holds folders instead of loose
// pictures.
write('prompt', prompt);
write('reward-modal', rewardModal);
write('sign', sign);
write('task-center', taskCenter);
write('task', taskWall);
write('task-time-limited', timeLimited);
write('task-video', taskVideo);
write('task-banner', taskBanner);
write('task-record', taskRecord);
// Each account set holds a picture called banner, which is why the two are written to groups of
// their own and not spread into one.
write('account-phone-change', accounts.phoneChange);
write('account-logoff', accounts.logoff);
write('sniff', sniff);
write('help-center', helpCenter);
write('feedback', feedback);
write('image-format', imageFormat);
write('image-gif', imageGif);
