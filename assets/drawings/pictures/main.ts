// Draws the pictures of the groups below, drawings/images/<group>/*.svg. After a change:
//   npx tsx assets/drawings/pictures/main.ts && npm run pictures
import { dialogs } from './dialogs';
import { download } from './download';
import { library } from './library';
import { close, decoration, refresh, tag } from './marks';
import { poster, sourceParsePosters, textParsePosters } from './posters';
import { settings } from './settings';
import { sourceParse } from './sourceParse';
import { write } from './svg';
import { back, home, tabbar } from './tabs';
import { textImport } from './textImport';
import { textParse } from './textParse';
import { textTools } from './textTools';
import { launch, login, mine } from './welcome';

write('tabbar', tabbar);
write('back', back);
write('home', home);
write('material-library', library);
write('text-parse', { ...textParse, ...textTools, ...textImport, ...textParsePosters });
write('source-parse', { ...sourceParse, ...sourceParsePosters });
write('login', login);
write('launch', launch);
write('mine', mine);
write('poster', poster);
write('modal_banner', dialogs);
write('download', download);
write('settings', settings);
write('close', close);
write('refresh', refresh);
write('decoration', decoration);
write('tag', tag);
