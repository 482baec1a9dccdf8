import { draw } from '../pictures/drawings.ts';
import { picture } from '../pictures/picture.ts';
import { voicePictures } from '../samples/voicePictures.ts';
import type { Handler } from './index.ts';

export const pictures: Handler = (_request, response, { pathname, searchParams }) => {
  const svg = draw(/^\/pictures\/(\w+)\.svg$/.exec(pathname)?.[1] ?? '', searchParams);
  if (!svg) response.writeHead(404).end();
  else response.writeHead(200, { 'content-type': 'image/svg+xml' }).end(svg);
};

/** What the app expects at fixed paths of its picture host. */
const fixed: Record<string, string | undefined> = {
  ...voicePictures,
  '/tamble/imgs/tool/rensheng.png': picture('trackTitle', { text: '人声' }),
  '/tamble/imgs/tool/banzou.png': picture('trackTitle', { text: '伴奏' }),
  '/tamble/imgs/tool/yijiangzao.png': picture('trackTitle', { text: '已降噪' }),
};

export const cdn: Handler = (request, response, { pathname }) => {
  const drawn = fixed[pathname];
  if (drawn) return pictures(request, response, new URL(drawn));
  response.writeHead(404).end();
};
