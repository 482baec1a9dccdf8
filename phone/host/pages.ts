import { existsSync, realpathSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { mimeTypes } from '../../src/platform/mimeTypes.ts';
import { settingNames } from '../../src/platform/settingNames.ts';
import { mediaFault } from './ffmpeg/check.ts';
import { phoneDir } from './folder.ts';
import { key } from './guard.ts';
import { describeModules } from './modules.ts';

const built = resolve(process.env.WEB_DIR ?? 'dist/web');

/** The script with what the page needs before the app's first module runs. */
function boot(): string {
  const settings = Object.fromEntries(settingNames.map((name) => [name, process.env[name] ?? '']));
  const text = JSON.stringify({ key, settings, ...describeModules() }).replace(/</g, '\\u003c');
  return `<script>__phone=${text}</script>`;
}

async function frame(): Promise<string> {
  const [text, fault = ''] = await Promise.all([
    readFile('phone/frame.html', 'utf8'),
    mediaFault(),
  ]);
  const html = text.replace('<!--fault-->', fault);
  const height = Number.parseInt(process.env.PHONE_KEYBOARD ?? '', 10);
  return height >= 0 ? html.replace(/--keyboard: \d+/, `--keyboard: ${height}`) : html;
}

function sendHtml(response: ServerResponse, html: string): void {
  response
    .writeHead(200, {
      'content-type': 'text/html; charset=utf-8',
      'cache-control': 'no-store',
      // Prevents clickjacking: no other site may embed the app.
      'x-frame-options': 'SAMEORIGIN',
    })
    .end(html);
}

/** Sends the page that offers to open the app: at / in the phone's frame, at /app without. */
export async function sendClosed(response: ServerResponse, path: '/' | '/app'): Promise<void> {
  const html = await readFile('phone/closed.html', 'utf8');
  sendHtml(response, html.replace('"/app"', `"${path}"`));
}

/**
 * Vite serves the whole checkout without the secret, so the folders with the phone's and the
 * server's state are denied.
 */
async function startVite(http: Server) {
  const { createServer, normalizePath, resolveConfig } = await import('vite');
  const state = [phoneDir, process.env.PHONE_DIR ?? '.phone', process.env.SERVER_DIR ?? '.server']
    .flatMap((folder) => [resolve(folder), ...(existsSync(folder) ? [realpathSync(folder)] : [])])
    .map((folder) => `${normalizePath(folder).replace(/[()[\]{}*?!+@|]/g, '\\$&')}/**`);
  // This option replaces Vite's defaults instead of adding to them.
  const defaults = (await resolveConfig({ configFile: false }, 'serve')).server.fs.deny;
  return createServer({
    appType: 'custom',
    server: {
      middlewareMode: true,
      hmr: { server: http, path: '/hmr' },
      cors: false,
      // The default folders as well, which an earlier run may have filled.
      fs: { deny: [...defaults, ...state, '**/.phone/**', '**/.server/**'] },
    },
  });
}

type Handler = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

/**
 * Serves the phone's frame at /, the app at /app and the app's files: the built ones, or in
 * development Vite's, along with the component gallery at /gallery.
 */
export async function servePages(http: Server, developing: boolean): Promise<Handler> {
  const vite = developing ? await startVite(http) : null;

  return async (request, response) => {
    const path = decodeURIComponent(new URL(request.url!, 'http://phone').pathname);
    if (path === '/') return sendHtml(response, await frame());
    if (path === '/app' || (vite && path === '/gallery')) {
      const file = path === '/app' ? 'index.html' : 'gallery.html';
      const html = await readFile(vite ? file : join(built, file), 'utf8');
      const page = vite ? await vite.transformIndexHtml(path, html) : html;
      return sendHtml(response, page.replace('<!--phone-->', boot));
    }
    if (vite) return vite.middlewares(request, response, () => response.writeHead(404).end());
    const file = join(built, path);
    if (!file.startsWith(built + sep)) return void response.writeHead(404).end();
    const content = await readFile(file);
    response
      .writeHead(200, {
        'content-type': mimeTypes[extname(file)] ?? 'application/octet-stream',
        'cache-control': 'max-age=31536000, immutable',
      })
      .end(content);
  };
}
