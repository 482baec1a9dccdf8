/*
 * Answers picture requests with SVG drawings made on demand. `pictures` takes the name of the
 * drawing from the path and its options from the query. `cdn` looks up a fixed path, gets the URL
 * of such a drawing and calls `pictures` with it directly, without a redirect.
 */
import { draw } from '../pictures/drawings.ts';
import { picture } from '../pictures/picture.ts';
import { voicePictures } from '../samples/voicePictures.ts';
import type { Handler } from './handler.ts';

/**
 * Clients may keep a picture for a year without asking again, so a changed drawing shows up there
 * only under a different URL.
 */
export const pictures: Handler = (_request, response, { pathname, searchParams }) => {
  // /pictures/poster.svg gives the name `poster`. If draw returns nothing for a name, the answer
  // is 404.
  const svg = draw(/^\/pictures\/(\w+)\.svg$/.exec(pathname)?.[1] ?? '', searchParams);
  if (!svg) response.writeHead(404).end();
  else
    response
      .writeHead(200, {
        'content-type': 'image/svg+xml',
        // Cached for a year, because the app shows the cached Home offline, however old it is.
        'cache-control': 'max-age=31536000, immutable',
      })
      .end(svg);
};

/** Pictures that the app expects at fixed paths of its picture host. */
const fixed: Record<string, string | undefined> = {
  ...voicePictures,
  '/tamble/imgs/tool/favorites_001.png': picture('favorites'),
  '/tamble/imgs/tool/guanli_001.png': picture('manage'),
  '/tamble/imgs/text_app_weijincijiance_001.png': picture('wordCheckBanner'),
  '/tamble/imgs/text_app_weijiancijiance_003.png': picture('wordCheckReport'),
  '/tamble/imgs/sourceparse/douyin.png': picture('platformSign', { text: '通' }),
  '/tamble/imgs/dev/poster.png': picture('poster', { text: '活动预览', note: '示例海报' }),
  '/tamble/imgs/peiyin/app_baokuanfengmian_top.png': picture('banner', {
    text: '一键生成同款封面',
    note: '给一张参考图，还你四张新封面',
  }),
  '/tamble/imgs/peiyin/app_jimeng_image_top.png': picture('banner', {
    text: 'AI 图片去水印',
    note: '抹去角落的水印，画面干干净净',
  }),
  '/tamble/imgs/tool/rensheng.png': picture('trackTitle', { text: '人声' }),
  '/tamble/imgs/tool/banzou.png': picture('trackTitle', { text: '伴奏' }),
  '/tamble/imgs/tool/yijiangzao.png': picture('trackTitle', { text: '已降噪' }),
};

export const cdn: Handler = (request, response, { pathname }) => {
  const drawn = fixed[pathname];
  // The client gets SVG although the path it asked for ends in .png, so it has to go by the
  // content type.
  if (drawn) return pictures(request, response, new URL(drawn));
  response.writeHead(404).end();
};
