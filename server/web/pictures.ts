import { draw } from '../pictures/drawings.ts';
import type { Handler } from './index.ts';

export const pictures: Handler = (_request, response, { pathname, searchParams }) => {
  const svg = draw(/^\/pictures\/(\w+)\.svg$/.exec(pathname)?.[1] ?? '', searchParams);
  if (!svg) response.writeHead(404).end();
  else response.writeHead(200, { 'content-type': 'image/svg+xml' }).end(svg);
};
